#pragma once

#include <optional>

#include "engine/core/Math.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Ray.h"

namespace engine {

class Object;
class Program;

/// How a camera bends the world onto its target.
struct Lens {
  bool orthographic = true;
  float fieldOfView = 60;  ///< Vertical, in degrees.
  float halfHeight = 5;    ///< Of what an orthographic lens sees.
  float nearPlane = 0.1f;
  float farPlane = 1000;
  Vec2 shift;  ///< Moves what is seen by shares of the picture's size, without turning.
};

/// What a camera sees at one moment. Screen points are pixels of its target from the lower left.
class View {
 public:
  View(const Mat4& viewToWorld, const Lens& lens, PixelSize size);
  /// The lens fills `viewport`, a rectangle of screen points, and not the whole target.
  View(const Mat4& viewToWorld, const Lens& lens, PixelSize size, const Rect& viewport);
  /// The view, through a lens of this kind and angle, that the object's rectangle fills exactly.
  static View Facing(const Object& rectangle, Lens lens, PixelSize size);

  PixelSize Size() const { return size_; }
  Vec3 Position() const { return viewToWorld_[3]; }
  /// The view's space has x right, y up and z ahead.
  const Mat4& ViewToWorld() const { return viewToWorld_; }
  const Mat4& WorldToView() const { return worldToView_; }
  /// Clip space has y down, since targets keep their top row first.
  const Mat4& WorldToClip() const { return worldToClip_; }

  /// z is the distance ahead of the camera.
  Vec3 WorldToScreen(Vec3 point) const;
  Vec3 ScreenToWorld(Vec2 point, float distanceAhead) const;
  Ray ScreenToRay(Vec2 point) const;
  /// The point in the object's own coordinates where the ray meets its plane; none when it is seen edge-on.
  std::optional<Vec2> ScreenToLocal(Vec2 point, const Object& object) const;

  /// Sets the uniforms `objectToWorld`, `objectToView`, `objectToClip` and `cameraPosition` of the program in use.
  void SetUniforms(Program& program, const Mat4& objectToWorld) const;

 private:
  Mat4 viewToWorld_;
  Mat4 worldToView_;
  Mat4 viewToClip_;
  Mat4 worldToClip_;
  PixelSize size_;
};

}  // namespace engine
