#pragma once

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
  /// A blank texture in the shape that it has now, which it shows from here on.
  Ref<RenderTexture> Open();
  /// Gives the texture back.
  void Close();

  Needed<Image> sniperScope, crosshair;

 private:
  void Destroyed() override { Close(); }

  Needed<RawImage> picture;
  /// Rows of pixels.
  int resolution = 720;
  Ref<RenderTexture> texture;
};

}  // namespace vexa
