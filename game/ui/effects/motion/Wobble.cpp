/*
 * Counts time up to wobbleEnd, then turns round and starts again from 0, blending the two scales
 * by the share passed.
 */
#include "game/ui/effects/motion/Wobble.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(Wobble, Component, downScale, upScale, wobbleEnd)

void Wobble::Update() {
  t += Clock::DeltaTime();
  if (t > wobbleEnd) {
    bounce = !bounce;
    t = 0;
  }
  const float share = t / wobbleEnd;
  GetObject().SetLocalScale(bounce ? Lerp(downScale, upScale, share) : Lerp(upScale, downScale, share));
}

}  // namespace vexa
