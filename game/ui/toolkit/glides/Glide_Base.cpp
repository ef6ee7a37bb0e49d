/*
 * Starts the derived component's tween, eases it and keeps its id for `Disable` to cancel.
 */
#include "game/ui/toolkit/glides/Glide_Base.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_Base, Glide_Runnable, useCurve, optionalCurve)

void Glide_Base::Run(float optionalTime) {
  // Without this the list would grow with every run.
  std::erase_if(tweenIDs, std::not_fn(Tween::IsRunning));
  const Tween tween = Begin(optionalTime);
  tweenIDs.push_back(useCurve ? tween.With(optionalCurve) : tween.With(ease));
}

}  // namespace vexa
