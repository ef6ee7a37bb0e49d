/*
 * Reads both rotations when a run begins and tweens the object's angles from there, changing y
 * alone.
 */
#include "game/ui/toolkit/glides/Glide_TransformRotate.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_TransformRotate, Glide_Base, objectToRotate, rotateToTransform)

Tween Glide_TransformRotate::Begin(float seconds) {
  endRotation = ToEuler(rotateToTransform->Rotation());
  const Vec3 from = ToEuler(objectToRotate->Rotation());
  // Adding the difference to the start keeps the tween from going the long way where angles wrap.
  const Vec3 to = from + Vec3(0, DeltaAngle(from.y, endRotation.y), 0);
  return Tween::Value(objectToRotate, from, to, seconds,
                      [object = objectToRotate](Vec3 angles) { object->SetRotation(FromEuler(angles)); });
}

}  // namespace vexa
