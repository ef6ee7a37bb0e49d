#pragma once

#include "game/viewer/clips/routes/PathElement.h"

namespace vexa {

class RouteWalker;

/// Carries an actor through the air, where there is no ground to walk on.
class JumpElement : public PathElement {
  COMPONENT(JumpElement)

 public:
  void HandleJump(Ref<RouteWalker> actor, Done callback);
  void SetJumpStartAndJumpEnd(Ref<Object> start, Ref<Object> end);
  Vec3 TakeOff() const { return _jumpStart->Position(); }
  Vec3 Landing() const { return _jumpEnd->Position(); }

 private:
  Task CoHandleJump(Ref<RouteWalker> actor, Done callback);
  Vec3 PointAt(float progress) const;

  Needed<Object> _jumpStart;
  Needed<Object> _jumpEnd;
  float _arcHeight = 1;
  float _speed = 10;
};

}  // namespace vexa
