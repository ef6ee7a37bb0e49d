/*
 * Fills a panel from one result, and can then play its rows off one after another. Filling comes
 * first, because it sets the mode and switches the rows on or off, and the sequence reads both to
 * decide what to play. Each row rises, fades in, reports its position, fades out and returns to
 * its place. All the tweens are kept in one list, which is cancelled when the component is
 * disabled.
 */
#include "game/gameroom/training/TrainAndStreamRewardElement.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/crates/RewardModalListTacticCard2DOnly.h"
#include "game/economy/crates/RewardModalListToken.h"
#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainAndStreamRewardElement, TrainingResultView, noSkillUpParent, skill0Name, skill1Name)

namespace {

// Two rows stand at about -50.35 and 49.65, so that their middle is where a lone row stands.
constexpr float kLoneRowX = -0.3499756f, kFirstRowX = -50.34998f, kRowPitch = 100;
constexpr float kRise = 40;
constexpr float kSecondsBetweenRows = 0.2f, kSecondsUntilFade = 1.5f, kFadeSeconds = 0.25f;

}  // namespace

void TrainAndStreamRewardElement::ShowTrainAndStreamReward(const TrainingAndStreamingData& result) {
  ShowFirstReward(result);
  trainingMode = result.type() == "training";
  const bool showsFirst = result.skillUp0Amount() != 0;
  // A stream shows the first skill at most, so with its stats there are never more than two rows.
  const bool showsSecond = trainingMode && result.skillUp1Amount() != 0;
  // Only a training says that no skill went up; a stream has its stats to show instead.
  noSkillUpParent->SetActive(trainingMode && !showsFirst && !showsSecond);
  streamStatsUpParent->SetActive(!trainingMode);
  skillUp0Parent->SetActive(showsFirst);
  skillUp1Parent->SetActive(showsSecond);

  ShowStreamStats(result);
  ShowSkillUp(*skillUp0AmountTxt, *skillUp0Icon, result.skillUp0Index(), result.skillUp0Amount());
  ShowSkillUp(*skillUp1AmountTxt, *skillUp1Icon, result.skillUp1Index(), result.skillUp1Amount());
  skill0Name->SetText(LocalizeHelper::GetTalentName(result.skillUp0Index()));
  skill1Name->SetText(LocalizeHelper::GetTalentName(result.skillUp1Index()));
}

void TrainAndStreamRewardElement::ShowRewardSequence(float delay, Departure streamsSubsDoneCallback,
                                                     Departure firstSkillUpCallback, Departure secondSkillUpCallback,
                                                     Departure cardOrTokenObtainedCallback) {
  std::vector<std::pair<Ref<Object>, Departure>> rows;
  if (!trainingMode) rows.emplace_back(streamStatsUpParent, std::move(streamsSubsDoneCallback));
  // A row counts as active only if its parents are too, so the panel must be switched on before
  // the sequence is asked for.
  if (skillUp0Parent->IsActiveInTree()) rows.emplace_back(skillUp0Parent, std::move(firstSkillUpCallback));
  if (skillUp1Parent->IsActiveInTree()) rows.emplace_back(skillUp1Parent, std::move(secondSkillUpCallback));

  for (int place = 0; auto& [row, onDeparture] : rows) {
    // The x must be set before `PlayOff`, which takes the row's position at that moment as its
    // place of rest.
    row->SetAnchoredPosition(
        {rows.size() == 1 ? kLoneRowX : kRowPitch * place + kFirstRowX, row->AnchoredPosition().y});
    PlayOff(row, delay + kSecondsBetweenRows * place++, std::move(onDeparture));
  }

  // If neither holder is active this picks the token's, and the test below then leaves it alone.
  Object& reward =
      tacticCardRewardHolder->IsActiveInTree() ? tacticCardRewardHolder->GetObject() : tokenRewardHolder->GetObject();
  // With two rows the reward starts at 0.4 + 1.5 + 0.25 = 2.15 s. The second row, begun at 0.2 s,
  // has faded by 1.95 s. Without rows the reward needn't wait.
  const float rewardStart = rows.empty() ? 0 : kSecondsBetweenRows * rows.size() + kSecondsUntilFade + kFadeSeconds;
  if (reward.IsActiveInTree()) PlayOff(&reward, delay + rewardStart, std::move(cardOrTokenObtainedCallback));
}

void TrainAndStreamRewardElement::PlayOff(Ref<Object> row, float start, Departure onDeparture) {
  const Ref<CanvasGroup> group = row->Get<CanvasGroup>();
  const Vec2 rest = row->AnchoredPosition();
  const float fadeStart = start + kSecondsUntilFade;
  tweenIDs.push_back(Tween::MoveAnchored(row, Axis::Y, rest.y + kRise, 0.33f).After(start));
  tweenIDs.push_back(Tween::Alpha(group, 1, 0.16f).After(start));
  // The position is read when the call runs, not now, so the listener gets the raised place.
  tweenIDs.push_back(Tween::Call(this, fadeStart, [=] { onDeparture(row->Position()); }));
  // Put back only once it is invisible, so the jump down isn't seen and the next show rises from
  // the same height.
  tweenIDs.push_back(
      Tween::Alpha(group, 0, kFadeSeconds).After(fadeStart).Then([=] { row->SetAnchoredPosition(rest); }));
}

}  // namespace vexa
