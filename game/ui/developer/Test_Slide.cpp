/*
 * Describes the slide with no members beyond those of its base.
 */
#include "game/ui/developer/Test_Slide.h"

namespace vexa {

DESCRIBE_COMPONENT(Test_Slide, Slide)

}  // namespace vexa
