#pragma once

#include "engine/draw/Texture.h"

namespace engine {

class Material;

/// A texture that cameras draw into. It starts transparent, keeps true alpha, and gets a depth buffer when 3D is
/// first drawn into it.
class RenderTexture : public Texture {
 public:
  RenderTexture(int width, int height);
  ~RenderTexture() override;

  /// A transparent texture from the app's pool. One that is never given back is freed like any other.
  static Ref<RenderTexture> Borrow(int width, int height);
  /// Hands a texture to the pool; the caller must not use it any more.
  static void GiveBack(Ref<RenderTexture> texture);

  /// Fills it with a colour and forgets the depth.
  void Clear(Color color = {0, 0, 0, 0});
  /// Replaces its content with `source`, stretched to fit; through `material`, whose shader includes "effect.glsl", if
  /// one is given.
  void CopyFrom(Texture& source, Material* material = nullptr);

  /// Enabled cameras that draw into it and haven't in this frame, as in a stepped app, draw first.
  Bitmap ReadPixels() override;

  /// Directs drawing into it, unclipped.
  void BeginDrawing(bool withDepth);
  /// Whether it was drawn into with depth since the depth was last forgotten.
  bool HoldsDepth() const { return holdsDepth_; }
  void ForgetDepth() { holdsDepth_ = false; }
  /// Copies it to the window's framebuffer, stretched to `windowSize`.
  void CopyToWindow(PixelSize windowSize);

 private:
  unsigned Upload(unsigned handle) override;
  void BindDepthFramebuffer();

  unsigned flatFramebuffer_ = 0;
  unsigned depthFramebuffer_ = 0;
  unsigned depthBuffer_ = 0;
  bool holdsDepth_ = false;
};

}  // namespace engine
