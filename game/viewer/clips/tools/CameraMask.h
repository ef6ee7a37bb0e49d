#pragma once

#include "engine/draw/ImageEffect.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

/// Lays a band over the top and the bottom quarter of the picture of the camera on its object.
class CameraMask : public ImageEffect {
  COMPONENT(CameraMask)

 public:
  bool IsSupported() override { return mat && Clear_Alpha->Compiled(); }
  void Apply(RenderTexture& source, RenderTexture& destination) override;

  float alpha = 0.5f;
  /// How bright `bgMat` shows in the bands; at 0 they are black.
  float intensity = 0;
  Optional<Texture> bgMat;
  /// "camera-mask" is the game's own.
  Needed<Shader> Clear_Alpha;

 private:
  void Start() override;

  Ref<Material> mat;
};

}  // namespace vexa
