#pragma once

#include <memory>

#include "engine/core/FunctionRef.h"
#include "engine/draw/Texture.h"

namespace engine {

class DepthSurface;
class Material;

/// A texture that cameras draw into. It starts transparent and keeps true alpha. What was drawn is lost with the GL
/// context: for a picture that is drawn once and then kept, call `PngFile::Pack`.
class RenderTexture : public Texture {
 public:
  RenderTexture(int width, int height);
  ~RenderTexture() override;

  /// A transparent texture from the app's pool. One that is never given back is freed like any other.
  static Ref<RenderTexture> Borrow(int width, int height);
  /// Hands a texture to the pool; the caller must not use it any more.
  static void GiveBack(Ref<RenderTexture> texture);
  /// Empties the pool.
  static void ReleaseSpares();

  /// Fills it with a colour and forgets the depth.
  void Clear(Color color = {0, 0, 0, 0});
  /// Fills a box with a colour, and leaves the depth alone.
  void Fill(PixelBox box, Color color);
  /// Replaces its content with `source`, stretched to fit; through `material`, whose shader includes "effect.glsl", if
  /// one is given.
  void CopyFrom(Texture& source, Material* material = nullptr);

  /// Enabled cameras that draw into it and haven't in this frame, as in a stepped app, draw first.
  Bitmap ReadPixels() override;

  /// Directs drawing into it, unclipped.
  void BeginDrawing();
  /// What is drawn between these two has depth, which goes on from the last such drawing unless that was forgotten.
  /// So does its number of samples. Meanwhile the texture can't be read.
  void BeginDepth(bool multisampled);
  void EndDepth();
  bool DrawsWithDepth() const { return depthInUse_ != nullptr; }
  /// Whether it was drawn into with depth since that was last forgotten, as it is when the frame ends.
  bool HoldsDepth() const { return HeldDepth() != nullptr; }
  /// Best before `EndDepth`: a GPU then never stores it.
  void ForgetDepth();
  /// Replaces a part of it by a picture of the same size that `change` makes from it. Both are as the device keeps
  /// them: premultiplied, and perhaps with red and blue swapped.
  void Rework(PixelBox box, FunctionRef<Bitmap(const Bitmap&)> change);
  /// Copies it to the window's framebuffer, stretched to `windowSize`.
  void CopyToWindow(PixelSize windowSize);

 private:
  unsigned Upload(unsigned handle) override;
  std::shared_ptr<DepthSurface> HeldDepth() const;
  /// Draws `source` over all of what `BeginDrawing` directs to.
  void DrawOver(Texture& source, Material* material);

  DeviceName framebuffer_{DeviceName::Kind::Framebuffer};
  /// Its one colour, for as long as nothing was drawn since it was cleared.
  std::optional<Color> plainColor_ = Color::Clear();
  std::weak_ptr<DepthSurface> depth_;
  /// None outside `BeginDepth` and `EndDepth`: a depth buffer slows the software renderer down even while unused.
  std::shared_ptr<DepthSurface> depthInUse_;
};

}  // namespace engine
