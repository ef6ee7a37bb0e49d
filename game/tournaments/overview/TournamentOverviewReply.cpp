#include "game/tournaments/overview/TournamentOverviewReply.h"

#include "game/tournaments/TournamentPayload.h"

namespace vexa {

TournamentOverviewReply::TournamentOverviewReply(const Json& data) {
  ReadInto(majorTournamentID, data, "major_id");
  ReadInto(majorRound, data, "round");
  ReadInto(nextMajorStartsIn, data, "next_major_start_in");
  ReadInto(majorStage, data, "stage");
  majorStageAsInt = TournamentOverviewData::SetStageAsInt(majorStage);

  const Json& team = RequiredMember(data, "team");
  ReadInto(majorStatus, team, "status");
  ReadInto(teamMajorStage, team, "stage");
  ReadInto(teamRegion, team, "region");
  teamMajorStageAsInt = TournamentOverviewData::SetStageAsInt(teamMajorStage);
  currentMajorRoundStatus = TournamentOverviewData::GetStatus(majorStatus);
  isMajorEntrance = AppendMatches(team);

  WithMember(data, "aux", [&](const Json& aux) {
    ReadInto(auxStatus, aux, "status");
    ReadInto(auxTournamentID, aux, "tournament_id");
    ReadInto(auxRound, aux, "round");
    ReadInto(auxType, aux, "type");
    ReadInto(auxCity, aux, "city");
    ReadInto(teamAuxStage, aux, "current_stage");
    ReadInto(isEntranceTourney, aux, "entrance");
    isAuxEntrance = AppendMatches(aux);
  });

  WithElements(data, "stages", [&](const Json& stage) {
    stages.push_back({Read<std::string>(stage, "stage"), Read<bool>(stage, "regional"), Read<int>(stage, "first_round"),
                      Read<std::int64_t>(stage, "teams"), Read<std::int64_t>(stage, "time")});
  });
  if (stages.size() < kStages) throw JsonError("stages", "expected six");
}

bool TournamentOverviewReply::AppendMatches(const Json& holder) {
  const std::vector<Fixture> own = ReadMatches(holder, {});
  matches.insert(matches.end(), own.begin(), own.end());
  return !own.empty() && own.front().isEntrance;
}

PageOptions TournamentOverviewReply::StageOptions(const std::string& stage) const {
  const int index = TournamentOverviewData::SetStageAsInt(stage);
  const bool isOwnStage = index == teamMajorStageAsInt;
  PageOptions options = PageOptions()
                            .Add("stage", stage)
                            .Add("current_stage", isOwnStage)
                            .Add("tournamentStageState", StateOfStage(index))
                            .Add("previouslyEliminated", WasEliminatedInPreviousStage() && teamMajorStageAsInt < index)
                            .Add("nextMajorStartsIn", nextMajorStartsIn);
  if (isOwnStage) options.Add("currentRoundStatus", currentMajorRoundStatus);
  if (currentMajorRoundStatus == CurrentRoundStatus::NotQualified) options.Add("not_qualified", true);
  return options;
}

bool TournamentOverviewReply::WasEliminatedInPreviousStage() const {
  return teamMajorStageAsInt != majorStageAsInt && currentMajorRoundStatus == CurrentRoundStatus::Eliminated;
}

bool TournamentOverviewReply::WaitsForItsStage() const {
  return currentMajorRoundStatus == CurrentRoundStatus::Qualified ||
         currentMajorRoundStatus == CurrentRoundStatus::NotQualified;
}

TournamentStageState TournamentOverviewReply::StateOfStage(int index) const {
  using enum TournamentStageState;
  if (index < teamMajorStageAsInt) return Finished;
  if (index == teamMajorStageAsInt) return WaitsForItsStage() ? NotStarted : OnGoing;
  if (!WasEliminatedInPreviousStage() || index > majorStageAsInt) return NotStarted;
  return index < majorStageAsInt ? Finished : OnGoing;
}

}  // namespace vexa
