/*
 * Names the component's base and its three private fields for description.
 */
#include "game/character/lists/AccessoryAttributes.h"

namespace vexa {

DESCRIBE_COMPONENT(AccessoryAttributes, Component, _accessoryType, _headbandRoom, _takesHeadset)

}  // namespace vexa
