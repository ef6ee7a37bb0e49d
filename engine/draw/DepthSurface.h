#pragma once

#include <memory>

#include "engine/draw/Bitmap.h"
#include "engine/draw/DeviceName.h"

namespace engine {

/// What a `RenderTexture` draws through while it needs depth. With several samples a pixel it has colours of its own
/// and nine times the texture's memory; so textures share a few surfaces, and none has one for longer than a frame.
class DepthSurface {
 public:
  /// A surface of the app's that belongs to `user` until it is given back, the frame ends or too many others are asked
  /// for. Its content is undefined.
  static std::shared_ptr<DepthSurface> Borrow(const void* user, PixelSize size, bool multisampled);

  DepthSurface(PixelSize size, bool multisampled);
  DepthSurface(const DepthSurface&) = delete;

  /// No longer once the GL context was lost.
  bool BelongsTo(const void* user) const { return user_ == user && framebuffer_; }
  void GiveBack() { user_ = nullptr; }
  bool IsMultisampled() const { return multisampled_; }

  /// Directs drawing into it. With one sample a pixel, the colours go straight into `texture`.
  void Bind(unsigned texture);
  /// Ends the drawing. With several samples a pixel, their average goes into `framebuffer`, which has the same size.
  /// Only the depth is kept, and that only while the surface isn't given back.
  void Finish(unsigned framebuffer);

 private:
  struct Pool;

  const PixelSize size_;
  const bool multisampled_;
  const void* user_ = nullptr;
  int idleFrames_ = 0;
  DeviceName framebuffer_{DeviceName::Kind::Framebuffer};
  DeviceName depth_{DeviceName::Kind::Renderbuffer};
  DeviceName samples_{DeviceName::Kind::Renderbuffer};
  /// Samples can be averaged only into their own format, which a texture's may not be.
  DeviceName averageFramebuffer_{DeviceName::Kind::Framebuffer};
  DeviceName averages_{DeviceName::Kind::Renderbuffer};
};

}  // namespace engine
