/*
 * Replaces the second prototype's Reveal so that the chest opens on the first tap and stays open
 * between rewards. The card of one tap remains on view until the next tap carries it off; after
 * the last reward Reveal clears the card itself, closes the chest and shows the row.
 */
#include "game/economy/older/RewardModalDemoV3.h"

#include "game/economy/older/ChestStage.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalDemoV3, RewardModalDemoV2, tokenSpawnAnim_Common, tokenSpawnAnim_Rare,
                   tokenSpawnAnim_Epic, tokenExplosionObject_Common)

Task RewardModalDemoV3::Reveal() {
  // The exchange sets the flag and yields its old value: the first tap gets false and opens the
  // chest, while later ones have a card to move out first.
  if (std::exchange(chestIsOpen, true)) {
    co_await MovePopUpOut();
  } else {
    stage->OpenChest();
    co_await stage->ChestOpens();
  }
  DressToken();
  // Rarity 0 has no token here, so its turn goes straight to the text.
  if (CurrentRarity() >= 1 && CurrentRarity() <= 3) {
    co_await ShowTokenOf(CurrentRarity());
    popUpObject->SetActive(true);
    co_await Seconds(2.5);
  }
  popUpStatTextsParent->SetActive(true);
  co_await Seconds(0.5);
  tokenExplosionObject->SetActive(false);
  tokenExplosionObject_Common->SetActive(false);
  if (!Advance()) co_return;

  co_await MovePopUpOut();
  co_await stage->CloseChestQuickly();
  co_await ShowRewardList(0.25);
  chestIsOpen = false;
}

Task RewardModalDemoV3::ShowTokenOf(int rarity) {
  if (rarity == 3) {
    co_await SpinToken(tokenSpawnAnim_Epic, SparkSecondsOf(*tokenSpawnAnim_Epic));
  } else if (rarity == 2) {
    co_await SpinToken(tokenSpawnAnim_Rare, 0.45);
  } else {
    // The common token has no sparks and bursts with an object of its own, 0.05 s before its clip
    // ends.
    ShowToken(tokenSpawnAnim_Common);
    co_await Seconds(tokenSpawnAnim_Common->Length() - 0.05);
    tokenObject->SetActive(false);
    tokenExplosionObject_Common->SetActive(true);
  }
}

}  // namespace vexa
