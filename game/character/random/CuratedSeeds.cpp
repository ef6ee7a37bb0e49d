/*
 * Describes the component's two fields; it has no behaviour of its own.
 */
#include "game/character/random/CuratedSeeds.h"

namespace vexa {

DESCRIBE_COMPONENT(CuratedSeeds, Component, items, seeds)

}  // namespace vexa
