/*
 * Moves an actor through the air frame by frame along two straight slopes, with its navigation
 * agent off, and then reports the jump as done.
 */
#include "game/viewer/clips/routes/JumpElement.h"

#include "engine/core/Clock.h"
#include "engine/navigation/NavMeshAgent.h"
#include "game/viewer/clips/routes/RouteWalker.h"

namespace vexa {

DESCRIBE_COMPONENT(JumpElement, PathElement, _jumpStart, _jumpEnd, _arcHeight, _speed)

void JumpElement::HandleJump(Ref<RouteWalker> actor, Done callback) {
  StartTask(CoHandleJump(std::move(actor), std::move(callback)));
}

void JumpElement::SetJumpStartAndJumpEnd(Ref<Object> start, Ref<Object> end) {
  _jumpStart = std::move(start);
  _jumpEnd = std::move(end);
}

Task JumpElement::CoHandleJump(Ref<RouteWalker> actor, Done callback) {
  const Ref<NavMeshAgent> agent = actor->GetObject().Get<NavMeshAgent>();
  // A clip that is skipped in mid-air puts its actors away, and the jump must not fetch one back.
  const auto isOnStage = [&] { return actor && actor->GetObject().IsActiveInTree(); };
  agent->SetEnabled(false);
  // Measured along the straight line, not the arc: 20 units at speed 10 take 2 seconds.
  const float duration = glm::distance(TakeOff(), Landing()) / _speed;
  for (float time = 0; time < duration && isOnStage();) {
    time += Clock::DeltaTime();
    actor->GetObject().SetPosition(PointAt(Clamp01(time / duration)));
    co_await NextFrame();
  }
  if (isOnStage()) co_await NextFrame();
  if (!isOnStage()) co_return;
  // Must precede the callback, because PathTraveler goes on by itself only while its agent is
  // enabled.
  agent->SetEnabled(true);
  callback(this, GetObject().SiblingIndex());
}

Vec3 JumpElement::PointAt(float progress) const {
  const Vec3 start = TakeOff(), end = Landing();
  const float peak = std::max(start.y, end.y) + _arcHeight;
  Vec3 point = glm::mix(start, end, progress);
  // From height 0 to 2 with an arc of 1 the peak is 3, so a quarter of the way is at 1.5 and three
  // quarters at 2.5.
  point.y = progress <= 0.5f ? Lerp(start.y, peak, progress * 2) : Lerp(peak, end.y, progress * 2 - 1);
  return point;
}

}  // namespace vexa
