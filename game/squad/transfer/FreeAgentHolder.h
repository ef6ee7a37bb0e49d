#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

class MainButton;
class Player;
class PlayerRolesElement;
class TransferFreeAgents_Page;

/// One free agent's card: his name, his values and his price.
class FreeAgentHolder : public Component {
  COMPONENT(FreeAgentHolder)

 public:
  static Color GetColorByValue(float value);

  void SetData(const Player& offer, int place, const Ref<TransferFreeAgents_Page>& parent);

 private:
  void SetUpPriceButton(const Player& offer, int place, const Ref<TransferFreeAgents_Page>& parent);

  Needed<Label> playerNicknameTxt, playerFullNameAndAgeTxt;
  Needed<PlayerRolesElement> playerRolesElement;
  /// By skill index, from 1.
  std::vector<Needed<Label>> statFieldAmountTxts;
  Needed<MainButton> signPlayerBtn;
  Needed<Object> soldOutLabel;
  /// Hollow, since red can't be read on blue.
  Needed<Sprite> shortOfCashFace;
};

}  // namespace vexa
