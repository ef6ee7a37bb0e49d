#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/Renderer.h"

namespace engine {

/// Draws a mesh where its object stands: each sub-mesh with the material of its slot. A slot past the last sub-mesh
/// draws the whole mesh once more, as an outline needs.
class MeshRenderer : public Renderer {
  COMPONENT(MeshRenderer)

 public:
  /// Shared with whoever else shows it.
  const Ref<Mesh>& GetMesh() const { return mesh_; }
  void SetMesh(Ref<Mesh> mesh) { mesh_ = std::move(mesh); }

  /// Around what it draws now, in the object's own space.
  virtual Bounds LocalBounds() { return mesh_ ? mesh_->GetBounds() : Bounds(); }

  bool PrepareFor(const View& view) override;
  PixelBox BoxIn(const View& view) override;
  void DrawSlot(const View& view, int slot, const Material& material) override;
  void SumUp(FrameSum& sum) override;

 protected:
  /// What is drawn in place of the mesh's own geometry.
  virtual const GeometryBuffers* PosedBuffers() { return nullptr; }
  /// Whether its object, or one above, is scaled to nothing along an axis.
  bool IsCollapsed() const;

 private:
  Ref<Mesh> mesh_;
};

}  // namespace engine
