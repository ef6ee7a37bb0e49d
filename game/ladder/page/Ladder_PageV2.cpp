/*
 * Turns the ladder's reply into the `LadderStatus` that `ReadLadder` hands back. A `LadderDAO`
 * wraps the reply; its rewards become slots by way of `LadderRewardElementV2::SlotOf`, and its
 * matches become fixtures. Reading also has a side effect: the token count goes to the
 * `DataManager`.
 */
#include "game/ladder/page/Ladder_PageV2.h"

#include "game/app/DataManager.h"
#include "game/ladder/LadderDAO.h"
#include "game/ladder/page/LadderRewardElementV2.h"

namespace vexa {

DESCRIBE_COMPONENT(Ladder_PageV2, LadderPageBase)

namespace {

// Keeps order and length, so slot i stands for reward i.
std::vector<LadderSlot> SlotsOf(const std::vector<LadderRewardDAO>& rewards) {
  std::vector<LadderSlot> slots;
  for (const LadderRewardDAO& reward : rewards) slots.push_back(LadderRewardElementV2::SlotOf(reward));
  return slots;
}

}  // namespace

LadderStatus Ladder_PageV2::ReadLadder(const Json& data) {
  const LadderDAO reply(Read<LadderDTO>(data));
  DataManager::Instance().SetLadderTokens(reply.tokens());
  LadderStatus status = {.rating = reply.rating,
                         .rewards = SlotsOf(reply.rewards),
                         .rewardsNextTier = SlotsOf(reply.rewardsNextTier),
                         .rewardsPreviousTier = SlotsOf(reply.rewardsPreviousTier),
                         .anyUnclaimedRewards = reply.AnyUnclaimedRewards(),
                         .seasonEndIn = reply.season.endIn(),
                         .hasToken = reply.hasToken(),
                         .nextTokenIn = reply.nextTokenIn()};
  // Without a claimable tier in the reply, `status.claimableTier` keeps its default.
  if (const std::optional<ClaimableTierDAO>& tier = reply.claimableTier)
    status.claimableTier = {tier->tier(), tier->season(), SlotsOf(tier->rewards)};
  for (const FixtureDAO& fixture : reply.matches) status.matches.push_back(fixture.ToFixture());
  return status;
}

}  // namespace vexa
