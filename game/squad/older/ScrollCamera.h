#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Camera;
class Renderer;
class ScrollBar;
}  // namespace engine

namespace vexa {

/// Moves a camera with a scroll bar, in one of three ways, and may fade a mesh with it.
class ScrollCamera : public Component {
  COMPONENT(ScrollCamera)

 public:
  void onScroll(float value);
  /// From `minP` to `maxP` in the world.
  void onScrollLegacy(float value);
  void onScrollLensShift(float value);
  void FadeEffect(float value);

 private:
  void Enable() override;
  void FixedUpdate() override;

  Optional<ScrollBar> scrollbar;
  Optional<Camera> camera;
  Vec2 minP{0}, maxP{0};
  Optional<Renderer> fadeMesh;
  Color tint;
  Vec2 FadeArea_Start_End{0, 1};
  /// With both set, the camera stays.
  bool useLegacy = false, useLensShift = false;
  float multiplier = 1;
  float minimumCameraY = 0, maximumCameraY = 0;
};

}  // namespace vexa
