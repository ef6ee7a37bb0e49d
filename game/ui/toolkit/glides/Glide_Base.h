#pragma once

#include <vector>

#include "game/ui/toolkit/glides/Glide_Runnable.h"

namespace vexa {

/// The base of the tween components whose tweens end when they are disabled.
class Glide_Base : public Glide_Runnable {
  COMPONENT(Glide_Base)

 public:
  /// Eases by `optionalCurve` in place of `ease`.
  bool useCurve = false;
  Curve optionalCurve;

  void Run() override { Run(time); }
  void Run(float optionalTime);

 protected:
  /// Starts the component's tween; easing it is left to the caller.
  virtual Tween Begin(float seconds) = 0;
  void Disable() override { Tween::Cancel(tweenIDs); }

 private:
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
