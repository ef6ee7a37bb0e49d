#include "game/ui/toolkit/TouchableComponent.h"

namespace vexa {

DESCRIBE_COMPONENT(TouchableComponent, Graphic)

}  // namespace vexa
