#include "engine/ui/GraphicMesh.h"

namespace engine {
namespace {

using Polygon = std::vector<GraphicVertex>;

float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

/// The part of a convex polygon that lies within half a turn, clockwise, of the line from `center` at `angle`.
Polygon HalfOf(const Polygon& polygon, Vec2 center, float angle) {
  const Vec2 direction(std::sin(glm::radians(angle)), std::cos(glm::radians(angle)));
  const auto depthOf = [&](const GraphicVertex& vertex) { return Cross(Vec2(vertex.position) - center, direction); };
  Polygon kept;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const GraphicVertex& from = polygon[i];
    const GraphicVertex& to = polygon[(i + 1) % polygon.size()];
    if (depthOf(from) >= 0) kept.push_back(from);
    if (depthOf(from) * depthOf(to) >= 0) continue;
    const float share = depthOf(from) / (depthOf(from) - depthOf(to));
    GraphicVertex& cut = kept.emplace_back(from);
    cut.position = Lerp(from.position, to.position, share);
    cut.uv = Lerp(from.uv, to.uv, share);
  }
  return kept;
}

void AddPolygon(GraphicPart& part, const Polygon& polygon) {
  const auto first = static_cast<std::uint32_t>(part.vertices.size());
  part.vertices.insert(part.vertices.end(), polygon.begin(), polygon.end());
  for (std::uint32_t i = 2; i < polygon.size(); ++i)
    part.indices.insert(part.indices.end(), {first, first + i - 1, first + i});
}

}  // namespace

GraphicVertex* GraphicPart::AddQuad(Vec2 bottomLeft, Vec2 topRight, Vec2 uvBottomLeft, Vec2 uvTopRight, Pixel color) {
  const auto first = static_cast<std::uint32_t>(vertices.size());
  vertices.push_back({{bottomLeft, 0}, uvBottomLeft, color});
  vertices.push_back({{bottomLeft.x, topRight.y, 0}, {uvBottomLeft.x, uvTopRight.y}, color});
  vertices.push_back({{topRight, 0}, uvTopRight, color});
  vertices.push_back({{topRight.x, bottomLeft.y, 0}, {uvTopRight.x, uvBottomLeft.y}, color});
  indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
  return &vertices[first];
}

void GraphicPart::KeepSector(Vec2 center, float startAngle, float sweep) {
  const std::vector<GraphicVertex> corners = std::exchange(vertices, {});
  const std::vector<std::uint32_t> triangles = std::exchange(indices, {});
  snapsToPixels = false;
  for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
    const Polygon triangle = {corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]};
    // More than half a turn isn't convex, so it is cut as the first half and the rest.
    if (sweep > 180) AddPolygon(*this, HalfOf(triangle, center, startAngle));
    const Polygon half = HalfOf(triangle, center, sweep > 180 ? startAngle + 180 : startAngle);
    AddPolygon(*this, HalfOf(half, center, startAngle + sweep - 180));
  }
}

std::optional<Vec2> GraphicPart::UvAt(Vec2 point) const {
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    const GraphicVertex &a = vertices[indices[i]], &b = vertices[indices[i + 1]], &c = vertices[indices[i + 2]];
    const Vec2 toA = Vec2(a.position) - point, toB = Vec2(b.position) - point, toC = Vec2(c.position) - point;
    const Vec3 areas(Cross(toB, toC), Cross(toC, toA), Cross(toA, toB));
    const Vec3 weights = areas / (areas.x + areas.y + areas.z);
    if (weights.x >= 0 && weights.y >= 0 && weights.z >= 0)
      return a.uv * weights.x + b.uv * weights.y + c.uv * weights.z;
  }
  return std::nullopt;
}

}  // namespace engine
