#pragma once

#include <span>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/CameraPass.h"
#include "engine/draw/EdgeFilter.h"
#include "engine/draw/Footprint.h"

namespace engine {

/// The 3D that a camera draws before its canvases, with the depth and the smoothing that go with it.
class Scenery {
 public:
  /// `slots` are all that the camera sees; those that a canvas draws are left to it. `smoothing` isn't `Automatic`.
  Scenery(std::span<const SlotDraw> slots, const View& view, RenderTexture& target, Camera::Smoothing smoothing);
  Scenery(const Scenery&) = delete;
  ~Scenery();

  /// Whether the graphics that follow it are tested against depth.
  bool UsesDepth() const { return usesDepth_; }
  /// Whether a graphic in `box` that comes no nearer than `nearest` can still be drawn before it, and looks the same
  /// then. That needs no depth, and so takes the software renderer's quick rasteriser.
  bool MayFollow(PixelBox box, float nearest) const;

  /// Only the first call draws.
  void Draw();
  /// After the canvases. `leavesDepth` keeps the target's depth for whoever draws next.
  void Finish(bool leavesDepth);

 private:
  void EndDepth();

  const std::span<const SlotDraw> slots_;
  const View& view_;
  RenderTexture& target_;
  const bool multisampled_;
  const bool usesDepth_;
  std::vector<Footprint> footprints_;
  EdgeFilter edges_;
  bool isDrawn_ = false;
  bool depthIsOpen_ = false;
};

}  // namespace engine
