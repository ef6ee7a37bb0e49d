/*
 * Describes the component without listing its two callbacks.
 */
#include "game/ui/effects/dragging/OnDragEventComponent.h"

namespace vexa {

DESCRIBE_COMPONENT(OnDragEventComponent, Component)

}  // namespace vexa
