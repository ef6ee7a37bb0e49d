#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Material.h"
#include "game/Engine.h"

namespace vexa {

/// The materials of the prototypes' test scene.
class MaterialReferences : public Component {
  COMPONENT(MaterialReferences)

 public:
  Needed<Material> defaultSkin, sniperRifle_Thundra, sniperRifle_Contour, sniperRifle_Legacy, rifle_Protege,
      rifle_Rabbit, rifle_Suburban, pistol_Savana3500, pistol_NSX, pistol_F350;
};

}  // namespace vexa
