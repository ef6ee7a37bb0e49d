#pragma once

#include "game/ui/toolkit/glides/Glide_Base.h"

namespace vexa {

/// Moves an object from a place within its parent to a place in the world.
class Glide_TransformMove : public Glide_Base {
  COMPONENT(Glide_TransformMove)

 public:
  Needed<Object> objectToMove;
  Vec3 startPos{0}, endPos{0};
  /// Each run first sets `endPos` to where `moveToTransform` is then.
  bool useTransform = false;
  Optional<Object> moveToTransform;

 private:
  Tween Begin(float seconds) override;
};

}  // namespace vexa
