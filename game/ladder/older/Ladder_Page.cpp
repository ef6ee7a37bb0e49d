/*
 * Reads the ladder's reply into a `LadderStatus` and adds a daily crate to what can be claimed.
 * `ReadLadder` also refreshes the rating and the crate count, which the page keeps between
 * replies. `SetupButtons` uses that count to choose between the crate and the base page's buttons.
 * A claimed crate updates the count, shows its reward and sets up the buttons again.
 */
#include "game/ladder/older/Ladder_Page.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/app/DataManager.h"
#include "game/ladder/older/LadderRewardElement.h"
#include "game/net/APICallManager.h"
#include "game/net/Required.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(Ladder_Page, LadderPageBase)

namespace {

// Starts from an empty list, so nothing from an earlier reply is carried over, unlike the rating.
std::vector<LadderSlot> SlotsOf(const Json& data, std::string_view key) {
  std::vector<LadderSlot> slots;
  WithElements(data, key, [&](const Json& entry) {
    slots.push_back(LadderRewardElement::SlotOf(LadderReward::LadderRewardFromToken(entry)));
  });
  return slots;
}

LadderTierToClaim TierOf(const ClaimableTier& record) {
  // Sets only the tier and season; the rewards are added below.
  LadderTierToClaim tier = {record.tier, record.season};
  for (const LadderReward& reward : record.tierRewards) tier.rewards.push_back(LadderRewardElement::SlotOf(reward));
  return tier;
}

}  // namespace

LadderStatus Ladder_Page::ReadLadder(const Json& data) {
  // Has to come before the status is built, which takes its rating from here. A reply without one
  // leaves the previous rating in place.
  WithMember(data, "rating", [&](const Json& rating) { ladderRatingData.emplace(Read<TeamLadderRatingDTO>(rating)); });
  // `Required` objects only if no reply has brought a rating so far. `hasToken` begins with the
  // value in `ladder` and is replaced below if the reply has the key.
  LadderStatus status = {.rating = *Required(ladderRatingData, "rating"),
                         .rewards = SlotsOf(data, "rewards"),
                         .rewardsNextTier = SlotsOf(data, "rewards_next_tier"),
                         .rewardsPreviousTier = SlotsOf(data, "rewards_prev_tier"),
                         .hasToken = ladder.hasToken};
  // Stricter than `LadderSlot::IsUnclaimed`: a reward that is neither claimable nor claimed counts
  // there, but not here.
  status.anyUnclaimedRewards =
      std::ranges::any_of(status.rewards, [](const LadderSlot& slot) { return slot.claimable && !slot.claimed; });
  WithElements(data, "matches", [&](const Json& match) { status.matches.push_back(Fixture::FixtureFromToken(match)); });
  // The balance goes to the `DataManager`, not into the status, and is left alone when the key is
  // missing.
  WithMember(data, "tokens",
             [](const Json& tokens) { DataManager::Instance().SetLadderTokens(Read<std::int64_t>(tokens)); });
  ReadInto(status.hasToken, data, "has_token");
  ReadInto(status.nextTokenIn, data, "next_token_in");
  WithMember(data, "claimable_tier",
             [&](const Json& tier) { status.claimableTier = TierOf(ClaimableTier::ClaimableTierFromToken(tier)); });
  WithMember(data, "season", [&](const Json& season) { status.seasonEndIn = Read<int>(season, "end_in"); });
  ReadDailyCrates(data);
  return status;
}

void Ladder_Page::ReadDailyCrates(const Json& data) {
  // Keeps the present count when the reply doesn't give one, which `OnSuccessLadderTokenReward`
  // relies on.
  ReadInto(claimableLadderDailyChestAmount, Member(data, "ladder_crate"), "tokens");
}

void Ladder_Page::SetupButtons() {
  // During the tutorial the base page's buttons are used even if a crate is waiting.
  if (claimableLadderDailyChestAmount < 1 || TutorialManager::IsRunning()) return LadderPageBase::SetupButtons();
  SetupButtonsForClaim("Game/Claim Ladder Crate", {this, &Ladder_Page::GetLadderTokenReward});
}

void Ladder_Page::GetLadderTokenReward() {
  APICallManager::Instance()->Post("ladder/claim-daily-crate", {this, &Ladder_Page::OnSuccessLadderTokenReward});
}

void Ladder_Page::OnSuccessLadderTokenReward(const Json& results) {
  const Json& data = Member(results, "data");
  // Counts the crate as taken first, so that a number in the reply can still replace the result.
  // From 2, a reply without a count leaves 1, and one that says 0 gives 0.
  --claimableLadderDailyChestAmount;
  ReadDailyCrates(data);
  ModalManager::Instance()->ShowRewardModal(Member(data, "reward"), tokenParent);
  // Needs the new count: it offers the next crate, or goes back to the base page's buttons when
  // none is left.
  SetupButtons();
  EndClaim();
}

/// For a reply that makes no sense there is no pop-up, whose reload would bring the page back to life.
Callback<void(const std::string&)> Ladder_Page::FailureCallback() {
  // A page that is still empty needs the pop-up and its Reload.
  if (!ladderRatingData) return {};
  return {this, &Ladder_Page::OnFail};
}

// Leaves `ladderRatingData` as it is, so a later reply without a rating can still use it.
void Ladder_Page::OnFail(const std::string& error) {
  Log::Error("Error loading Ladder data, Error message:  " + error);
  PageManager::HideLoadingOverlay();
  GiveUpClaim();
}

}  // namespace vexa
