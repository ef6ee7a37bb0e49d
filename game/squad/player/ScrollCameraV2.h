#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Camera;
class ScrollBar;
}  // namespace engine

namespace vexa {

/// Moves a camera up and down with a scroll bar.
class ScrollCameraV2 : public Component {
  COMPONENT(ScrollCameraV2)

 public:
  /// Does nothing without a bar or a camera.
  void Init();
  void onScroll(float value);

 private:
  /// The part of the bar that maps onto the camera's range.
  float minYValue = 0, maxYValue = 1;
  Optional<ScrollBar> scrollbar;
  Optional<Camera> camera;
  float minimumCameraY = 0, maximumCameraY = 0;
  /// How much further it sinks over the bar's whole length.
  float offset = 4000;
};

}  // namespace vexa
