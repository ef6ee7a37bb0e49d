/*
 * Describes the properties and the action that the derived tweens have in common.
 */
#include "game/ui/toolkit/glides/Glide_Runnable.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_Runnable, Component, time, ease, Run)

}  // namespace vexa
