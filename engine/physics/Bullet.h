#pragma once

// For this folder's own source files: the library, and our values as its own.

#include <btBulletDynamicsCommon.h>

#include "engine/core/Math.h"

namespace engine {

inline btVector3 ToBullet(Vec3 vector) { return {vector.x, vector.y, vector.z}; }
inline btQuaternion ToBullet(Quat rotation) { return {rotation.x, rotation.y, rotation.z, rotation.w}; }
inline btTransform ToBullet(Vec3 position, Quat rotation) {
  return btTransform(ToBullet(rotation), ToBullet(position));
}

inline Vec3 FromBullet(const btVector3& vector) { return {vector.x(), vector.y(), vector.z()}; }
inline Quat FromBullet(const btQuaternion& rotation) {
  return {rotation.w(), rotation.x(), rotation.y(), rotation.z()};
}

}  // namespace engine
