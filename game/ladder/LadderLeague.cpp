/*
 * Sorts tiers into leagues, each with an emblem and a rarity, through one table that both public
 * methods search. Tier 10 passes the rows ending at 5 and 9 and stops at 12: gold, rarity 3.
 */
#include "game/ladder/LadderLeague.h"

namespace vexa {

namespace {

struct League {
  int highestTier;
  int rarity;
  const char* emblem;
};

// Must ascend by `highestTier`, since the first row that reaches the tier wins. Negative tiers
// therefore land in the first.
constexpr League kLeagues[] = {{5, 1, "Ladder/bronze"},    {9, 2, "Ladder/silver"},   {12, 3, "Ladder/gold"},
                               {14, 4, "Ladder/platinum"}, {15, 4, "Ladder/diamond"}, {16, 4, "Ladder/master"},
                               {17, 5, "Ladder/elite"}};

const League& LeagueOf(int tier) {
  for (const League& league : kLeagues)
    if (tier <= league.highestTier) return league;
  // Reached only by tiers above 17.
  return kLeagues[std::size(kLeagues) - 1];
}

}  // namespace

Ref<Sprite> LadderLeague::EmblemOf(int tier) { return Sprite::Load(LeagueOf(tier).emblem); }

int LadderLeague::RarityOf(int tier) { return LeagueOf(tier).rarity; }

}  // namespace vexa
