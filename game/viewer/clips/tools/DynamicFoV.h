#pragma once

#include "engine/draw/Camera.h"
#include "engine/motion/Curve.h"
#include "game/Engine.h"

namespace vexa {

/// Narrows its camera's vertical angle as the app's screen gets wider.
class DynamicFoV : public Component {
  COMPONENT(DynamicFoV)

  void Start() override;
  void Update() override;

  Needed<Camera> camera;
  float maxFOV = 108.2934f, minFOV = 38.11576f;
  /// From a screen half as wide as high, at 0, to one twice as wide, at 1.
  Curve curve{{{0, 0, 1, 1}, {1, 1, 1, 1}}};

  Ref<Canvas> mainCanvas;
  float ratio = 0;
};

}  // namespace vexa
