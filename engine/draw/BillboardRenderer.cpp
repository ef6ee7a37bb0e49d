/*
 * Draws the shapes that a derived class adds in Build(), anew for each view so that they face its
 * camera. PrepareFor() comes before drawing, as it makes the material if none is set; DrawSlot()
 * then empties the mesh, has it filled and draws it.
 */
#include "engine/draw/BillboardRenderer.h"

#include "engine/core/App.h"
#include "engine/draw/BillboardMesh.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/View.h"

namespace engine {

DESCRIBE_COMPONENT(BillboardRenderer, Renderer, sprite_, blend_)

bool BillboardRenderer::PrepareFor(const View&) {
  if (IsEmpty()) return false;
  if (SharedMaterial()) return true;

  const Ref<Material> material = Make<Material>(Shader::Load("particle"));
  material->SetRenderQueue(Material::kTransparentQueue);
  // Without depth writes, a shape doesn't hide see-through ones that are drawn later behind it.
  material->SetState({.blend = blend_, .writesDepth = false, .cull = Cull::None});
  if (sprite_) material->SetTexture("_MainTex", sprite_->GetTexture());
  SetMaterial(material);
  return true;
}

void BillboardRenderer::DrawSlot(const View& view, int, const Material& material) {
  Program* program = material.Use();
  if (!program) return;
  // The mesh is already in world space, so the object's matrix is the identity.
  view.SetUniforms(*program, Mat4(1));
  BillboardMesh& mesh = PerApp<BillboardMesh>();
  mesh.Begin(view.ViewToWorld());
  Build(mesh);
  mesh.Draw();
}

void BillboardRenderer::SumUp(FrameSum& sum) { IsEmpty() ? sum.Add(0) : sum.NeverRests(); }

float BillboardRenderer::Aspect() const { return sprite_ ? sprite_->Size().y / sprite_->Size().x : 1; }

// The second column is the object's own y axis in the world; its length is the scale along it.
float BillboardRenderer::UnitScale() const { return glm::length(Vec3(GetObject().LocalToWorld()[1])); }

}  // namespace engine
