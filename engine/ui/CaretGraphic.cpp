#include "engine/ui/CaretGraphic.h"

namespace engine {

DESCRIBE_COMPONENT(CaretGraphic, Graphic)

void CaretGraphic::SetBoxes(std::vector<Rect> boxes) {
  if (boxes == boxes_) return;
  boxes_ = std::move(boxes);
  InvalidateMesh();
}

void CaretGraphic::BuildMesh(GraphicMesh& mesh) {
  if (boxes_.empty()) return;
  const Vec2 origin = GetObject().LocalRect().min;
  GraphicPart& part = mesh.emplace_back();
  for (const Rect& box : boxes_) part.AddQuad(origin + box.min, origin + box.max, {}, {}, ToPixel(GetColor()));
}

}  // namespace engine
