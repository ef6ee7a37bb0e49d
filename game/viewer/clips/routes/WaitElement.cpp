/*
 * Pauses for a time drawn anew on each call between the two limits, then hands itself and its
 * sibling index to the callback.
 */
#include "game/viewer/clips/routes/WaitElement.h"

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(WaitElement, PathElement, minWaitSeconds, maxWaitSeconds)

void WaitElement::HandleWait(Done callback) { StartTask(CoHandleWait(std::move(callback))); }

Task WaitElement::CoHandleWait(Done callback) {
  co_await Seconds(Random::Shared().Range(minWaitSeconds, maxWaitSeconds));
  callback(this, GetObject().SiblingIndex());
}

}  // namespace vexa
