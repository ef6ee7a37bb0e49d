#pragma once

#include <memory>

#include "engine/draw/Bitmap.h"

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
  ~DepthSurface();

  bool BelongsTo(const void* user) const { return user_ == user; }
  void GiveBack() { user_ = nullptr; }
  bool IsMultisampled() const { return multisampled_; }

  /// Directs drawing into it. With one sample a pixel, the colours go straight into `texture`.
  void Bind(unsigned texture);
  /// Writes the average of each pixel's samples into a framebuffer of its size.
  void ResolveInto(unsigned framebuffer);

 private:
  struct Pool;

  const PixelSize size_;
  const bool multisampled_;
  const void* user_ = nullptr;
  int idleFrames_ = 0;
  unsigned framebuffer_ = 0;
  unsigned depth_ = 0;
  unsigned samples_ = 0;
  /// Samples can be averaged only into their own format, which a texture's may not be.
  unsigned averageFramebuffer_ = 0;
  unsigned averages_ = 0;
};

}  // namespace engine
