#pragma once

#include <optional>

#include "engine/draw/Bitmap.h"
#include "game/Engine.h"

namespace vexa {

/// Has a stepped game draw as a window does, and draws each frame that would be left out all the same: the test fails
/// if the player would then have seen anything else.
class StillFrames : public Entity {
 public:
  StillFrames();

  int LeftOut() const { return leftOut; }

 private:
  void EndFrame();

  /// What was on the screen when the first of them was left out.
  std::optional<Bitmap> shown;
  int leftOut = 0;
};

}  // namespace vexa
