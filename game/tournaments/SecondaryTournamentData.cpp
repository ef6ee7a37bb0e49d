#include "game/tournaments/SecondaryTournamentData.h"

#include <algorithm>

#include "game/app/DataManager.h"
#include "game/squad/Team.h"
#include "game/tournaments/TournamentPayload.h"

namespace vexa {
namespace {

constexpr int kFinal = 1, kBronzeMatch = 2, kSemiFinals = 3, kQuarterFinals = 4;

std::int64_t OwnId() { return DataManager::Instance().GetUser().id; }

bool IsOwnTeam(const std::shared_ptr<Team>& team) { return team && team->teamID() == OwnId(); }

}  // namespace

AUXStage SecondaryTournamentData::AUXStageFromString(std::string_view text) {
  return text == "preliminary" ? AUXStage::Preliminary : AUXStage::Champions;
}

void SecondaryTournamentData::ReadPayload(const Json& payload, JsonReader readTables,
                                          std::vector<Fixture>* quarterFinals) {
  ReadInto(status, payload, "status");
  ReadInto(type, payload, "type");
  if (const auto stage = Read<std::optional<std::string>>(payload, "current_stage"))
    currentStage = AUXStageFromString(*stage);
  ReadInto(cityName, payload, "city");
  ReadInto(round, payload, "round");
  ReadInto(tournamentID, payload, "tournament_id");
  teams = ReadTeams(payload);

  WithMember(payload, "preliminary_round", [&](const Json& preliminary) {
    WithMember(preliminary, "tables", readTables);
    ReadPreliminaryMatches(preliminary);
    HandOwnTeamToSession(teams);
  });
  WithElements(payload, "champions_rounds", [&](const Json& entry) { ReadChampionsRound(entry, quarterFinals); });
}

int SecondaryTournamentData::ReadGroups(const Json& tables,
                                        std::initializer_list<std::vector<Minor64TStandingData>*> groups) const {
  int number = 0, ownGroup = 0;
  for (std::vector<Minor64TStandingData>* group : groups) {
    WithElements(tables, std::to_string(++number), [&](const Json& row) {
      group->emplace_back(Minor64TStandingData::Minor64TStandingDataFromToken(row)).SetTeamFromID(teams);
      if (ownGroup == 0 && group->back().teamID == OwnId()) ownGroup = number;
    });
  }
  return ownGroup;
}

void SecondaryTournamentData::ReadPreliminaryMatches(const Json& preliminary) {
  preliminaryMatches = ReadMatches(preliminary, teams);
  playerIsInTournament = std::ranges::any_of(
      preliminaryMatches, [](const Fixture& match) { return IsOwnTeam(match.team1) || IsOwnTeam(match.team2); });
  if (playerIsInTournament)
    std::erase_if(preliminaryMatches, [](const Fixture& match) { return !match.IsInMatch(OwnId()); });

  const auto next = std::ranges::find_if(preliminaryMatches, [](const Fixture& match) { return !match.score; });
  if (next != preliminaryMatches.end())
    yourNextPreliminaryMatchIndex = static_cast<int>(next - preliminaryMatches.begin());
}

void SecondaryTournamentData::ReadChampionsRound(const Json& entry, std::vector<Fixture>* quarterFinals) {
  const int number = Read<int>(entry, "round");
  if (number < kFinal || number > (quarterFinals ? kQuarterFinals : kSemiFinals)) return;
  const std::vector<Fixture> matches = ReadMatches(entry, teams);
  if (matches.empty()) return;
  if (number == kFinal) championsFinaleMatch = matches.front();
  if (number == kBronzeMatch) championsBronzeMatch = matches.front();
  if (number == kSemiFinals) std::ranges::copy(matches, std::back_inserter(championsSemiMatches));
  if (number == kQuarterFinals) std::ranges::copy(matches, std::back_inserter(*quarterFinals));
}

ZAVEZTournamentData ZAVEZTournamentData::ZAVEZTournamentDataFromToken(const Json& payload) {
  ZAVEZTournamentData data;
  const auto readTables = [&](const Json& tables) {
    data.usersGroupIndex = data.ReadGroups(tables, {&data.preliminaryGroup1Table, &data.preliminaryGroup2Table,
                                                    &data.preliminaryGroup3Table, &data.preliminaryGroup4Table});
  };
  data.ReadPayload(payload, readTables, &data.championsQuarterMatches);
  return data;
}

VUREDURUVTournamentData VUREDURUVTournamentData::VUREDURUVTournamentDataFromToken(const Json& payload) {
  VUREDURUVTournamentData data;
  const auto readTables = [&](const Json& tables) {
    WithElements(tables, "1", [&](const Json& row) {
      data.preliminaryTable.emplace_back(SwissStandingData::SwissStandingDataFromToken(row)).SetTeamFromID(data.teams);
    });
  };
  data.ReadPayload(payload, readTables, &data.championsQuarterMatches);
  for (const Fixture& match : data.preliminaryMatches) {
    data.teamMatchesWon += match.IsWinner(OwnId());
    data.teamMatchesLost += match.IsLoser(OwnId());
  }
  return data;
}

DOZTournamentData DOZTournamentData::DOZTournamentDataFromToken(const Json& payload) {
  DOZTournamentData data;
  const auto readTables = [&](const Json& tables) {
    data.usersGroupIndex = data.ReadGroups(tables, {&data.preliminaryGroup1Table, &data.preliminaryGroup2Table});
  };
  data.ReadPayload(payload, readTables, nullptr);
  return data;
}

}  // namespace vexa
