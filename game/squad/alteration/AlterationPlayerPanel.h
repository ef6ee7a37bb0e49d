#pragma once

#include <cstdint>

#include "engine/core/Component.h"
#include "game/squad/alteration/AlterationActions.h"

namespace engine {
class Label;
}

namespace vexa {

class FFArrow;
class MainButton;
class Player;
class PlayerRolesElement;
class TeamAlteration_Modal;

/// One player in the dialog that chooses one: in 3D, with his roles and the button that chooses him.
class AlterationPlayerPanel : public Component {
  COMPONENT(AlterationPlayerPanel)

 public:
  /// "Sell player" or "Swap player", translated.
  static std::string GetActionText(AlterationActions action);
  /// Makes it the button that hands this player to the dialog.
  static void SetUpButton(MainButton& button, AlterationActions action, int playerID, std::int64_t sellAmount,
                          const Ref<TeamAlteration_Modal>& parent);

  void SetData(AlterationActions alterationAction, const Player& player, std::int64_t sellAmount,
               const Ref<TeamAlteration_Modal>& parent, bool showArrow);

 private:
  Needed<Object> SpawnPoint, CharacterHolder;
  Needed<Label> NameLabel;
  Needed<MainButton> ActionButton;
  Needed<PlayerRolesElement> playerRolesElement;
  /// Marks the five who play.
  Needed<Object> mainTeamMark;
  Optional<FFArrow> UpArrow;
};

}  // namespace vexa
