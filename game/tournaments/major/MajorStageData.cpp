#include "game/tournaments/major/MajorStageData.h"

#include <algorithm>
#include <map>

namespace vexa {

MajorStageData::MajorStageData(const Json& payload) {
  ReadInto(status, payload, "status");
  ReadInto(type, payload, "type");
  ReadInto(stage, payload, "stage");
  ReadInto(round, payload, "round");
  ReadInto(roundsInStage, payload, "rounds_in_stage");
  ReadInto(majorID, payload, "major_id");
  ReadInto(roundDrawIn, payload, "round_draw_in");
  ReadInto(roundStartIn, payload, "round_start_in");
  ReadInto(currentRound, payload, "current_round");
  ReadInto(stageRounds, payload, "stage_rounds");
  teams = ReadTeams(payload);
}

MajorOpenQualifier::MajorOpenQualifier(const Json& payload) : MajorStageData(payload) {
  ReadInto(nextStage, payload, "next_stage");
  ReadInto(nextMatchIn, payload, "next_match_in");
  matches = ReadMatches(payload, teams);
}

MajorTableStage::MajorTableStage(const Json& payload, bool previouslyEliminated)
    : MajorStageData(payload), matches(ReadMatches(payload, teams)) {
  if (!previouslyEliminated) std::erase_if(matches, [](const Fixture& match) { return !IsOwn(match); });
}

const Fixture* MajorTableStage::NextMatch() const {
  const auto next = std::ranges::find_if_not(matches, IsScored);
  return next == matches.end() ? nullptr : &*next;
}

Major64TMinorGroupsData::Major64TMinorGroupsData(const Json& payload, bool previouslyEliminated)
    : MajorTableStage(payload, previouslyEliminated),
      table(ReadTable(payload, "table", teams, Minor64TStandingData::Minor64TStandingDataFromToken)) {}

Major16TeamSwiss::Major16TeamSwiss(const Json& payload, bool previouslyEliminated)
    : MajorTableStage(payload, previouslyEliminated),
      table(ReadTable(payload, "table", teams, SwissStandingData::SwissStandingDataFromToken)) {
  for (const Fixture& match : matches) {
    teamMatchesWon += IsOwn(match.winningTeamID);
    teamMatchesLost += IsOwn(match.losingTeamID);
  }
  HandOwnTeamToSession(teams);
}

const Fixture* MajorBracketStage::NextMatch() const {
  return finaleMatch ? &*finaleMatch : LastOwnOrFirst(semiMatches.empty() ? quarterMatches : semiMatches);
}

Major8TeamPlayoffs::Major8TeamPlayoffs(const Json& payload) : MajorBracketStage(payload) {
  ReadRounds(payload, "rounds", teams, [&](int number, std::vector<Fixture> matches) {
    if (number == 3) std::ranges::move(matches, std::back_inserter(quarterMatches));
    if (number == 2) std::ranges::move(matches, std::back_inserter(semiMatches));
    if (number == 1) finaleMatch = matches.front();
  });
}

MajorRegionalPlayoffs::MajorRegionalPlayoffs(const Json& payload) : MajorBracketStage(payload) {
  constexpr int kQuarterFinals = 34, kSemiFinals = 33, kFinals = 32;
  std::map<int, std::vector<Fixture>> rounds;
  ReadRounds(payload, "rounds", teams,
             [&](int number, std::vector<Fixture> matches) { rounds[number] = std::move(matches); });
  if (const Fixture* own = LastOwnOrFirst(rounds[kQuarterFinals]))
    quarterIndex = (own - rounds[kQuarterFinals].data()) / 4;

  const auto section = [&](int number, std::size_t size) {
    std::vector<Fixture> matches;
    for (std::size_t place = 0; place < size; ++place)
      if (const Fixture* match = EntryAt(rounds[number], quarterIndex * size + place)) matches.push_back(*match);
    return matches;
  };
  quarterMatches = section(kQuarterFinals, 4);
  semiMatches = section(kSemiFinals, 2);
  if (const Fixture* finale = EntryAt(rounds[kFinals], quarterIndex)) finaleMatch = *finale;
}

}  // namespace vexa
