#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class MainButton;
class SlotMachineController;

/// The hold buttons below the reels. What is held is kept on the device, for each team.
class YouthHolds : public Component {
  COMPONENT(YouthHolds)

 public:
  /// One for each of the machine's columns. Buttons that can be clicked take up what was held before.
  void SetupHoldButtons(bool canBeClicked);
  void Toggle(int column);
  void ClearHoldPlayerPrefs();

  /// In the order in which they were held.
  const std::vector<int>& Held() const { return holdIndexArray; }
  bool AreAllHeld() const;

  Callback<void(int column)> onClicked;

 private:
  bool IsHeld(int column) const;
  void SetHeld(int column, bool held);
  void ShowButtons(bool canBeClicked);

  std::vector<Needed<MainButton>> holdButtons;
  Needed<SlotMachineController> slotMachineController;

  std::vector<int> holdIndexArray;
};

}  // namespace vexa
