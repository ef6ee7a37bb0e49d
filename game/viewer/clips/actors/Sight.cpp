#include "game/viewer/clips/actors/Sight.h"

#include "engine/physics/Physics.h"
#include "game/viewer/clips/actors/ClipLayers.h"

namespace vexa {
namespace {

constexpr float kChestBelowEye = 0.4f, kHalfChest = 0.18f;

bool IsClear(Vec3 from, Vec3 to) {
  return !Physics::Raycast({from, glm::normalize(to - from)}, LayerMask::Of({ClipLayers::kPicture}),
                           glm::distance(from, to));
}

bool SeesChest(Vec3 eye, Vec3 otherEye) {
  const Vec3 towards = otherEye - eye, chest = otherEye - Vec3(0, kChestBelowEye, 0);
  const Vec3 edge = glm::normalize(Vec3(towards.z, 0, -towards.x)) * kHalfChest;
  return IsClear(eye, chest - edge) && IsClear(eye, chest + edge);
}

}  // namespace

bool SeeEachOther(Vec3 eye, Vec3 otherEye) {
  return IsClear(eye, otherEye) && SeesChest(eye, otherEye) && SeesChest(otherEye, eye);
}

}  // namespace vexa
