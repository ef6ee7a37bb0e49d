#pragma once

#include "engine/core/Component.h"
#include "game/skins/older/MaterialRefrences.h"
#include "game/skins/older/SkinDemoScene.h"
#include "game/skins/older/SkinDemoTemplates.h"

namespace vexa {

/// The earlier master of that scene, which knows three weapons and nine skins by name.
class GameMasterTest : public Component {
  COMPONENT(GameMasterTest)

 public:
  /// A hidden copy of "pistol", "sniper_rifle" or "rifle"; none for any other.
  Ref<Object> GetWeaponModelWithSkin(std::string_view modelName, std::string_view skinName);

  Needed<MaterialRefrences> materials;
  Needed<SkinDemoTemplates> templates;
  Needed<SkinDemoScene> scene;
};

}  // namespace vexa
