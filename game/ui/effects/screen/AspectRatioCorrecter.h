#pragma once

#include <vector>

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/Engine.h"

namespace vexa {

/// Fits the camera on its object, its canvas and some objects to screens that aren't 16 : 9: when it wakes, and while
/// it is enabled whenever the screen is resized or the camera manager's event is raised.
class AspectRatioCorrecter : public Component {
  COMPONENT(AspectRatioCorrecter)

 public:
  void SetRatio(int width, int height);

 private:
  void Wake() override;
  void Enable() override;
  void Disable() override;
  void FitScreen();

  Optional<Canvas> canvasScalerForCam;
  /// Widens a field of view of 30, 40, 50 or 60 degrees on narrow screens.
  bool shouldAlterCamFov = false;
  bool ShouldResizeObj = false;
  std::vector<Optional<Object>> objToResize;
  float resizeFactor = 1;
  Needed<Camera> cam;

  float startFOV = 0;
  std::vector<Vec3> startScale;
};

}  // namespace vexa
