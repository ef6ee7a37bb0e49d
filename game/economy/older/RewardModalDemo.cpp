/*
 * Tries out the chest stage with a plain pop-up object in place of real loot. Taps open and close
 * the chest in turn, and each opening moves the pop-up out and then into the next slot of the row.
 * Taps are ignored while a reveal runs and once all rewards are out.
 */
#include "game/economy/older/RewardModalDemo.h"

#include "game/economy/older/ChestStage.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalDemo, Component, stage, popUpObject, rewardAmount, OpenChestClickEvent)

constexpr int kMoveFrames = 30;

void RewardModalDemo::Start() { stage->SetCount(rewardAmount); }

void RewardModalDemo::OpenChestClickEvent() {
  if (reveal.IsRunning() || currentRewardIndex >= rewardAmount) return;
  chestIsOpen = !chestIsOpen;
  if (!chestIsOpen) return stage->chest->Play("Close");
  stage->OpenChest();
  reveal = StartTask(Reveal());
}

Task RewardModalDemo::Reveal() {
  co_await stage->ChestOpens();
  co_await MovePopUpBy(stage->endSpawnPosition->LocalPosition());
  co_await Seconds(1);

  const Ref<Object> slot = stage->rewardHolder->GetObject().Child(currentRewardIndex);
  // The slot has to be active to get its place in the row, but its two parts stay hidden until the
  // pop-up has reached it.
  for (const int part : {0, 1}) slot->Child(part)->SetActive(false);
  slot->SetActive(true);
  // Without this the slot's position, read next, could still be that from before it joined the
  // row.
  Layout::UpdateNow(stage->rewardHolder->GetObject());
  // The slot's world position is brought into the space of the pop-up's parent, so that the
  // difference is a local way.
  co_await MovePopUpBy(popUpObject->Parent()->PointToLocal(slot->Position()) - popUpObject->LocalPosition());

  for (const int part : {0, 1}) slot->Child(part)->SetActive(true);
  popUpObject->SetLocalPosition(stage->startSpawnPosition->LocalPosition());
  popUpObject->SetActive(false);
  stage->SetCount(rewardAmount - ++currentRewardIndex);
}

Task RewardModalDemo::MovePopUpBy(Vec3 way) {
  popUpObject->SetActive(true);
  for (int frame = 0; frame < kMoveFrames; ++frame) {
    popUpObject->SetLocalPosition(popUpObject->LocalPosition() + way / static_cast<float>(kMoveFrames));
    co_await EndOfFrame();
  }
}

}  // namespace vexa
