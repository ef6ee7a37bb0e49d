#include "game/ui/framework/loading/Loading_Slide.h"

namespace vexa {

DESCRIBE_COMPONENT(Loading_Slide, Slide)

}  // namespace vexa
