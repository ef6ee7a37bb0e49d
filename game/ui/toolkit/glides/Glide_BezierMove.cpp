/*
 * Sends the object along a Bezier path whose ends are stored beforehand and whose control points
 * come with each run. An end that was never set is the origin.
 */
#include "game/ui/toolkit/glides/Glide_BezierMove.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_BezierMove, Component, time, ease)

void Glide_BezierMove::Run(Vec3 startControlPoint, Vec3 endControlPoint, float optionalTime, Callback<> onTweenEnd) {
  if (optionalTime != 0) time = optionalTime;
  const std::array bezierPath{_tweenStart, startControlPoint, endControlPoint, _tweenTarget};
  Tween::AlongBezier(this, bezierPath, time, Tween::Facing::Forward).With(ease).Then(std::move(onTweenEnd));
}

}  // namespace vexa
