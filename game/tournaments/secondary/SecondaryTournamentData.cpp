#include "game/tournaments/secondary/SecondaryTournamentData.h"

#include <algorithm>

#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/tournaments/TournamentPayload.h"

namespace vexa {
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
  ReadRounds(payload, "champions_rounds", teams, [&](int number, std::vector<Fixture> matches) {
    if (number == 1) championsFinaleMatch = matches.front();
    if (number == 2) championsBronzeMatch = matches.front();
    if (number == 3) std::ranges::move(matches, std::back_inserter(championsSemiMatches));
    if (number == 4 && quarterFinals) std::ranges::move(matches, std::back_inserter(*quarterFinals));
  });
}

int SecondaryTournamentData::ReadGroups(const Json& tables,
                                        std::initializer_list<std::vector<Minor64TStandingData>*> groups) const {
  int number = 0, ownGroup = 0;
  for (std::vector<Minor64TStandingData>* group : groups) {
    WithElements(tables, std::to_string(++number), [&](const Json& row) {
      group->emplace_back(Minor64TStandingData::Minor64TStandingDataFromToken(row)).SetTeamFromID(teams);
      if (ownGroup == 0 && IsOwn(group->back().teamID)) ownGroup = number;
    });
  }
  return ownGroup;
}

void SecondaryTournamentData::ReadPreliminaryMatches(const Json& preliminary) {
  preliminaryMatches = ReadMatches(preliminary, teams);
  playerIsInTournament = std::ranges::any_of(
      preliminaryMatches, [](const Fixture& match) { return IsOwn(match.team1.get()) || IsOwn(match.team2.get()); });
  if (playerIsInTournament) std::erase_if(preliminaryMatches, [](const Fixture& match) { return !IsOwn(match); });

  const auto next = std::ranges::find_if(preliminaryMatches, [](const Fixture& match) { return !match.score; });
  if (next != preliminaryMatches.end())
    yourNextPreliminaryMatchIndex = static_cast<int>(next - preliminaryMatches.begin());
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
  const int own = PlayerPrefHelper::OwnTeamId();
  for (const Fixture& match : data.preliminaryMatches) {
    data.teamMatchesWon += match.IsWinner(own);
    data.teamMatchesLost += match.IsLoser(own);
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
