/*
 * Describes the default material and the nine skins' materials to the component system under their
 * field names.
 */
#include "game/skins/older/MaterialReferences.h"

namespace vexa {

DESCRIBE_COMPONENT(MaterialReferences, Component, defaultSkin, sniperRifle_Thundra, sniperRifle_Contour,
                   sniperRifle_Legacy, rifle_Protege, rifle_Rabbit, rifle_Suburban, pistol_Savana3500, pistol_NSX,
                   pistol_F350)

}  // namespace vexa
