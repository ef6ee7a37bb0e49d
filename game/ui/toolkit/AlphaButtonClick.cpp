/*
 * Describes AlphaButtonClick to the engine, with its members ImageReference and AlphaThreshold.
 */
#include "game/ui/toolkit/AlphaButtonClick.h"

namespace vexa {

DESCRIBE_COMPONENT(AlphaButtonClick, Component, ImageReference, AlphaThreshold)

}  // namespace vexa
