#pragma once

#include "engine/core/Component.h"
#include "game/skins/older/MaterialReferences.h"
#include "game/skins/older/SkinDemoScene.h"
#include "game/skins/older/SkinDemoTemplates.h"

namespace vexa {

/// The master of the prototypes' test scene. Its three holders stand on its own object.
class GameMaster : public Component {
  COMPONENT(GameMaster)

 public:
  /// The same model, in the material that the app has under this name.
  Ref<Object> GetWeaponModelWithSkin(Ref<Object> model, std::string_view skinName);
  /// A hidden copy of the player's model for type 0; none for any other.
  Ref<Object> GetPlayerModelFromID(int id, int playerModelType);

  Needed<MaterialReferences> materials;
  Needed<SkinDemoTemplates> templates;
  Needed<SkinDemoScene> scene;
};

}  // namespace vexa
