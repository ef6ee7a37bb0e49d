#pragma once

#include "engine/draw/ImageEffect.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

/// Blends a texture over the whole picture of the camera on its object.
class CameraOverlayControls : public ImageEffect {
  COMPONENT(CameraOverlayControls)

 public:
  MEMBER_ENUM(OverlayBlendMode, Additive, ScreenBlend, Multiply, Overlay, AlphaBlend);

  /// Whether the effect can work. One that can't says so once and switches itself off.
  bool CheckResources();

  bool IsSupported() override { return CheckResources(); }
  void Apply(RenderTexture& source, RenderTexture& destination) override;

  OverlayBlendMode blendMode = OverlayBlendMode::Overlay;
  float intensity = 1;
  Optional<Texture> texture;
  /// "camera-overlay" is the game's own.
  Optional<Shader> overlayShader;

 private:
  Ref<Material> mat;
};

}  // namespace vexa
