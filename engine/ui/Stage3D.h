#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/PixelBox.h"
#include "engine/draw/View.h"

namespace engine {

class Camera;

/// Makes all that stands below its object a world of its own. No camera outside sees into it, and its cameras see
/// nothing outside.
///
/// On a canvas that world is drawn as one picture, at the object's place among the graphics: cut to the object's
/// rectangle unless that has no size, masked and faded like an image. It is seen through `camera`, which fills the
/// rectangle; without one it is seen as the canvas is, whatever its layers. Graphics below it stand in its depth.
class Stage3D : public Component, public Drawn {
  COMPONENT(Stage3D)

 public:
  /// The nearest stage on or above an object, or null.
  static const Stage3D* Of(const Object& object) { return object.GetInParents<Stage3D>().Get(); }

  const Ref<Camera>& GetCamera() const { return camera_; }
  /// One that stands below the stage.
  void SetCamera(Ref<Camera> camera);

  bool IsOnCanvas() const;
  /// Not while it is disabled, nor while a camera that it was given is off or gone.
  bool IsShown() const;

  /// What its camera clears to; transparent without one.
  Color Ground() const;

  // These are for a stage on a canvas, and count in the pixels of its target.
  View GetView() const;
  View ViewThrough(const Camera& camera) const;
  PixelBox Box() const;

  void SumUp(FrameSum& sum) override;

 private:
  View OuterView() const;
  Rect Viewport() const;

  Optional<Camera> camera_;
  /// Width over height. In a narrower rectangle the camera opens up, so that all of that width is still seen.
  float fitAspect_ = 0;
};

}  // namespace engine
