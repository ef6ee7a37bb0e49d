#include "engine/draw/LineRenderer.h"

#include "engine/draw/BillboardMesh.h"
#include "engine/draw/FrameSum.h"

namespace engine {

DESCRIBE_COMPONENT(LineRenderer, BillboardRenderer, points_, worldSpace_, width_, endWidth_, color_, endColor_)

void LineRenderer::SetWidth(float width, std::optional<float> endWidth) {
  width_ = width;
  endWidth_ = endWidth;
}

void LineRenderer::SetColor(Color color, std::optional<Color> endColor) {
  color_ = color;
  endColor_ = endColor;
}

void LineRenderer::SumUp(FrameSum& sum) {
  SumUpSlots(sum);
  sum.AddAll(points_);
  sum.Add(worldSpace_, width_, endWidth_.value_or(width_), color_, endColor_.value_or(color_),
          GetObject().LocalToWorld());
}

void LineRenderer::Build(BillboardMesh& mesh) const {
  std::vector<float> distances{0};
  for (int index = 1; index < PointCount(); ++index)
    distances.push_back(distances.back() + glm::distance(points_[index - 1], points_[index]));

  std::vector<BillboardMesh::RibbonPoint> ribbon;
  for (int index = 0; index < PointCount(); ++index) {
    const float share = InverseLerp(0, distances.back(), distances[index]);
    ribbon.push_back({.position = worldSpace_ ? points_[index] : GetObject().PointToWorld(points_[index]),
                      .width = Lerp(width_, endWidth_.value_or(width_), share) * UnitScale(),
                      .color = Lerp(color_, endColor_.value_or(color_), share),
                      .u = share});
  }
  mesh.AddRibbon(ribbon);
}

}  // namespace engine
