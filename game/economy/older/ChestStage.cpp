/*
 * Plays the movements around a chest: its fall, its hop, its quick closing and the entry of the
 * result row. The longer ones are tasks that end with their movement, so a caller can await them
 * and chain the next step. SpawnChest also puts the row and its heading at their start places,
 * from which ShowRow later brings them in.
 */
#include "game/economy/older/ChestStage.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/effects/motion/Approach.h"

namespace vexa {

DESCRIBE_COMPONENT(ChestStage, Component, chest, startSpawnPosition, endSpawnPosition, popUpOOFPosition, rewardHolder,
                   rewardAmountTxt, rewardAmountTxtBackground, modelCamera, rewardHolderStartPosition,
                   rewardHolderEndPosition, rewardHolderTxt, rewardHolderTxtStartPosition, rewardHolderTxtEndPosition,
                   fadeInQuad)

constexpr Vec3 kCameraOnRow{21, 0, 0};
constexpr float kFadeSeconds = 1;

Task ChestStage::SpawnChest(bool fadeIn) {
  // Stays true until the count is shown, so that the owner can ignore taps while the chest falls.
  doingStartAnimation = true;
  ShowCount(false);
  rewardHolder->GetObject().SetLocalPosition(rewardHolderStartPosition->LocalPosition());
  rewardHolderTxt->SetLocalPosition(rewardHolderTxtStartPosition->LocalPosition());
  fadeInQuad->SetActive(fadeIn);
  Tween::Tint(Ref<Image>(fadeInQuad), fadeInQuad->GetColor().WithAlpha(0), kFadeSeconds);

  chest->Play("Fall");
  co_await Seconds(chest->SecondsOf("Fall"));
  fadeInQuad->SetActive(false);
  ShowCount(true);
  doingStartAnimation = false;
}

void ChestStage::PopChest() { Tween::Scale(Ref<Crate>(chest), Vec3(1.12f), 0.4f).With(Ease::Punch); }

Task ChestStage::CloseChestQuickly() {
  chest->Play("CloseQuickly");
  // The quick clip runs at twice the speed of Close, so half the length of Close is the time to
  // wait.
  co_await Seconds(chest->SecondsOf("Close") / 2);
}

void ChestStage::SetCount(int rewardsLeft) { rewardAmountTxt->SetText(std::to_string(rewardsLeft)); }

Task ChestStage::ShowRow(float speed) {
  Object& row = rewardHolder->GetObject();
  row.SetActive(true);
  rewardHolderTxt->SetActive(true);
  for (int frame = 0; frame < Approach::kFrames; ++frame) {
    Approach::Step(row, *rewardHolderEndPosition, speed);
    Approach::Step(*rewardHolderTxt, *rewardHolderTxtEndPosition, speed);
    // Each frame turns the camera by a share of the angle that is left, so it slows down towards
    // the end.
    modelCamera->SetLocalRotation(
        glm::slerp(modelCamera->LocalRotation(), FromEuler(kCameraOnRow), Approach::Share(speed)));
    co_await EndOfFrame();
  }
  // Steps by a share of the remainder can stop just short, so the exact end values are set here.
  row.SetLocalPosition(rewardHolderEndPosition->LocalPosition());
  rewardHolderTxt->SetLocalPosition(rewardHolderTxtEndPosition->LocalPosition());
  modelCamera->SetLocalEuler(kCameraOnRow);
}

}  // namespace vexa
