#pragma once

#include "engine/core/Component.h"
#include "game/squad/Player.h"
#include "game/squad/alteration/AlterationActions.h"

namespace engine {
class Label;
class Template;
}  // namespace engine

namespace vexa {

class MainButton;
class TeamAlteration_Modal;

/// The earlier panel of the dialog that chooses a player, with his two best roles in place of all five.
class SellPlayerPanel : public Component {
  COMPONENT(SellPlayerPanel)

 public:
  /// Only stores: `ReloadPanel` shows it.
  void SetData(AlterationActions action, Player shown, int sellAmount, Ref<TeamAlteration_Modal> parent);
  void ReloadPanel();

 private:
  Needed<Object> SpawnPoint, CharacterHolder, SpecialitiesHolder;
  Needed<Label> NameLabel, ActionLabel;
  Needed<MainButton> ActionButton;
  Needed<Template> Speciality;

  AlterationActions AlterationAction = AlterationActions::Move;
  Player player;
  int SellAmount = 0;
  Ref<TeamAlteration_Modal> Parent;
};

}  // namespace vexa
