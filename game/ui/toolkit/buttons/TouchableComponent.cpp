/*
 * Registers the component, which adds no properties to those of `Graphic`.
 */
#include "game/ui/toolkit/buttons/TouchableComponent.h"

namespace vexa {

DESCRIBE_COMPONENT(TouchableComponent, Graphic)

}  // namespace vexa
