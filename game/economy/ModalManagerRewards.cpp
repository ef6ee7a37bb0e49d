// The modal manager's entry points for rewards.

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/ui/Canvas.h"
#include "game/economy/crates/Reward2_Modal.h"
#include "game/economy/flight/RewardHolder.h"
#include "game/ui/framework/HeldCounters.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr std::size_t kRewardsPerCrate = 6;
constexpr double kSecondsBetweenIcons = 1.5;
constexpr double kSecondsForTierTokens = 3;

RewardModalData GroupsOf(const Json& reward) {
  if (!IsArray(reward)) return {{RewardModalSubData::RewardModalSubDataFromToken(reward)}};
  RewardModalData data;
  for (const Json& group : Elements(reward))
    data.rewardModalSubDatas.push_back(RewardModalSubData::RewardModalSubDataFromToken(group));
  return data;
}

/// A group that doesn't fit into one crate becomes several of the same kind.
RewardModalData CutIntoCrates(const RewardModalData& data) {
  RewardModalData crates;
  const auto beginCrate = [&](const RewardModalSubData& group) {
    RewardModalSubData::CopyCrateParameters(group, crates.rewardModalSubDatas.emplace_back());
  };
  for (const RewardModalSubData& group : data.rewardModalSubDatas) {
    beginCrate(group);
    for (const RewardDAO& reward : group.rewards) {
      if (crates.rewardModalSubDatas.back().rewards.size() == kRewardsPerCrate) beginCrate(group);
      crates.rewardModalSubDatas.back().rewards.push_back(reward);
    }
  }
  return crates;
}

/// None for what can't fly: a crate, or a skin or a card without its record.
std::optional<Loot> LootOf(const RewardDAO& reward) {
  using enum RewardUtility::RewardType;
  switch (reward.type()) {
    case Token: return Loot(reward.tokenType(), reward.amount(), reward.rarity());
    case Cash: return Loot(Loot::LootType::Cash, reward.amount());
    case Key: return Loot(Loot::LootType::Key, reward.amount());
    case Credits: return Loot(Loot::LootType::Credits, reward.amount());
    case Skin: return reward.skin ? std::optional(Loot(*reward.skin)) : std::nullopt;
    case TacticCard: return reward.tacticCard ? std::optional(Loot(*reward.tacticCard, reward.amount())) : std::nullopt;
    default: return std::nullopt;
  }
}

}  // namespace

void ModalManager::ShowRewardModal(const Json& reward, Ref<Object> parentForToken, Callback<> onHide,
                                   TierTokensCallback showClaimTierTokensAnimations, bool claimableTier) {
  if (IsNull(reward)) return;
  RewardModalData data;
  if (!Guard("reading a reward", [&] { data = GroupsOf(reward); })) {
    // The server has booked it all the same, so the caller goes on as if it had been shown.
    FreeCounters();
    PageManager::Instance()->errorMessageManager->PopError(LocalizeHelper::Get("Game/Error/Reward cannot be shown"));
    return onHide();
  }
  if (data.rewardModalSubDatas.empty()) return;
  if (claimableTier) return ShowTierRewards(std::move(data), std::move(onHide), showClaimTierTokensAnimations);
  ShowRewards(data, std::move(parentForToken), std::move(onHide));
}

void ModalManager::ShowRewardsDirectly(const RewardModalData& data, Ref<Object> parentForToken) {
  ShowRewards(data, std::move(parentForToken), {});
}

void ModalManager::ShowRewards(const RewardModalData& data, Ref<Object> parentForToken, Callback<> onHide) {
  const std::vector<RewardModalSubData>& groups = data.rewardModalSubDatas;
  if (groups.size() != 1 || groups[0].isCrate) return ShowCrates(CutIntoCrates(data), std::move(onHide));

  if (!parentForToken.WasSet()) parentForToken = &PageManager::Instance()->topBarCanvas->GetObject();
  StartTask(SpawnTokens(groups[0], std::move(parentForToken)));
  onHide();
}

void ModalManager::ShowTierRewards(RewardModalData data, Callback<> onHide, const TierTokensCallback& showTokens) {
  RewardModalSubData tokens;
  for (const RewardModalSubData& group : data.rewardModalSubDatas)
    if (!group.isCrate && !group.rewards.empty()) tokens.rewards.push_back(group.rewards.front());
  std::erase_if(data.rewardModalSubDatas, [](const RewardModalSubData& group) { return !group.isCrate; });

  showTokens(tokens);
  Tween::Call(this, kSecondsForTierTokens, [this, data, onHide] { ShowCrates(data, onHide); });
}

void ModalManager::ShowCrates(const RewardModalData& crates, Callback<> onHide) {
  OpenWhenFree({this, [=, this] { OpenCrates(crates, onHide); }});
}

void ModalManager::OpenCrates(const RewardModalData& crates, Callback<> onHide) {
  Ref<Reward2_Modal> dialog;
  if (!crates.rewardModalSubDatas.empty()) dialog = SetModal<Reward2_Modal>(ModalType::REWARDCHEST_MODAL);
  if (!dialog) {
    FreeCounters();
    return onHide();
  }

  showingRewardModal = true;
  // The back key closes the dialog without its close callback.
  OnHide().Add(this, &ModalManager::RewardModalClosedCallback);
  OnHide().Add(std::move(onHide));
  dialog->Init(crates, {this, &ModalManager::RewardModalClosedCallback});
}

void ModalManager::RewardModalClosedCallback() {
  showingRewardModal = false;
  FreeCounters();
}

Task ModalManager::SpawnTokens(RewardModalSubData group, Ref<Object> tokenParent) {
  Ref<RewardHolder> holder;
  for (const RewardDAO& reward : group.rewards) {
    co_await Until(PageManager::PageIsInSight);
    if (!tokenParent) break;
    const std::optional<Loot> loot = LootOf(reward);
    if (!loot) continue;
    holder = rewardHolderPrefab->Instantiate<RewardHolder>(tokenParent);
    holder->Init(reward.type(), *loot, true);
    co_await Seconds(kSecondsBetweenIcons);
  }
  while (holder && holder->IsTokenFlying()) co_await NextFrame();
  FreeCounters();
}

}  // namespace vexa
