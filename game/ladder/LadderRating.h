#pragma once

#include "game/net/DataAccessObject.h"

namespace vexa {

struct TeamLadderRatingDTO : DataTransferObject {
  int tier = 0;
  int next_tier = 0;
  int rating = 0;
  int season_high_rating = 0;
  int season_high_ratingX = 0;
  int season_high_tier = 0;
  int global_rank = 0;
  int region_rank = 0;
  int country_rank = 0;
};
DESCRIBE(TeamLadderRatingDTO, tier, next_tier, rating, season_high_rating, season_high_ratingX, season_high_tier,
         global_rank, region_rank, country_rank)

/// Where a team stands on the ladder.
class LadderRating : public DataAccessObject<TeamLadderRatingDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  /// "Silver 2" in the current language; empty outside 0 to 17. Tiers 0 and 1 bear one name.
  static std::string GetTierName(int tier);
  /// "815 pts"
  static std::string PointsText(int points);

  int tier() const { return dto->tier; }
  /// -1 for the lowest tier.
  int previousTier() const;
  int nextTier() const;
  /// The points within the tier, which is full at 100.
  int rating() const { return dto->rating; }
  int seasonHighRating() const { return dto->season_high_rating; }
  int seasonHighRatingX() const { return dto->season_high_ratingX; }
  int seasonHighTier() const { return dto->season_high_tier; }
  int globalRank() const { return dto->global_rank; }
  int regionRank() const { return dto->region_rank; }
  int countryRank() const { return dto->country_rank; }

  /// Moves the record to the bottom of the tier above, or to the top of the tier below.
  void ChangeTier(bool higher);
  /// Takes a record of its own with the values of `source`; assigning would share one.
  void Copy(const LadderRating& source);
};

}  // namespace vexa
