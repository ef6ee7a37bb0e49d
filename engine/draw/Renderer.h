#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/MaterialSlot.h"
#include "engine/draw/PixelBox.h"

namespace engine {

class View;

/// The base of all that cameras draw in 3D. It is seen by the cameras that see its object's layer, and drawn once
/// for each slot that holds a material, in the order of the materials' queues. Below a canvas, its transparent slots
/// are drawn at its place among the graphics, and the others behind them all; a `Stage3D` gives all of it a place.
class Renderer : public Component, public Drawn {
  COMPONENT(Renderer)

 public:
  int MaterialCount() const { return static_cast<int>(materials_.size()); }
  /// The material in use, which others may share; none past the last slot.
  Ref<Material> SharedMaterial(int slot = 0) const;
  std::vector<Ref<Material>> SharedMaterials() const;
  /// A material that only this renderer uses, copied at the first call; none for an empty slot.
  Ref<Material> OwnMaterial(int slot = 0);
  /// Adds empty slots where needed. The material counts as shared.
  void SetMaterial(Ref<Material> material, int slot = 0);
  void SetMaterials(const std::vector<Ref<Material>>& materials);

  /// Asked once for each camera that would draw it, before any drawing: the place to skin, to sort and to cull.
  virtual bool PrepareFor(const View&) { return true; }
  /// Where it may draw, once it is prepared; anywhere, unless overridden.
  virtual PixelBox BoxIn(const View& view);
  /// Draws one slot into the target that is bound: `material.Use()`, `view.SetUniforms()`, then the triangles.
  virtual void DrawSlot(const View& view, int slot, const Material& material) = 0;
  /// A kind that doesn't override it is drawn in every frame.
  void SumUp(FrameSum& sum) override;

 protected:
  /// For those that do: the part that all kinds have in common.
  void SumUpSlots(FrameSum& sum) const;
  /// Overrides call these.
  void Enable() override;
  void Disable() override;

 private:
  std::vector<MaterialSlot> materials_;
};

}  // namespace engine
