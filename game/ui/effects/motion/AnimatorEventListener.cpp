/*
 * Lists the method by name, so that a clip's event can call it.
 */
#include "game/ui/effects/motion/AnimatorEventListener.h"

namespace vexa {

DESCRIBE_COMPONENT(AnimatorEventListener, Component, CallbackFromAnimator)

}  // namespace vexa
