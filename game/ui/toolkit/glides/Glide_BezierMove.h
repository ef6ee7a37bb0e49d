#pragma once

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace vexa {

/// Flies its own object along a curve through the world, facing forward. The flight goes on while it is disabled.
class Glide_BezierMove : public Component {
  COMPONENT(Glide_BezierMove)

 public:
  float time = 0;
  Ease ease = Ease::Linear;

  Vec3 TweenStart() const { return _tweenStart; }
  void SetTweenStart(Vec3 start) { _tweenStart = start; }
  Vec3 TweenTarget() const { return _tweenTarget; }
  void SetTweenTarget(Vec3 target) { _tweenTarget = target; }

  /// An `optionalTime` other than 0 replaces `time`, also for later runs.
  void Run(Vec3 startControlPoint, Vec3 endControlPoint, float optionalTime = 0, Callback<> onTweenEnd = {});

 private:
  Vec3 _tweenStart{0}, _tweenTarget{0};
};

}  // namespace vexa
