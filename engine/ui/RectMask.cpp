#include "engine/ui/RectMask.h"

namespace engine {

DESCRIBE_COMPONENT(RectMask, Component)

}  // namespace engine
