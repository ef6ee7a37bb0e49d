/*
 * Uses a tween as a timer, so the base can cancel the call.
 */
#include "game/ui/toolkit/glides/Glide_DelayedCall.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_DelayedCall, Glide_Base)

Tween Glide_DelayedCall::Begin(float seconds) { return Tween::Call(this, seconds, DelayedCall); }

}  // namespace vexa
