/*
 * Builds a ranking entry from JSON, one key per field. The keys differ from the member names:
 * `isYourTeam` comes from "is_selected_team". The team is read as a `TeamDTO` first and made into
 * a `Team`.
 */
#include "game/ladder/LadderRanking.h"

namespace vexa {

LadderRanking LadderRanking::LadderRankingFromToken(const Json& data) {
  return {.tier = Read<int>(data, "tier"),
          .rating = Read<int>(data, "rating"),
          .globalRank = Read<int>(data, "global_rank"),
          .regionRank = Read<int>(data, "region_rank"),
          .countryRank = Read<int>(data, "country_rank"),
          .isYourTeam = Read<bool>(data, "is_selected_team"),
          .team = Team(Read<TeamDTO>(data, "team"))};
}

}  // namespace vexa
