#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/skins/Skin.h"

namespace engine {
class Template;
}

namespace vexa {

class Player;

/// The player in 3D, between a defender and an attacker who hold his two dearest weapons.
class PlayerStage : public Component {
  COMPONENT(PlayerStage)

 public:
  /// Builds all anew. Of `skins`, gloves don't count.
  void Show(const Player& player, std::vector<Skin> skins);

 private:
  Task Arm(Ref<Object> soldier, Skin skin);

  Needed<Object> characterParent, playerSpawnPoint, defenderSpawnPoint, attackerSpawnPoint;
  Needed<Template> defenderTemplate, attackerTemplate;
};

}  // namespace vexa
