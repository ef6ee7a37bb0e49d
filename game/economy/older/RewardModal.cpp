/*
 * Runs a chest dialog that gives up one reward at a time and ends with a row of them. Init filters
 * the loot, picks the chest and lets it fall. A tap starts OpenChestEvent, which opens the chest
 * if it is closed, clears the stage and reveals a skin or a pop-up. EndReveal then counts the
 * reward off, and after the last one ShowRewardList closes the chest and brings in the row. What a
 * tap does depends on the reveal task, canSkipReveal and currentRewardIndex.
 */
#include "game/economy/older/RewardModal.h"

#include "engine/assets/Template.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "game/economy/RarityScale.h"
#include "game/economy/flight/RewardHolder.h"
#include "game/economy/older/ChestStage.h"
#include "game/economy/older/RewardPopup.h"
#include "game/skins/models/SkinTransition.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/ui/effects/motion/Approach.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModal, Modal, stage, popUpScript, skinModel, skinRewardPopAnimatior, openChestButton,
                   closeButton, slotTemplate, OpenChestClickEvent, CloseClickEvent)

namespace {

using LootType = Loot::LootType;

constexpr int kSlots = 6;
constexpr float kRowSpeed = 15;
constexpr float kSkinHeaderHeight = 110;
/// By rarity.
constexpr int kBlendFrames[] = {10, 30, 30, 40, 60};

struct RowShape {
  float width, slotScale, spacing;
};
/// For two slots to six.
constexpr RowShape kRowShapes[] = {{650, 1, 0}, {1000, 1, 0}, {1280, 1, 0}, {1280, 0.8f, -60}, {1280, 0.66f, -120}};

bool LacksRecord(const Loot& loot) {
  return (loot.lootType == LootType::Skin && !loot.skinData) ||
         (loot.lootType == LootType::TacticCard && !loot.tacticData);
}

// Starts at 1, so loot without any skin gets the chest of the lowest rarity.
int RarestSkin(const std::vector<Loot>& lootList) {
  int rarest = 1;
  for (const Loot& loot : lootList)
    if (loot.skinData) rarest = std::max(rarest, loot.skinData->rarity());
  return rarest;
}

/// The kinds of loot, of rewards and of pop-ups are numbered apart, but named alike.
template <class Kind>
Kind KindOf(const Loot& loot) {
  for (const Kind kind : MembersOf<Kind>())
    if (NameOf(kind) == NameOf(loot.lootType)) return kind;
  return Kind::Token;
}

}  // namespace

void RewardModal::Init(std::vector<Loot> loot, Callback<> onClose, int rarity) {
  lootList = std::move(loot);
  // Must come before the count is taken, so that rewardAmount covers just the loot that can be
  // shown.
  std::erase_if(lootList, LacksRecord);
  callback = std::move(onClose);
  rewardAmount = std::ssize(lootList);

  // Rarities count from 1 here but from 0 in GetRarityName, hence the - 1.
  const int chestRarity = RarityScale::Nearest(rarity == kChooseChest ? RarestSkin(lootList) : rarity) - 1;
  stage->chest->Show("crate_standard_" + ToLower(GetRarityName(chestRarity)));
  stage->SetCount(rewardAmount);
  // With no loot there is no reveal to lead to ShowRewardList, which otherwise shows this button.
  closeButton->SetActive(lootList.empty());
  StartTask(stage->SpawnChest(true));
}

std::string RewardModal::GetRarityName(int rarity) {
  return NameOf(static_cast<SkinUtility::Rarity>(rarity < RarityScale::kHighest ? std::max(rarity, 0) : 0));
}

void RewardModal::GenerateLoot() {
  for (int added = 0; added < rewardAmount; ++added)
    lootList.emplace_back(LootType::Skin, Loot::LootRarity{Random::Shared().Range(0, 3)});
}

void RewardModal::OpenChestClickEvent() {
  // A tap during a skin's reveal jumps to its end. The stopped task never reaches its own
  // EndReveal, so it is called here, and the reward is still counted once.
  if (canSkipReveal) {
    reveal.Stop();
    skinRewardPopAnimatior->SetTrigger("SkipReveal");
    skinModel->SetTransition(1);
    return EndReveal();
  }
  if (reveal.IsRunning() || stage->doingStartAnimation || currentRewardIndex >= rewardAmount) return;
  reveal = StartTask(OpenChestEvent());
}

void RewardModal::CloseClickEvent() {
  callback();
  GetObject().Destroy();
}

Task RewardModal::OpenChestEvent() {
  if (!std::exchange(chestIsOpen, true)) {
    stage->OpenChest();
    co_await stage->ChestOpens();
  }
  co_await ClearStage();
  stage->PopChest();
  co_await Seconds(0.25);

  // A copy held by the task itself, so it stays valid through the waits.
  const Loot loot = lootList.at(currentRewardIndex);
  co_await (loot.skinData ? RevealSkin(*loot.skinData, static_cast<int>(loot.lootRarity)) : RevealPopUp(loot));
  co_await Seconds(0.5);
  EndReveal();
}

// Sends off whatever the last reveal left, then puts the pop-up back at its start, small and
// hidden, ready for RevealPopUp to grow it.
Task RewardModal::ClearStage() {
  if (std::exchange(showsSkin, false)) skinRewardPopAnimatior->SetTrigger("Leave");
  Object& popUp = popUpScript->GetObject();
  co_await Approach::Move(&popUp, stage->popUpOOFPosition);
  skinModel->Clear();
  popUp.SetLocalPosition(stage->startSpawnPosition->LocalPosition());
  popUp.SetLocalScale(0.1f);
  popUp.SetActive(false);
}

Task RewardModal::RevealSkin(Skin skin, int rarity) {
  skinModel->Init(skin);
  showsSkin = canSkipReveal = true;
  skinRewardPopAnimatior->SetInteger("Rarity", RarityScale::Nearest(rarity) - 1);
  // A trigger left over from an earlier skip could otherwise cut this reveal short.
  skinRewardPopAnimatior->ResetTrigger("SkipReveal");
  skinRewardPopAnimatior->SetTrigger("Pop");
  co_await Seconds(1);

  // A skin of rarity 1 blends in over 10 frames and one of rarity 5 over 60. The last step is
  // frames / frames = 1, the same value a skip sets.
  const int frames = RarityScale::EntryOf(kBlendFrames, rarity);
  for (int frame = 1; frame <= frames; ++frame) {
    skinModel->SetTransition(static_cast<float>(frame) / frames);
    co_await EndOfFrame();
  }
  co_await Seconds(0.2);
}

Task RewardModal::RevealPopUp(Loot loot) {
  popUpScript->Init(KindOf<RewardPopup::PopupType>(loot), loot);
  Object& popUp = popUpScript->GetObject();
  popUp.SetActive(true);
  for (int frame = 0; frame < Approach::kFrames; ++frame) {
    Approach::Step(popUp, *stage->endSpawnPosition);
    popUp.SetLocalScale(Lerp(popUp.LocalScale(), Vec3(1), Approach::Share()));
    co_await EndOfFrame();
  }
}

// Reached once for each reward, either from the finished task or from a skip. With 3 rewards, the
// first call shows 3 - 1 = 2 left.
void RewardModal::EndReveal() {
  canSkipReveal = false;
  stage->SetCount(rewardAmount - ++currentRewardIndex);
  if (currentRewardIndex < rewardAmount) return;
  openChestButton->SetActive(false);
  StartTask(ShowRewardList());
}

Task RewardModal::ShowRewardList() {
  co_await Seconds(1);
  co_await ClearStage();
  co_await stage->CloseChestQuickly();
  // The slots are made while the count is still up, and ShowRow then turns the row on and moves it
  // in.
  FillRow();
  stage->ShowCount(false);
  co_await Seconds(0.25);
  co_await stage->ShowRow(kRowSpeed);
  chestIsOpen = false;
  closeButton->SetActive(true);
}

void RewardModal::FillRow() {
  Object& row = stage->rewardHolder->GetObject();
  // Rewards beyond the sixth were revealed but get no slot.
  const int count = std::min(rewardAmount, kSlots);
  // A single slot keeps the row's own width. Five slots use entry 3: width 1280, scale 0.8 and
  // spacing -60.
  const RowShape shape = count < 2 ? RowShape{row.Width(), 1, 0} : kRowShapes[count - 2];
  row.SetWidth(shape.width);
  stage->rewardHolder->SetSpacing(shape.spacing);

  for (const Loot& loot : std::span(lootList).first(count)) {
    const Ref<RewardHolder> slot = slotTemplate->Instantiate<RewardHolder>(&row);
    slot->GetObject().SetLocalScale({shape.slotScale, shape.slotScale, 1});
    // Not played, as a holder that plays would remove itself from the row.
    slot->Init(KindOf<RewardUtility::RewardType>(loot), loot, false);
    Object& header = *slot->skinUIElement->rarityHeader;
    header.SetLocalPosition({header.LocalPosition().x, kSkinHeaderHeight, 0});
  }
}

}  // namespace vexa
