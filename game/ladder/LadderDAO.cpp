/*
 * Counts afresh on each call, and looks at `rewards` alone, not at the next, previous or claimable
 * tier.
 */
#include "game/ladder/LadderDAO.h"

#include <algorithm>

namespace vexa {

int LadderDAO::ClaimableRewardsCount() const {
  const auto waits = [](const LadderRewardDAO& reward) { return reward.claimable() && !reward.claimed(); };
  return static_cast<int>(std::ranges::count_if(rewards, waits));
}

}  // namespace vexa
