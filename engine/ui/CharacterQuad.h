#pragma once

#include <array>

#include "engine/core/Math.h"

namespace engine {

/// Where and in which colours a label draws one character. Corners run bottom left, top left, top right, bottom right.
struct CharacterQuad {
  bool visible = false;         ///< False for a space, a line end, or a letter merged into the one before it.
  std::array<Vec3, 4> corners;  ///< In the label's own space.
  std::array<Color, 4> colors;
};

}  // namespace engine
