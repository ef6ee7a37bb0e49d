/*
 * Plays a chest whose rewards come out one per tap. Start draws the loot and notes where the
 * pop-up's text rests; each tap then starts one Reveal task, which opens the chest, spins a token,
 * lets the card rise with its text, carries both off and closes the chest. currentRewardIndex is
 * the shared cursor: it picks the current loot and the count that is left, and Advance alone moves
 * it. After the last reward the row of all the loot appears.
 */
#include "game/economy/older/RewardModalDemoV2.h"

#include "engine/core/Random.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/older/ChestStage.h"
#include "game/skins/older/DemoSkinColor.h"
#include "game/ui/effects/motion/Approach.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalDemoV2, Component, stage, popUpObject, popUpStatTextsParent, tokenObject,
                   tokenExplosionObject, tokenRotationSparksObject, popUpTextOOFPosition, skinNameTxt, tokenSpawnAnim,
                   skinTokens, OpenChestClickEvent, CloseClickEvent)

/// For two slots to six.
constexpr float kRowWidths[] = {268, 400, 540, 672, 780};
constexpr float kRowHeight = 212.1f;

void RewardModalDemoV2::Start() {
  // The upper bound is exclusive, so this gives 1 to 6, and six is the most that kRowWidths has a
  // width for.
  rewardAmount = Random::Shared().Range(1, 7);
  GenerateLoot();
  stage->SetCount(rewardAmount);
  // Has to be read before ResetPopUp, which writes this position back to the text.
  popUpTextStartPosition = popUpStatTextsParent->LocalPosition();
  ResetPopUp();
  StartTask(stage->SpawnChest(FadesIn()));
}

void RewardModalDemoV2::GenerateLoot() {
  // Appends without clearing, and needs rewardAmount to be set. CurrentRarity looks up
  // currentRewardIndex in this list, so it must hold at least rewardAmount entries.
  for (int added = 0; added < rewardAmount; ++added)
    lootList.emplace_back(Loot::LootType::Skin, Loot::LootRarity{Random::Shared().Range(0, 3)});
}

void RewardModalDemoV2::OpenChestClickEvent() {
  // One reveal runs at a time, and none before the chest has arrived. The last check keeps the
  // index inside lootList once all rewards are out.
  if (reveal.IsRunning() || stage->doingStartAnimation || currentRewardIndex >= rewardAmount) return;
  reveal = StartTask(Reveal());
}

Task RewardModalDemoV2::Reveal() {
  stage->OpenChest();
  co_await stage->ChestOpens();
  DressToken();
  // The sparks start 1 s in and last for half the clip less 0.05 s: a clip of 3 s gives 1.45 s, so
  // the burst comes after 2.45 s.
  co_await SpinToken(tokenSpawnAnim, SparkSecondsOf(*tokenSpawnAnim));
  popUpObject->SetActive(true);
  co_await Seconds(2.5);

  co_await Approach::Move(popUpObject, stage->endSpawnPosition);
  popUpStatTextsParent->SetActive(true);
  co_await Seconds(1.5);
  tokenExplosionObject->SetActive(false);

  co_await MovePopUpOut();
  co_await stage->CloseChestQuickly();
  if (Advance()) co_await ShowRewardList(1);
}

void RewardModalDemoV2::DressToken() {
  // Rarity 1 takes the first sprite. Rarity 0 gives -1, which leaves the token and the name with
  // the look they had.
  const int index = CurrentRarity() - 1;
  if (index < 0 || index >= std::ssize(skinTokens)) return;
  tokenObject->GetBelow<Image>()->SetSprite(skinTokens[index]);
  skinNameTxt->SetColor(GetSkinTextColor(index));
}

void RewardModalDemoV2::ShowToken(const Ref<AnimationClip>& clip) {
  tokenObject->SetActive(true);
  tokenObject->Get<Animator>()->PlayClip(clip);
}

// The clip is taken by value, so that the task holds its own reference while it waits.
Task RewardModalDemoV2::SpinToken(Ref<AnimationClip> clip, double sparkSeconds) {
  ShowToken(clip);
  co_await Seconds(1);
  tokenRotationSparksObject->SetActive(true);
  co_await Seconds(sparkSeconds);
  tokenRotationSparksObject->SetActive(false);
  tokenObject->SetActive(false);
  tokenExplosionObject->SetActive(true);
}

Task RewardModalDemoV2::MovePopUpOut() {
  // Started but not awaited, so that the text and the card leave together; the card's arrival
  // alone decides when both are reset.
  StartTask(Approach::Move(popUpStatTextsParent, popUpTextOOFPosition));
  co_await Approach::Move(popUpObject, stage->popUpOOFPosition);
  ResetPopUp();
}

void RewardModalDemoV2::ResetPopUp() {
  popUpObject->SetLocalPosition(stage->startSpawnPosition->LocalPosition());
  popUpObject->SetActive(false);
  popUpStatTextsParent->SetLocalPosition(popUpTextStartPosition);
  popUpStatTextsParent->SetActive(false);
}

bool RewardModalDemoV2::Advance() {
  // Raises the index before it is used: of 3 rewards the first call shows 2 left and returns
  // false, the third shows 0 and returns true.
  stage->SetCount(rewardAmount - ++currentRewardIndex);
  return currentRewardIndex == rewardAmount;
}

Task RewardModalDemoV2::ShowRewardList(double delay) {
  Object& row = stage->rewardHolder->GetObject();
  // The row needs a child for each entry of lootList, since place runs along with the loot.
  for (int place = 0; const Loot& loot : lootList) {
    const Ref<Object> slot = row.Child(place++);
    slot->SetActive(true);
    slot->FindBelow("skinNameTxt")->Get<Label>()->SetColor(GetSkinTextColor(static_cast<int>(loot.lootRarity)));
  }
  // Two rewards take the first width, 268, and six the last, 780. A single one would give the
  // index -1, so the row then keeps its own size.
  if (rewardAmount > 1) row.SetSize({kRowWidths[rewardAmount - 2], kRowHeight});
  stage->ShowCount(false);
  co_await Seconds(delay);
  co_await stage->ShowRow(Approach::kSpeed);
}

}  // namespace vexa
