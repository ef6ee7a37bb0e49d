#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class RawImage;
class RenderTexture;
}  // namespace engine

namespace vexa {

/// Shows what the viewpoint sees, under his scope and crosshair.
class ClipVideo : public Component {
  COMPONENT(ClipVideo)

 public:
  /// Hands the cameras a texture in its own shape: now, and another one whenever that changes.
  void Open(Callback<void(const Ref<RenderTexture>&)> cameras);
  /// Gives the texture back.
  void Close();

  Needed<Image> sniperScope, crosshair;

 private:
  void SizeChanged() override;
  void Destroyed() override { Close(); }

  void TakeShape();

  Needed<RawImage> picture;
  /// Rows of pixels.
  int resolution = 720;
  Ref<RenderTexture> texture;
  Callback<void(const Ref<RenderTexture>&)> useTexture;
};

}  // namespace vexa
