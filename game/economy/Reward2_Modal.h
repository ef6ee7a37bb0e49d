#pragma once

#include "game/economy/RewardModalData.h"
#include "game/ui/framework/Modal.h"

namespace vexa {

/// The crate dialog, as far as the reward entry points must know it: it goes through the crates and shows none yet.
/// Until it has a template, the placeholder opens in its place.
class Reward2_Modal : public Modal {
  COMPONENT(Reward2_Modal)

 public:
  /// Between `SetModal` and `Show`, with at least one crate.
  void Init(RewardModalData data) { rewardModalData = std::move(data); }
  const RewardModalSubData& CurrentCrate() const { return rewardModalData.rewardModalSubDatas.at(currentCrateIndex); }
  /// The player's tap: brings the next crate, and closes the dialog after the last.
  void ProgressClickEvent();

 private:
  RewardModalData rewardModalData;
  std::size_t currentCrateIndex = 0;
};

}  // namespace vexa
