#include "game/ui/toolkit/buttons/AlphaButtonClick.h"

namespace vexa {

DESCRIBE_COMPONENT(AlphaButtonClick, Component, ImageReference, AlphaThreshold)

}  // namespace vexa
