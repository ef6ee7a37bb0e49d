#pragma once

#include <vector>

#include "game/squad/overview/PlayerHolderElement.h"

namespace vexa {

class SwitchUIElement;

/// A row of the training tab. Its switch is on for streaming, and keeps its state whatever the server answers.
class PlayerOverviewPlayerHolderTrainingElement : public PlayerHolderElement {
  COMPONENT(PlayerOverviewPlayerHolderTrainingElement)

 public:
  void Init(const Player& player, int position, Callback<void(int playerID, bool streaming)> onSwitched);

 private:
  void SetupSwitch(int position);
  void InitSwitchUIElementIcons();
  void StreamTrainCallBack(int playerID, int position);

  Needed<Label> trainingIntensityValueTxt;
  /// Both in the order of `kShownRoles`.
  std::vector<Needed<Label>> roleValueTxts, roleUpTxts;
  Needed<SwitchUIElement> switchUIElementBtn;
  Needed<Image> streamIcon, trainIcon, streamIconGlow, trainIconGlow;

  Callback<void(int, bool)> playerStreamOrTrainCallback;
};

}  // namespace vexa
