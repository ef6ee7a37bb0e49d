/*
 * Holds the plain records that the ladder's replies are read into, each followed by a `DESCRIBE`
 * that names its fields. The fields are spelled like the keys of the reply. Single nested records
 * are pointers, so that an absent one can be told from one full of zeros.
 */
#pragma once

#include "game/economy/RewardDTO.h"
#include "game/ladder/LadderRating.h"
#include "game/ladder/fixtures/FixtureDAO.h"

namespace vexa {

struct LadderRewardDTO : DataTransferObject {
  bool claimable = false;
  bool claimed = false;
  int rating = 0;
  std::shared_ptr<RewardDTO> reward;
};
DESCRIBE(LadderRewardDTO, claimable, claimed, rating, reward)

/// A tier that was reached and whose rewards wait to be claimed.
struct ClaimableRewardDTO : DataTransferObject {
  Records<LadderRewardDTO> rewards;
  int tier = 0;
  int season = 0;
};
DESCRIBE(ClaimableRewardDTO, rewards, tier, season)

struct LadderSeasonDTO : DataTransferObject {
  int season = 0;
  std::int64_t start = 0;
  int end_in = 0;
};
DESCRIBE(LadderSeasonDTO, season, start, end_in)

/// The reply to a claim.
struct ClaimedLadderRewardDTO : DataTransferObject {
  bool success = false;
  // Stays raw JSON, unlike the typed `reward` of `LadderRewardDTO`, so whoever handles the claim
  // has to read its fields.
  SharedJson reward;
};
DESCRIBE(ClaimedLadderRewardDTO, success, reward)

/// The reply to "ladder/get-ladder". Read it through `LadderDAO`.
struct LadderDTO : DataTransferObject {
  std::int64_t tokens = 0;
  int max_tokens = 0;
  int next_token_in = 0;
  int next_token_in_max = 0;
  bool has_token = false;
  // `LadderDAO` insists on this and on `season`; the other fields may be missing.
  std::shared_ptr<TeamLadderRatingDTO> rating;
  Records<LadderRewardDTO> rewards;
  Records<LadderRewardDTO> rewards_next_tier;
  Records<LadderRewardDTO> rewards_prev_tier;
  // Null when no tier waits; `LadderDAO` then holds an empty optional and `TierToClaim` is false.
  std::shared_ptr<ClaimableRewardDTO> claimable_tier;
  std::shared_ptr<LadderSeasonDTO> season;
  Records<FixtureDTO> matches;
};
DESCRIBE(LadderDTO, tokens, max_tokens, next_token_in, next_token_in_max, has_token, rating, rewards, rewards_next_tier,
         rewards_prev_tier, claimable_tier, season, matches)

}  // namespace vexa
