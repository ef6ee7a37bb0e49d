#pragma once

#include "game/ui/framework/input/Nym29ScrollRect.h"

namespace vexa {

/// The pages' scroll view: it takes the app's wheel sensitivity, and stops at once instead of drifting slowly.
class ScrollRectExtended : public Nym29ScrollRect {
  COMPONENT(ScrollRectExtended)

 public:
  /// Units a second, vertically.
  static constexpr float LOWER_VELOCITY_LIMIT = 75;

 protected:
  void Start() override;
  void Update() override;
};

}  // namespace vexa
