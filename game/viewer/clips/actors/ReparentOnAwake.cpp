/*
 * Makes the component known with its two settings; the move itself is done by Start.
 */
#include "game/viewer/clips/actors/ReparentOnAwake.h"

namespace vexa {

DESCRIBE_COMPONENT(ReparentOnAwake, Component, _newParent, _keepWorldPosition)

}  // namespace vexa
