/*
 * Holds the steps that turn a training result into labels, icons and a reward holder. The steps
 * don't depend on each other, and derived views choose which to call. Apart from the two reward
 * holders, nothing is switched on or off here as a whole: whether a skill's or the stream's row is
 * seen is up to the derived view.
 */
#include "game/gameroom/training/TrainingResultView.h"

#include "engine/core/Text.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/crates/RewardModalListTacticCard2DOnly.h"
#include "game/economy/crates/RewardModalListToken.h"
#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/squad/SquadTexts.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainingResultView, Component, tacticCardRewardHolder, tokenRewardHolder, skillUp0Parent,
                   skillUp1Parent, streamStatsUpParent, skillUp0AmountTxt, skillUp1AmountTxt, skillUp0Icon,
                   skillUp1Icon, streamStatsUpViewsTxt, streamStatsUpSubsTxt, skillIconAtlas)

namespace {

/// By the skill's index, from 1.
constexpr const char* kIconKeys[] = {
    "control",   "reflexes", "crosshair_positioning", "communication", "morale",    "calling", "movement",
    "gamesense", "grenades", "channel_meta",          "charisma",      "enthusiasm"};

}  // namespace

void TrainingResultView::ShowFirstReward(const TrainingAndStreamingData& result) {
  using enum RewardUtility::RewardType;
  // Both are hidden first, so a view that is used again doesn't keep the reward of an earlier
  // result when the new one has none or one of another type.
  tacticCardRewardHolder->GetObject().SetActive(false);
  tokenRewardHolder->GetObject().SetActive(false);
  if (result.rewards.empty()) return;

  const RewardDAO& reward = result.rewards.front();
  const RewardUtility::RewardType type = reward.type();
  if (type == Token || type == Cash || type == Key || type == Credits) {
    tokenRewardHolder->Init(reward);
    tokenRewardHolder->GetObject().SetActive(true);
    tokenRewardHolder->InstantlyShow();
  } else if (type == TacticCard && reward.tacticCard) {
    // A reward can have this type and yet carry no card; then neither holder is shown.
    tacticCardRewardHolder->Init(reward);
    tacticCardRewardHolder->GetObject().SetActive(true);
  }
}

void TrainingResultView::ShowStreamStats(const TrainingAndStreamingData& result) {
  streamStatsUpSubsTxt->SetText(Format("Subs +{0}", result.subsUp()));
  streamStatsUpViewsTxt->SetText(Format("Views +{0}", result.viewsUp()));
}

void TrainingResultView::ShowSkillUp(Label& amountTxt, Image& icon, int skill, float amount) const {
  // Index 1 is "control" and 12 is "enthusiasm". Outside that range, 0 included, the icon is
  // turned off and the table isn't read. The amount is written either way.
  const bool isKnown = skill >= 1 && skill <= std::ssize(kIconKeys);
  amountTxt.SetText("+" + SquadTexts::Number(amount));
  icon.SetEnabled(isKnown);
  if (isKnown) icon.SetSprite(skillIconAtlas->GetSprite(Format("skill_icon_{0}", kIconKeys[skill - 1])));
}

}  // namespace vexa
