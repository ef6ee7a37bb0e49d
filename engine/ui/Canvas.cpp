#include "engine/ui/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/Roster.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Stage3D.h"

namespace engine {

DESCRIBE_COMPONENT(Canvas, Component, camera_, scaling_, referenceSize_, scaleFactor_, sortOrder_)

std::vector<Canvas*> Canvas::ShownBy(const Camera* camera) {
  std::vector<Canvas*> canvases;
  for (Canvas* canvas : Roster<Canvas>::Members())
    if (canvas->IsShown() && canvas->IsDrawnApart() && canvas->BelongsTo(camera)) canvases.push_back(canvas);
  std::ranges::stable_sort(canvases, {}, &Canvas::SortOrder);
  return canvases;
}

const Canvas* Canvas::FirstOf(const Camera* camera) {
  for (const Canvas* canvas : Roster<Canvas>::Members())
    if (!canvas->IsDestroyed() && canvas->IsActiveInTree() && canvas->BelongsTo(camera)) return &canvas->Root();
  return nullptr;
}

void Canvas::FitAll() {
  for (Canvas* canvas : std::vector(Roster<Canvas>::Members()))
    if (!canvas->IsDestroyed()) canvas->Fit();
}

Ref<Camera> Canvas::GetCamera() const { return Root().OwnCamera(); }

bool Canvas::BelongsTo(const Camera* camera) const {
  const Ref<Camera> own = GetCamera();
  return camera ? own == camera : !own.WasSet();
}

PixelSize Canvas::TargetSize() const {
  const Ref<Camera> camera = GetCamera();
  return camera ? camera->TargetSize() : Screen::Size();
}

float Canvas::ScaleFactor() const {
  const Canvas& root = Root();
  const auto [width, height] = root.TargetSize();
  const Vec2 toFit = Vec2(width, height) / root.referenceSize_;
  switch (root.scaling_) {
    case Scaling::Expand: return std::min(toFit.x, toFit.y);
    case Scaling::MatchWidth: return toFit.x;
    case Scaling::MatchHeight: return toFit.y;
    case Scaling::Fixed: break;
  }
  return root.scaleFactor_;
}

View Canvas::GetView() const {
  const Ref<Camera> camera = GetCamera();
  return View::Facing(Root().GetObject(), camera ? camera->GetLens() : Lens(), TargetSize());
}

View Canvas::ViewOf(const Object& object) const {
  const Stage3D* stage = object.ParentPointer() ? Stage3D::Of(*object.ParentPointer()) : nullptr;
  return stage && stage->GetObject().IsWithin(Root().GetObject()) ? stage->GetView() : GetView();
}

void Canvas::SetCamera(Ref<Camera> camera) {
  camera_ = std::move(camera);
  Fit();
}

void Canvas::SetScaling(Scaling scaling) {
  scaling_ = scaling;
  Fit();
}

void Canvas::SetScaleFactor(float pixelsPerUnit) {
  scaleFactor_ = pixelsPerUnit;
  SetScaling(Scaling::Fixed);
}

bool Canvas::IsShown() const {
  if (!IsActiveAndEnabled()) return false;
  const Canvas* outer = Outer();
  return !outer || outer->IsShown();
}

std::optional<Vec2> Canvas::ScreenToLocal(Vec2 screenPoint, const Object& object) const {
  return ViewOf(object).ScreenToLocal(screenPoint, object);
}

void Canvas::Wake() {
  Screen::Start();
  Pointer::Listen();
  Roster<Canvas>::Add(*this);
  Fit();
}

void Canvas::Destroyed() { Roster<Canvas>::Remove(*this); }

void Canvas::SumUp(FrameSum& sum) {
  sum.Add(OwnCamera().Get(), sortOrder_, ScaleFactor(), GetObject().LocalToWorld(), GetObject().LocalRect());
}

Ref<Camera> Canvas::OwnCamera() const { return camera_.WasSet() ? Ref<Camera>(camera_) : Get<Camera>(); }

const Canvas* Canvas::Outer() const {
  const Object* parent = GetObject().ParentPointer();
  return parent && !OwnCamera().WasSet() ? Of(*parent).Get() : nullptr;
}

const Canvas& Canvas::Root() const {
  const Canvas* outer = Outer();
  return outer ? outer->Root() : *this;
}

void Canvas::Fit() {
  if (Outer()) return;
  const auto [width, height] = TargetSize();
  Object& object = GetObject();
  // Anchors that stretch would let the parent resize it.
  const Vec2 anchor = (object.AnchorMin() + object.AnchorMax()) / 2.f;
  object.SetAnchors(anchor, anchor);
  object.SetSize(Vec2(width, height) / ScaleFactor());
}

}  // namespace engine
