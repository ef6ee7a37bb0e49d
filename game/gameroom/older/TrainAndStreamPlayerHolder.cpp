/*
 * Fills one row of the training results and later reveals its rewards. Init has to come first: it
 * writes the texts, shows the status part and remembers whether the player trained or streamed,
 * which decides what the reveal animates. The reveal is a timed task that swaps the status for the
 * rewards and lets them pop up one after another.
 */
#include "game/gameroom/older/TrainAndStreamPlayerHolder.h"

#include "engine/core/Text.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/squad/SquadTexts.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainAndStreamPlayerHolder, TrainingResultView, playerNicknameTxt, playerFullNameAndAgeTxt,
                   skillUp0NameTxt, skillUp1NameTxt, statusStateParent, rewardStateParent, streamingParent,
                   trainingParent, explosionParent, rewardParent)

namespace {

constexpr int kLongestSkillName = 13;

}  // namespace

void TrainAndStreamPlayerHolder::Init(const TrainingAndStreamingData& result) {
  const GameRoomPlayerDAO& player = result.playerData;
  playerNicknameTxt->SetPlainText(player.nickname());
  playerFullNameAndAgeTxt->SetText(SquadTexts::FullNameAndAge(player));
  statusStateParent->SetActive(true);
  rewardStateParent->SetActive(false);
  // Any type other than "training" is treated as streaming.
  trained = result.type() == "training";
  trainingParent->SetActive(trained);
  streamingParent->SetActive(!trained);

  ShowFirstReward(result);
  if (!trained) {
    // The stream's figures take the first place.
    ShowStreamStats(result);
    // A stream has one skill reward here, the result's first, and it goes into the second slot
    // because the stream's figures hold the first.
    return FillSlot(*skillUp1NameTxt, *skillUp1AmountTxt, *skillUp1Icon, result.skillUp0Index(),
                    result.skillUp0Amount());
  }
  FillSlot(*skillUp0NameTxt, *skillUp0AmountTxt, *skillUp0Icon, result.skillUp0Index(), result.skillUp0Amount());
  FillSlot(*skillUp1NameTxt, *skillUp1AmountTxt, *skillUp1Icon, result.skillUp1Index(), result.skillUp1Amount());
  // With both slots hidden, the reward block moves to height 0 and keeps its horizontal place.
  if (result.skillUp0Amount() == 0 && result.skillUp1Amount() == 0)
    rewardParent->SetAnchoredPosition({rewardParent->AnchoredPosition().x, 0});
}

void TrainAndStreamPlayerHolder::FillSlot(Label& nameTxt, Label& amountTxt, Image& icon, int skill,
                                          float amount) const {
  // An amount of exactly 0 hides the name, the number and the icon together, so no part of an
  // empty slot is left behind.
  for (Object* part : {&nameTxt.GetObject(), &amountTxt.GetObject(), &icon.GetObject()}) part->SetActive(amount != 0);
  nameTxt.SetText(Substring(LocalizeHelper::GetTalentName(skill), 0, kLongestSkillName));
  ShowSkillUp(amountTxt, icon, skill, amount);
}

Task TrainAndStreamPlayerHolder::ShowRewards(float delay) {
  co_await Seconds(delay);
  const Ref<Object> parts[] = {rewardParent, trained ? skillUp0Parent : streamStatsUpParent, skillUp1Parent};
  // The parts shrink to nothing before their parent is shown below, so they don't flash at full
  // size ahead of the animation.
  for (const Ref<Object>& part : parts) {
    if (!part) continue;
    part->SetLocalScale(0);
    part->SetActive(true);
  }
  explosionParent->SetActive(true);
  statusStateParent->SetActive(false);
  rewardStateParent->SetActive(true);

  co_await Seconds(0.25f);
  // The parts start 0, 0.15 and 0.3 seconds after the pause. A missing part keeps its turn, so the
  // others don't move up. The last one is full size 0.25 + 0.3 + 0.5 = 1.05 seconds after the
  // delay.
  for (int place = 0; place < std::ssize(parts); ++place)
    if (parts[place]) Tween::Scale(parts[place], Vec3(1), 0.5f).With(Ease::OutBack).After(0.15f * place);
}

void TrainAndStreamPlayerHolder::DestroyRewards() {
  if (rewardParent) rewardParent->Destroy();
}

}  // namespace vexa
