/*
 * Describes the arrow to the engine, with its animator as a field.
 */
#include "game/tutorial/pointers/FFArrow.h"

namespace vexa {

DESCRIBE_COMPONENT(FFArrow, FreeFlowObject, animator)

}  // namespace vexa
