#pragma once

#include <cstdint>
#include <string>

namespace vexa {

/// One line of a league table. No reply of the server has any.
struct SuperLeagueTableCellData {
  int position = 0;
  std::string clubName, clubOwner;
  int gamesPlayed = 0, wins = 0, draws = 0, losses = 0;
  std::string goalsForAgainst, goalDifference;
  int points = 0;
  std::string userId;
  std::int64_t clubId = 0;
  bool premierLeague = false;
};

}  // namespace vexa
