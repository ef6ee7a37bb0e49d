/*
 * Describes the component with no members beyond those of its base.
 */
#include "game/ui/effects/OnDragEventComponent.h"

namespace vexa {

DESCRIBE_COMPONENT(OnDragEventComponent, Component)

}  // namespace vexa
