#include "engine/draw/MeshRenderer.h"

#include <glm/gtc/matrix_inverse.hpp>

#include "engine/draw/Device.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/Material.h"
#include "engine/draw/Program.h"
#include "engine/draw/View.h"

namespace engine {
namespace {

/// Whether all corners lie beyond one and the same side of what is seen.
bool IsOutOfSight(const Bounds& bounds, const Mat4& objectToClip) {
  glm::bvec3 allBelow(true), allAbove(true);
  for (int corner = 0; corner < 8; ++corner) {
    const Vec4 clip = objectToClip * Vec4(bounds.Corner(corner), 1);
    allBelow = allBelow && glm::lessThan(Vec3(clip), Vec3(-clip.w));
    allAbove = allAbove && glm::greaterThan(Vec3(clip), Vec3(clip.w));
  }
  return glm::any(allBelow) || glm::any(allAbove);
}

/// A mirror turns every triangle the other way round.
DrawState Mirrored(DrawState state) {
  if (state.cull != Cull::None) state.cull = state.cull == Cull::Back ? Cull::Front : Cull::Back;
  return state;
}

}  // namespace

DESCRIBE_COMPONENT(MeshRenderer, Renderer, mesh_)

bool MeshRenderer::IsCollapsed() const {
  return !std::isnormal(glm::determinant(glm::mat3(GetObject().LocalToWorld())));
}

bool MeshRenderer::PrepareFor(const View& view) {
  return mesh_ && !IsCollapsed() && !IsOutOfSight(LocalBounds(), view.WorldToClip() * GetObject().LocalToWorld());
}

PixelBox MeshRenderer::BoxIn(const View& view) {
  const Bounds bounds = LocalBounds();
  const Mat4 objectToClip = view.WorldToClip() * GetObject().LocalToWorld();
  std::array<Vec3, 8> corners;
  for (int corner = 0; corner < 8; ++corner) {
    const Vec4 clip = objectToClip * Vec4(bounds.Corner(corner), 1);
    if (!(clip.w > 0)) return Renderer::BoxIn(view);
    corners[corner] = glm::clamp(Vec3(clip) / clip.w, -1.f, 1.f);
  }
  const Bounds seen = Bounds::Around(corners);
  const Vec2 half = Vec2(view.Size().width, view.Size().height) / 2.f;
  const glm::ivec4 box(glm::floor((Vec2(seen.min) + 1.f) * half), glm::ceil((Vec2(seen.max) + 1.f) * half));
  return {box.x, box.y, box.z, box.w};
}

void MeshRenderer::SumUp(FrameSum& sum) {
  SumUpSlots(sum);
  sum.Add(GetObject().LocalToWorld(), mesh_ ? mesh_->ContentNumber() : 0);
}

void MeshRenderer::DrawSlot(const View& view, int slot, const Material& material) {
  Program* program = material.Use(mesh_->Data().geometry.tangents.empty() ? "" : "TANGENTS");
  if (!program) return;
  const glm::mat3 objectToView(view.WorldToView() * GetObject().LocalToWorld());
  const bool isMirrored = glm::determinant(objectToView) < 0;
  if (isMirrored) Device::Get().Apply(Mirrored(material.State()));

  view.SetUniforms(*program, GetObject().LocalToWorld());
  program->Set("normalToView", Mat4(glm::inverseTranspose(objectToView)));
  program->Set("handedness", isMirrored ? -1.f : 1.f);
  mesh_->Draw(slot, PosedBuffers());
}

}  // namespace engine
