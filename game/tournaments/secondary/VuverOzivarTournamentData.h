#pragma once

#include "game/tournaments/TournamentPayload.h"

namespace vexa {

/// The reply to "aux/get-status" for the knockout of four teams. Every key may be missing.
struct VuverOzivarTournamentData {
  explicit VuverOzivarTournamentData(const Json& payload);

  bool IsAtSemiFinals() const { return !semiMatches.empty() && !finaleMatch && !bronzeMatch; }
  /// The player's match in the latest round, or else that round's first; null before the draw.
  const Fixture* NextMatch() const;

  bool playerIsInTournament = false;
  /// The final's team 1 was team 1 of neither semi-final, which then swap sides.
  bool finalMatchTeamsAreFlipped = false;
  bool entranceTournament = false;
  std::string status, cityName;
  std::vector<Fixture> semiMatches;
  std::optional<Fixture> finaleMatch, bronzeMatch;
};

}  // namespace vexa
