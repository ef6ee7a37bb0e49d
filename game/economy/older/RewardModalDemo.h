#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class ChestStage;

/// The first prototype of the chest: every second tap lets a card rise and fly to its slot.
class RewardModalDemo : public Component {
  COMPONENT(RewardModalDemo)

 public:
  void OpenChestClickEvent();

 private:
  void Start() override;

  Task Reveal();
  Task MovePopUpBy(Vec3 way);

  Needed<ChestStage> stage;
  Needed<Object> popUpObject;
  int rewardAmount = 6;
  int currentRewardIndex = 0;
  bool chestIsOpen = false;
  TaskHandle reveal;
};

}  // namespace vexa
