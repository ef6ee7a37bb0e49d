#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Pulses its object's scale for ever, beginning on the way down.
class Wobble : public Component {
  COMPONENT(Wobble)

 private:
  void Update() override;

  Vec3 downScale{1}, upScale{1};
  /// The seconds of one way.
  float wobbleEnd = 1;

  float t = 0;
  /// Whether it is on the way up.
  bool bounce = false;
};

}  // namespace vexa
