#pragma once

#include "engine/ui/RowLayout.h"
#include "game/economy/crates/Crate.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// What the older chest dialog and its demos share: the chest, the count of what is left in it, the places of the
/// pop-up, and the row of results.
class ChestStage : public Component {
  COMPONENT(ChestStage)

 public:
  /// Lets the chest fall in, if wanted out of the dark, and then shows the count.
  Task SpawnChest(bool fadeIn);
  void OpenChest() { chest->Play("Open"); }
  /// How long that takes.
  Wait ChestOpens() const { return Seconds(chest->SecondsOf("Open")); }
  /// The hop with which it gives up a reward.
  void PopChest();
  /// At twice the clip's speed.
  Task CloseChestQuickly();

  void SetCount(int rewardsLeft);
  void ShowCount(bool shown) { rewardAmountTxtBackground->SetActive(shown); }
  /// Brings the row and its heading in, while the camera looks down.
  Task ShowRow(float speed);

  bool doingStartAnimation = false;
  Needed<Crate> chest;
  Needed<Object> startSpawnPosition, endSpawnPosition, popUpOOFPosition;
  /// The parent of the six slots.
  Needed<RowLayout> rewardHolder;

 private:
  Needed<Label> rewardAmountTxt;
  Needed<Object> rewardAmountTxtBackground, modelCamera;
  Needed<Object> rewardHolderStartPosition, rewardHolderEndPosition;
  Needed<Object> rewardHolderTxt, rewardHolderTxtStartPosition, rewardHolderTxtEndPosition;
  Needed<Image> fadeInQuad;
};

}  // namespace vexa
