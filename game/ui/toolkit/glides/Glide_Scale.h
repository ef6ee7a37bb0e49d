#pragma once

#include "game/ui/toolkit/glides/Glide_Base.h"

namespace vexa {

/// Scales its own object.
class Glide_Scale : public Glide_Base {
  COMPONENT(Glide_Scale)

 public:
  Vec3 fromValue{0}, toValue{1};

 private:
  Tween Begin(float seconds) override;
};

}  // namespace vexa
