#pragma once

#include "engine/motion/Tween.h"
#include "game/gameroom/training/TrainingResultView.h"

namespace vexa {

/// One player's result of a training: at rest in his holder, or played off row by row over him in the room.
class TrainAndStreamRewardElement : public TrainingResultView {
  COMPONENT(TrainAndStreamRewardElement)

 public:
  /// Hears where in the world a row stands as it begins to fade.
  using Departure = Callback<void(Vec3)>;

  void ShowTrainAndStreamReward(const TrainingAndStreamingData& result);
  /// Lets the rows that show rise and fade, and after them the reward. Any callback may be left empty.
  void ShowRewardSequence(float delay, Departure streamsSubsDoneCallback, Departure firstSkillUpCallback,
                          Departure secondSkillUpCallback, Departure cardOrTokenObtainedCallback);

 private:
  void Disable() override { Tween::Cancel(tweenIDs); }
  void PlayOff(Ref<Object> row, float start, Departure onDeparture);

  Needed<Object> noSkillUpParent;
  Needed<Label> skill0Name, skill1Name;

  bool trainingMode = false;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
