#pragma once

#include "engine/draw/DrawState.h"
#include "engine/draw/Renderer.h"

namespace engine {

class BillboardMesh;
class Sprite;

/// The base of particles and lines: unlit, see-through shapes that face the camera. Unless it is given a material, it
/// makes one from `sprite` and `blend` when it is first drawn.
class BillboardRenderer : public Renderer {
  COMPONENT(BillboardRenderer)

 public:
  bool PrepareFor(const View& view) override;
  void DrawSlot(const View& view, int slot, const Material& material) override;
  /// Only an empty one rests, unless a kind overrides it.
  void SumUp(FrameSum& sum) override;

 protected:
  virtual bool IsEmpty() const = 0;
  virtual void Build(BillboardMesh& mesh) const = 0;

  /// The sprite's height over its width.
  float Aspect() const;
  /// World units for one of the object's own: sizes are given in those, so on a canvas they are canvas units.
  float UnitScale() const;

 private:
  Optional<Sprite> sprite_;
  Blend blend_ = Blend::Alpha;
};

}  // namespace engine
