#pragma once

#include "game/economy/RewardDAO.h"
#include "game/ladder/LadderDTO.h"
#include "game/net/Required.h"

namespace vexa {

/// One of a tier's rewards.
class LadderRewardDAO : public DataAccessObject<LadderRewardDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  bool claimable() const { return dto->claimable; }
  bool claimed() const { return dto->claimed; }
  int rating() const { return dto->rating; }

  RewardDAO reward{dto->reward};
};

/// A tier that was reached and whose rewards wait to be claimed.
class ClaimableTierDAO : public DataAccessObject<ClaimableRewardDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int tier() const { return dto->tier; }
  /// In which it was reached; the claim sends it back.
  int season() const { return dto->season; }
  /// The number of its rewards.
  int ClaimableTierCount() const { return static_cast<int>(rewards.size()); }

  std::vector<LadderRewardDAO> rewards = WrapAll<LadderRewardDAO>(dto->rewards);
};

class LadderSeasonDAO : public DataAccessObject<LadderSeasonDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int season() const { return dto->season; }
  std::int64_t start() const { return dto->start; }
  /// Seconds from the reply until the ladder is reset.
  int endIn() const { return dto->end_in; }
};

/// The ladder of the player's team. Throws `JsonError` for a reply without its rating or its season.
class LadderDAO : public DataAccessObject<LadderDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  std::int64_t tokens() const { return dto->tokens; }
  int maxTokens() const { return dto->max_tokens; }
  int nextTokenIn() const { return dto->next_token_in; }
  int nextTokenInMax() const { return dto->next_token_in_max; }
  bool hasToken() const { return dto->has_token; }

  /// Of the current tier's rewards, those that are unlocked and not yet taken.
  int ClaimableRewardsCount() const;
  bool AnyUnclaimedRewards() const { return ClaimableRewardsCount() > 0; }
  bool TierToClaim() const { return claimableTier.has_value(); }

  LadderRating rating{Required(dto->rating, "rating")};
  std::vector<LadderRewardDAO> rewards = WrapAll<LadderRewardDAO>(dto->rewards);
  std::vector<LadderRewardDAO> rewardsNextTier = WrapAll<LadderRewardDAO>(dto->rewards_next_tier);
  std::vector<LadderRewardDAO> rewardsPreviousTier = WrapAll<LadderRewardDAO>(dto->rewards_prev_tier);
  std::optional<ClaimableTierDAO> claimableTier = WrapIfPresent<ClaimableTierDAO>(dto->claimable_tier);
  LadderSeasonDAO season{Required(dto->season, "season")};
  std::vector<FixtureDAO> matches = WrapAll<FixtureDAO>(dto->matches);
};

}  // namespace vexa
