#pragma once

#include "game/squad/Team.h"

namespace vexa {

/// One entry of the national or the world's ranking.
struct LadderRanking {
  static LadderRanking LadderRankingFromToken(const Json& data);

  int tier = 0;
  int rating = 0;
  int globalRank = 0;
  int regionRank = 0;
  int countryRank = 0;
  bool isYourTeam = false;
  Team team;  ///< an empty one when the entry names none
};

}  // namespace vexa
