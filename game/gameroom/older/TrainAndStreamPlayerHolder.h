#pragma once

#include "game/gameroom/training/TrainingResultView.h"

namespace vexa {

/// One player of the training dialog: first what he is doing, and then what it brought.
class TrainAndStreamPlayerHolder : public TrainingResultView {
  COMPONENT(TrainAndStreamPlayerHolder)

 public:
  void Init(const TrainingAndStreamingData& result);
  /// Does nothing while it is hidden.
  void StartShowingRewards(float delay) { StartTask(ShowRewards(delay)); }
  void DestroyRewards();

 private:
  void FillSlot(Label& nameTxt, Label& amountTxt, Image& icon, int skill, float amount) const;
  Task ShowRewards(float delay);

  Needed<Label> playerNicknameTxt, playerFullNameAndAgeTxt, skillUp0NameTxt, skillUp1NameTxt;
  Needed<Object> statusStateParent, rewardStateParent, streamingParent, trainingParent, explosionParent, rewardParent;

  bool trained = false;
};

}  // namespace vexa
