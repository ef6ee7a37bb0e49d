#include "game/ui/framework/Loading_Slide.h"

namespace vexa {

DESCRIBE_COMPONENT(Loading_Slide, Slide)

}  // namespace vexa
