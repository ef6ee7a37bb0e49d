#pragma once

#include <algorithm>

namespace engine {

/// Whole pixels of a target, counted from its top left; `right` and `bottom` are the first that lie outside.
struct PixelBox {
  int left = 0;
  int top = 0;
  int right = 0;
  int bottom = 0;

  int Width() const { return right - left; }
  int Height() const { return bottom - top; }
  bool IsEmpty() const { return right <= left || bottom <= top; }
  bool Overlaps(const PixelBox& other) const { return !Within(other).IsEmpty(); }

  /// The part that lies in `other`.
  PixelBox Within(const PixelBox& other) const {
    return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
            std::min(bottom, other.bottom)};
  }

  /// The smallest box around both.
  PixelBox With(const PixelBox& other) const {
    return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right),
            std::max(bottom, other.bottom)};
  }

  PixelBox Grown(int margin) const { return {left - margin, top - margin, right + margin, bottom + margin}; }

  bool operator==(const PixelBox&) const = default;
};

}  // namespace engine
