#include "engine/ui/SoftEdges.h"

#include <limits>

namespace engine {
namespace {

/// A side that rises by less than this share of its length counts as upright.
constexpr float kLeastSlope = 0.0001f;

bool IsUpright(Vec2 side) {
  const Vec2 length = glm::abs(side);
  return std::min(length.x, length.y) <= std::max(length.x, length.y) * kLeastSlope;
}

/// How far, in pixels, a step along each of the object's axes moves what lies at `point`.
glm::mat2 PixelSteps(const Mat4& toClip, Vec2 point, PixelSize target) {
  const Vec4 clip = toClip * Vec4(point, 0, 1);
  const auto step = [&](Vec4 axis) {
    return (Vec2(axis) - Vec2(clip) / clip.w * axis.w) / clip.w * Vec2(target.width, target.height) / 2.f;
  };
  return {step(toClip[0]), step(toClip[1])};
}

Rect OutlineOf(const GraphicMesh& mesh) {
  Rect outline{Vec2(std::numeric_limits<float>::max()), Vec2(std::numeric_limits<float>::lowest())};
  for (const GraphicPart& part : mesh)
    for (const GraphicVertex& vertex : part.vertices)
      outline = {glm::min(outline.min, Vec2(vertex.position)), glm::max(outline.max, Vec2(vertex.position))};
  return outline;
}

void Widen(GraphicVertex& vertex, const Rect& outline, Vec2 margin) {
  const Vec2 old = vertex.position;
  const Vec2 moved = old + margin * (Vec2(glm::equal(old, outline.max)) - Vec2(glm::equal(old, outline.min)));
  vertex.position = {moved, vertex.position.z};
  vertex.parameters = {moved - outline.min, outline.max - moved};
}

}  // namespace

std::optional<GraphicMesh> WithSoftEdges(const GraphicMesh& mesh, const Mat4& toClip, PixelSize target) {
  const bool recedes = toClip[0].w != 0 || toClip[1].w != 0;
  if (!recedes && IsUpright(toClip[0]) && IsUpright(toClip[1])) return std::nullopt;
  if (std::ranges::any_of(mesh, [](const GraphicPart& part) { return bool(part.material); })) return std::nullopt;
  const Rect outline = OutlineOf(mesh);
  if (outline.IsEmpty()) return std::nullopt;

  const glm::mat2 steps = PixelSteps(toClip, outline.Center(), target);
  const Vec2 margin = 0.5f * Vec2(glm::length(steps[1]), glm::length(steps[0])) / std::abs(glm::determinant(steps));
  // Seen nearly edge-on, it would grow by more than its size.
  if (!(margin.x + margin.y < outline.Size().x + outline.Size().y)) return std::nullopt;

  GraphicMesh soft = mesh;
  for (GraphicPart& part : soft)
    for (GraphicVertex& vertex : part.vertices) Widen(vertex, outline, margin);
  return soft;
}

}  // namespace engine
