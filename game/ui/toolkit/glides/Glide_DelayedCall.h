#pragma once

#include "game/ui/toolkit/glides/Glide_Base.h"

namespace vexa {

/// Calls back after a while, unless it is disabled first.
class Glide_DelayedCall : public Glide_Base {
  COMPONENT(Glide_DelayedCall)

 public:
  Callback<> DelayedCall;

 private:
  Tween Begin(float seconds) override;
};

}  // namespace vexa
