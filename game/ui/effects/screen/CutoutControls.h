#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/ImageEffect.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

/// Lays a second camera's picture over that of the camera on its object, through a mask.
class CutoutControls : public ImageEffect {
  COMPONENT(CutoutControls)

 public:
  /// Whether the effect can work. One that can't says so once and switches itself off.
  bool CheckResources();

  bool IsSupported() override { return CheckResources(); }
  void Apply(RenderTexture& source, RenderTexture& destination) override;

  /// 1 shows none of the overlay and 0 all of it; between them it shows first where the mask is most opaque.
  float cutoutThreshold = 1;
  Optional<Texture> cutoutAlphaTexture;
  /// The width of the soft edge, in the mask's alpha.
  float blendAmount = 0.08f;
  /// "cutout" is the game's own.
  Optional<Shader> overlayShader;
  /// Its target is the overlay. With a lower depth than this camera, its picture is that of the same frame.
  Optional<Camera> renderCamera;

 private:
  Ref<Material> mat;
};

}  // namespace vexa
