#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Lets its object hover, and sway or turn about the vertical axis. Each has a phase of its own.
class FloatWobble : public Component {
  COMPONENT(FloatWobble)

 private:
  void Start() override;
  void Update() override;
  Vec3 NextAngles() const;

  float verticalAmplitude = 0.5f;
  float verticalFrequency = 1;
  /// Without it, the object turns steadily, by `rotationFrequency` degrees a second.
  bool sineRotation = true;
  float rotationAmplitude = 10;
  float rotationFrequency = 1;

  Vec3 posOffset, rotOffset;
  float randomOffset = 0;
};

}  // namespace vexa
