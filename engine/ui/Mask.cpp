#include "engine/ui/Mask.h"

namespace engine {

DESCRIBE_COMPONENT(Mask, Component, showsGraphic_)

}  // namespace engine
