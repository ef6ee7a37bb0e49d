#pragma once

#include <algorithm>
#include <cstdlib>

#include "engine/draw/Bitmap.h"

namespace engine {

/// How far any channel of any pixel differs, of 255; all of it where the sizes do.
inline int LargestDifference(const Bitmap& a, const Bitmap& b) {
  if (a.Size() != b.Size()) return 255;
  int largest = 0;
  for (std::size_t index = 0; index < a.Pixels().size(); ++index) {
    const Pixel &from = a.Pixels()[index], &to = b.Pixels()[index];
    largest = std::max({largest, std::abs(from.r - to.r), std::abs(from.g - to.g), std::abs(from.b - to.b)});
  }
  return largest;
}

}  // namespace engine
