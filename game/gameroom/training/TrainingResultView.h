#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

class RewardModalListTacticCard2DOnly;
class RewardModalListToken;
class TrainingAndStreamingData;

/// What the views of one player's training result have in common: two skills, the stream's gains and one reward.
class TrainingResultView : public Component {
  COMPONENT(TrainingResultView)

 protected:
  /// Shows the holder that fits the result's first reward, if any does, and hides the other.
  void ShowFirstReward(const TrainingAndStreamingData& result);
  void ShowStreamStats(const TrainingAndStreamingData& result);
  void ShowSkillUp(Label& amountTxt, Image& icon, int skill, float amount) const;

  Needed<RewardModalListTacticCard2DOnly> tacticCardRewardHolder;
  Needed<RewardModalListToken> tokenRewardHolder;
  Needed<Object> skillUp0Parent, skillUp1Parent, streamStatsUpParent;
  Needed<Label> skillUp0AmountTxt, skillUp1AmountTxt;
  Needed<Image> skillUp0Icon, skillUp1Icon;

 private:
  Needed<Label> streamStatsUpViewsTxt, streamStatsUpSubsTxt;
  Needed<SpriteAtlas> skillIconAtlas;
};

}  // namespace vexa
