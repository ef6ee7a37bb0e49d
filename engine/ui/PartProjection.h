#pragma once

#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/ui/BatchList.h"
#include "engine/ui/GraphicMesh.h"

namespace engine {

/// One part of a graphic as it falls on a target.
class PartProjection {
 public:
  /// The whole pixels whose centres lie in the upright box around a rectangle.
  static PixelBox BoxAround(const Rect& rect, const Mat4& toClip, PixelSize target);

  /// Forgets the last part. `pixelsPerUnit` is what an object that isn't scaled gets.
  void Project(const GraphicPart& part, const Mat4& toClip, PixelSize target, float pixelsPerUnit);

  /// Around every pixel that it may touch.
  PixelBox Bounds() const { return bounds_; }
  bool IsSnapped() const { return isSnapped_; }
  /// Whether it is a single upright rectangle that covers all of `box`.
  bool Fills(const PixelBox& box) const;
  /// Whether it reads nothing beyond its texture's edges.
  bool StaysInTexture() const;
  /// How many pixels of such a texture fall on one of the target, along the axis that is shrunk less.
  float Shrinkage(PixelSize texture) const;

  /// The finished vertices: `tint` multiplies the colours, or replaces them where `ignoresColor`.
  std::span<const BatchList::Vertex> Finish(Vec2 uvOffset, Vec2 uvScale, Pixel tint, bool ignoresColor);

 private:
  const GraphicPart* part_ = nullptr;
  std::vector<BatchList::Vertex> vertices_;
  std::vector<Vec2> pixels_;  ///< Where each vertex falls, from the target's top left.
  PixelBox bounds_;
  bool isSnapped_ = false;
};

}  // namespace engine
