#pragma once

#include <vector>

#include "engine/draw/PixelBox.h"

namespace engine {

class RenderTexture;

/// Smooths the edges of 3D in a picture, for the software renderer: that runs every branch of a shader for every pixel,
/// so plain code does this many times quicker. Graphics that are to stay crisp are drawn afterwards.
class EdgeFilter {
 public:
  /// Adds to where it works.
  void Include(PixelBox box);

  /// When the target no longer draws with depth.
  void Apply(RenderTexture& target) const;

 private:
  std::vector<PixelBox> boxes_;  ///< None overlaps another.
};

}  // namespace engine
