#pragma once

#include <vector>

#include "engine/draw/PixelBox.h"

namespace engine {

class RenderTexture;

/// Smooths the edges of 3D in a finished picture, for the software renderer: that runs every branch of a shader for
/// every pixel, so plain code does this many times quicker. Of an opaque target it borrows the alpha: that is
/// 0 where 3D is drawn, and graphics in front raise it again, so that they stay as crisp as they are.
class EdgeFilter {
 public:
  /// Adds to where it works.
  void Include(PixelBox box);

  /// After the opaque 3D, while the target draws with depth.
  void MarkSolids(RenderTexture& target) const;
  /// After all else, when the target no longer draws with depth. Leaves it opaque again.
  void Apply(RenderTexture& target) const;
  /// In place of those two, for a target that shows only 3D and may be transparent.
  void ApplyToAll(RenderTexture& target) const;

 private:
  std::vector<PixelBox> boxes_;  ///< None overlaps another.
};

}  // namespace engine
