#include "engine/draw/View.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Object.h"
#include "engine/draw/Program.h"

namespace engine {
namespace {

/// How far behind a canvas, and through an orthographic lens also in front of it, things are still seen.
constexpr float kCanvasReach = 8192;
/// The share of the way to a canvas at which a perspective lens begins to see.
constexpr float kCanvasNearShare = 0.05f;

Vec2 SizeOf(PixelSize size) { return {size.width, size.height}; }

/// From the clip space of a viewport into that of its whole target.
Mat4 IntoTarget(const Rect& viewport, PixelSize size) {
  const Vec2 center = (viewport.Center() / SizeOf(size) * 2.f - 1.f) * Vec2(1, -1);
  return glm::scale(glm::translate(Mat4(1), Vec3(center, 0)), Vec3(viewport.Size() / SizeOf(size), 1));
}

Mat4 Projection(const Lens& lens, float aspect) {
  const float halfWidth = lens.halfHeight * aspect;
  const Mat4 upright =
      lens.orthographic
          ? glm::orthoLH_NO(-halfWidth, halfWidth, -lens.halfHeight, lens.halfHeight, lens.nearPlane, lens.farPlane)
          : glm::perspectiveLH_NO(glm::radians(lens.fieldOfView), aspect, lens.nearPlane, lens.farPlane);
  return glm::translate(glm::scale(Mat4(1), {1, -1, 1}), Vec3(-2.f * lens.shift, 0)) * upright;
}

}  // namespace

View::View(const Mat4& viewToWorld, const Lens& lens, PixelSize size)
    : View(viewToWorld, lens, size, {{}, SizeOf(size)}) {}

View::View(const Mat4& viewToWorld, const Lens& lens, PixelSize size, const Rect& viewport)
    : viewToWorld_(viewToWorld),
      worldToView_(glm::inverse(viewToWorld)),
      viewToClip_(IntoTarget(viewport, size) * Projection(lens, viewport.Size().x / viewport.Size().y)),
      worldToClip_(viewToClip_ * worldToView_),
      size_(size) {}

View View::Facing(const Object& rectangle, Lens lens, PixelSize size) {
  lens.halfHeight = rectangle.Height() / 2;
  const float distance =
      lens.orthographic ? kCanvasReach : lens.halfHeight / std::tan(glm::radians(lens.fieldOfView) / 2);
  lens.nearPlane = lens.orthographic ? 0 : distance * kCanvasNearShare;
  lens.farPlane = distance + kCanvasReach;
  return {glm::translate(rectangle.LocalToWorld(), Vec3(rectangle.LocalRect().Center(), -distance)), lens, size};
}

Vec3 View::WorldToScreen(Vec3 point) const {
  const Vec4 inView = worldToView_ * Vec4(point, 1);
  const Vec4 clip = viewToClip_ * inView;
  return {(Vec2(clip.x, -clip.y) / clip.w + 1.f) / 2.f * SizeOf(size_), inView.z};
}

Vec3 View::ScreenToWorld(Vec2 point, float distanceAhead) const {
  const Vec2 onTarget = (point / SizeOf(size_) * 2.f - 1.f) * Vec2(1, -1);
  const Vec4 onAxis = viewToClip_ * Vec4(0, 0, distanceAhead, 1);
  const Vec2 inView = (onTarget * onAxis.w - Vec2(onAxis)) / Vec2(viewToClip_[0].x, viewToClip_[1].y);
  return viewToWorld_ * Vec4(inView, distanceAhead, 1);
}

Ray View::ScreenToRay(Vec2 point) const {
  const Vec3 origin = ScreenToWorld(point, 0);
  return {origin, glm::normalize(ScreenToWorld(point, kCanvasReach) - origin)};
}

std::optional<Vec2> View::ScreenToLocal(Vec2 point, const Object& object) const {
  // The object's x and y alone span its plane, so a scale of 0 along z does no harm.
  const Mat4 toClip = worldToClip_ * object.LocalToWorld();
  const auto flat = [&](int column) { return Vec3(toClip[column].x, -toClip[column].y, toClip[column].w); };
  const Vec3 local = glm::inverse(glm::mat3(flat(0), flat(1), flat(3))) * Vec3(point / SizeOf(size_) * 2.f - 1.f, 1);
  const Vec2 onPlane = Vec2(local) / local.z;
  if (!(local.z > 0) || !std::isfinite(onPlane.x + onPlane.y)) return std::nullopt;
  return onPlane;
}

void View::SetUniforms(Program& program, const Mat4& objectToWorld) const {
  program.Set("objectToWorld", objectToWorld);
  program.Set("objectToView", worldToView_ * objectToWorld);
  program.Set("objectToClip", worldToClip_ * objectToWorld);
  program.Set("cameraPosition", Position());
}

}  // namespace engine
