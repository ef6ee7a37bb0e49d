#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Fills its parent, and shows what is in it larger where there is more room than it was laid out for. What is
/// anchored to its edges stays there, so a list shows larger rows and its bar stays at the side.
class Magnified : public Component {
  COMPONENT(Magnified)

 private:
  void Wake() override { Fit(); }
  void SizeChanged() override { Fit(); }
  void Fit();

  /// The parent's size on a screen of 1280 x 720. A side of 0 doesn't count.
  Vec2 designSize;
  /// Grows as soon as one side has room. Otherwise both need it.
  bool eitherSide = false;
  float mostScale = 10;
};

}  // namespace vexa
