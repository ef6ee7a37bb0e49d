/*
 * Lists CallbackFromAnimator by name in the component's description.
 */
#include "game/ui/effects/AnimatorEventListener.h"

namespace vexa {

DESCRIBE_COMPONENT(AnimatorEventListener, Component, CallbackFromAnimator)

}  // namespace vexa
