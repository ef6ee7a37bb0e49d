/*
 * Puts an object at its local start position, then tweens it to the end.
 */
#include "game/ui/toolkit/glides/Glide_TransformMove.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_TransformMove, Glide_Base, objectToMove, startPos, endPos, useTransform, moveToTransform)

Tween Glide_TransformMove::Begin(float seconds) {
  objectToMove->SetLocalPosition(startPos);
  // Reading the target at each run picks up where it is now, and overwrites `endPos`.
  if (useTransform) endPos = moveToTransform->Position();
  return Tween::Move(objectToMove, endPos, seconds);
}

}  // namespace vexa
