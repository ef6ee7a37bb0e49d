#include "game/tournaments/secondary/VuverOzivarTournamentData.h"

#include <algorithm>

namespace vexa {

VuverOzivarTournamentData::VuverOzivarTournamentData(const Json& payload) {
  ReadInto(entranceTournament, payload, "entrance");
  ReadInto(status, payload, "status");
  ReadInto(cityName, payload, "city");
  ReadRounds(payload, "champions_rounds", ReadTeams(payload), [&](int number, std::vector<Fixture> matches) {
    if (number == 3) std::ranges::move(matches, std::back_inserter(semiMatches));
    if (number == 2) bronzeMatch = matches.front();
    if (number == 1) finaleMatch = matches.front();
  });
  playerIsInTournament = std::ranges::any_of(
      semiMatches, [](const Fixture& match) { return IsOwn(match.team1.get()) || IsOwn(match.team2.get()); });
  finalMatchTeamsAreFlipped =
      finaleMatch && std::ranges::count(semiMatches, finaleMatch->team1ID, &Fixture::team1ID) == 0;
}

const Fixture* VuverOzivarTournamentData::NextMatch() const {
  if (finaleMatch && (IsOwn(*finaleMatch) || !bronzeMatch)) return &*finaleMatch;
  return bronzeMatch ? &*bronzeMatch : LastOwnOrFirst(semiMatches);
}

}  // namespace vexa
