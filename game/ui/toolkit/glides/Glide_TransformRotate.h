#pragma once

#include "game/ui/toolkit/glides/Glide_Base.h"

namespace vexa {

/// Turns an object about the world's y axis, the shorter way, until it faces as another does.
class Glide_TransformRotate : public Glide_Base {
  COMPONENT(Glide_TransformRotate)

 public:
  Needed<Object> objectToRotate, rotateToTransform;
  /// The other's angles in the world at the latest run.
  Vec3 endRotation{0};

 private:
  Tween Begin(float seconds) override;
};

}  // namespace vexa
