#include "engine/ui/Stage3D.h"

#include "engine/draw/Camera.h"
#include "engine/draw/FrameSum.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

Lens Widened(Lens lens, float factor) {
  lens.halfHeight *= factor;
  lens.fieldOfView = 2 * glm::degrees(std::atan(std::tan(glm::radians(lens.fieldOfView) / 2) * factor));
  return lens;
}

}  // namespace

DESCRIBE_COMPONENT(Stage3D, Component, camera_, fitAspect_)

void Stage3D::SetCamera(Ref<Camera> camera) { camera_ = std::move(camera); }

bool Stage3D::IsOnCanvas() const { return bool(Canvas::Of(GetObject())); }

bool Stage3D::IsShown() const {
  return IsActiveAndEnabled() && (!camera_.WasSet() || (camera_ && camera_->IsActiveAndEnabled()));
}

Color Stage3D::Ground() const {
  return camera_ && camera_->GetClear() == Camera::Clear::Color ? camera_->ClearColor() : Color::Clear();
}

View Stage3D::GetView() const { return camera_ ? ViewThrough(*camera_) : OuterView(); }

View Stage3D::ViewThrough(const Camera& camera) const {
  const Rect viewport = Viewport();
  const float aspect = viewport.Size().x / viewport.Size().y;
  const Lens lens = Widened(camera.GetLens(), std::max(fitAspect_ / aspect, 1.f));
  return {camera.Placement(), lens, OuterView().Size(), viewport};
}

PixelBox Stage3D::Box() const {
  constexpr float kFarOff = 1 << 20;
  const Rect viewport = Viewport();
  const glm::ivec4 box = glm::round(glm::clamp(Vec4(viewport.min, viewport.max), -kFarOff, kFarOff));
  const int height = OuterView().Size().height;
  return {box.x, height - box.w, box.z, height - box.y};
}

void Stage3D::SumUp(FrameSum& sum) {
  sum.Add(camera_.Get(), fitAspect_, GetObject().LocalToWorld(), GetObject().LocalRect());
}

View Stage3D::OuterView() const { return Canvas::Of(GetObject())->ViewOf(GetObject()); }

Rect Stage3D::Viewport() const {
  const View view = OuterView();
  const Rect rect = GetObject().LocalRect();
  if (rect.IsEmpty()) return {{}, Vec2(view.Size().width, view.Size().height)};

  const auto onTarget = [&](Vec2 corner) { return Vec2(view.WorldToScreen(GetObject().PointToWorld({corner, 0}))); };
  Rect around{onTarget(rect.min), onTarget(rect.min)};
  for (const Vec2& corner : {rect.max, Vec2(rect.min.x, rect.max.y), Vec2(rect.max.x, rect.min.y)})
    around = {glm::min(around.min, onTarget(corner)), glm::max(around.max, onTarget(corner))};
  return around;
}

}  // namespace engine
