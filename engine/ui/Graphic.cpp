#include "engine/ui/Graphic.h"

#include "engine/core/NewNumber.h"
#include "engine/draw/Camera.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/ui/CanvasNode.h"

namespace engine {
namespace {

/// Searches one canvas from what is drawn last to what is drawn first.
struct HitSearch {
  const Canvas& canvas;
  View view;
  Vec2 screenPoint;

  Graphic* Within(const Object& object) const {
    if (!object.IsActive()) return nullptr;
    const CanvasNode node(object, canvas);
    if (node.isLeftOut || (node.group && !node.group->BlocksInput())) return nullptr;
    if (node.rectMask && !IsInside(object)) return nullptr;
    if (node.mask && !IsOn(*node.graphic)) return nullptr;

    if (Graphic* hit = node.stage ? OnStage(*node.stage) : Below(object)) return hit;
    return node.graphic && node.graphic->TakesInput() && IsOn(*node.graphic) ? node.graphic : nullptr;
  }

  Graphic* Below(const Object& object) const {
    const std::vector<Object*>& children = object.ChildPointers();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
      if (Graphic* hit = Within(**child)) return hit;
    return nullptr;
  }

  Graphic* OnStage(const Stage3D& stage) const {
    const Object& object = stage.GetObject();
    if (!stage.IsShown() || !(object.LocalRect().IsEmpty() || IsInside(object))) return nullptr;
    return HitSearch{canvas, stage.GetView(), screenPoint}.Below(object);
  }

  bool IsInside(const Object& object) const {
    const std::optional<Vec2> point = view.ScreenToLocal(screenPoint, object);
    return point && object.LocalRect().Contains(*point);
  }

  bool IsOn(Graphic& graphic) const {
    const std::optional<Vec2> point = view.ScreenToLocal(screenPoint, graphic.GetObject());
    return point && graphic.Covers(*point);
  }
};

Graphic* HitThrough(const Camera* camera, Vec2 screenPoint) {
  const std::vector<Canvas*> canvases = Canvas::ShownBy(camera);
  for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
    const Object& root = (*canvas)->GetObject();
    if (CanvasGroup::LetsInputThrough(root)) continue;
    if (Graphic* hit = HitSearch{**canvas, (*canvas)->GetView(), screenPoint}.Within(root)) return hit;
  }
  return nullptr;
}

}  // namespace

DESCRIBE_COMPONENT(Graphic, Component, color_, tint_, material_, takesInput_)

Ref<Graphic> Graphic::HitAt(Vec2 screenPoint) {
  Graphic* hit = HitThrough(nullptr, screenPoint);
  const std::vector<Camera*> cameras = Camera::Enabled();
  for (auto camera = cameras.rbegin(); !hit && camera != cameras.rend(); ++camera)
    if ((*camera)->DrawsToScreen()) hit = HitThrough(*camera, screenPoint);
  return hit;
}

void Graphic::SetColor(Color color) {
  if (std::exchange(color_, color) != color) ColorChanged();
}

void Graphic::SetAlpha(float alpha) { SetColor(color_.WithAlpha(alpha)); }

Ref<Material> Graphic::OwnMaterial() {
  if (!material_.Shared()) SetMaterial(Make<Material>(Shader::Load("tinted")));
  return material_.Own();
}

bool Graphic::Covers(Vec2 localPoint) { return GetObject().LocalRect().Contains(localPoint); }

void Graphic::SumUp(FrameSum& sum) {
  // One that was never drawn is out of sight, and its mesh needn't be built to know that.
  if (meshNumber_ != 0)
    for (const GraphicPart& part : CurrentMesh()) {
      sum.AddTexture(part.texture);
      sum.AddMaterial(part.material);
    }
  sum.AddMaterial(SharedMaterial());
  sum.Add(meshNumber_, tint_, GetObject().LocalToWorld(), GetObject().LocalRect());
}

const GraphicMesh& Graphic::CurrentMesh() {
  const Rect rect = GetObject().LocalRect();
  if (meshIsCurrent_ && rect == meshRect_) return mesh_;
  const GraphicMesh last = std::exchange(mesh_, {});
  BuildMesh(mesh_);
  if (meshNumber_ == 0 || mesh_ != last) meshNumber_ = NewNumber();
  meshIsCurrent_ = true;
  meshRect_ = rect;
  return mesh_;
}

}  // namespace engine
