#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/MaterialSlot.h"

namespace engine {

class RenderTexture;

/// Reworks the picture after the camera on its object has drawn, with all that earlier cameras left in it. Several
/// work one after the other.
class ImageEffect : public Component, public Drawn {
  COMPONENT(ImageEffect)

 public:
  /// Its shader includes "effect.glsl".
  void SetMaterial(Ref<Material> material) { material_ = MaterialSlot(std::move(material)); }
  Ref<Material> OwnMaterial() { return material_.Own(); }

  /// Whether it can work on this device; one that can't is passed over.
  virtual bool IsSupported();
  /// Draws `source` into `destination` through the material, unless a subclass does more.
  virtual void Apply(RenderTexture& source, RenderTexture& destination);

  void SumUp(FrameSum& sum) override;

 private:
  MaterialSlot material_;
};

}  // namespace engine
