#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/MaterialSlot.h"
#include "engine/ui/GraphicMesh.h"

namespace engine {

/// The base of all that a canvas draws. A subclass fills a mesh, which is kept until it calls InvalidateMesh() or the
/// object's rectangle changes. Meshes are built only when they are drawn or asked for.
class Graphic : public Component, public Drawn {
  COMPONENT(Graphic)

 public:
  /// The topmost graphic that takes input at a screen point: by camera depth, then in reverse draw order. What a mask
  /// cuts off or a group lets through isn't hit; what is merely transparent is.
  static Ref<Graphic> HitAt(Vec2 screenPoint);

  Color GetColor() const { return color_; }
  void SetColor(Color color);
  void SetAlpha(float alpha);

  /// Multiplies the finished mesh when it is drawn. Controls show their state with it and leave the colour alone.
  Color Tint() const { return tint_; }
  void SetTint(Color tint) { tint_ = tint; }

  /// For the parts that name no material; none draws their texture times their colour.
  const Ref<Material>& SharedMaterial() const { return material_.Shared(); }
  void SetMaterial(Ref<Material> material) { material_ = MaterialSlot(std::move(material)); }
  /// A material that only this graphic uses, copied at the first call. Without a material to copy, it has the
  /// properties "_Color" and "_Alpha".
  Ref<Material> OwnMaterial();

  bool TakesInput() const { return takesInput_; }
  void SetTakesInput(bool takesInput) { takesInput_ = takesInput; }

  /// Whether a point in the object's own space lies on the graphic: inside its rectangle, unless a subclass knows
  /// better.
  virtual bool Covers(Vec2 localPoint);

  /// The mesh, built first if it is out of date.
  const GraphicMesh& CurrentMesh();

  void FieldsChanged() override { InvalidateMesh(); }
  void SumUp(FrameSum& sum) override;

 protected:
  /// Fills the empty `mesh`, colour included.
  virtual void BuildMesh(GraphicMesh& mesh) = 0;
  void InvalidateMesh() { meshIsCurrent_ = false; }
  /// Invalidates the mesh, unless a subclass has a cheaper way.
  virtual void ColorChanged() { InvalidateMesh(); }

 private:
  Color color_;
  Color tint_;
  MaterialSlot material_;
  bool takesInput_ = true;

  GraphicMesh mesh_;
  Rect meshRect_;
  bool meshIsCurrent_ = false;
  /// A new one whenever the mesh comes out different; 0 until it is first drawn.
  std::int64_t meshNumber_ = 0;
};

}  // namespace engine
