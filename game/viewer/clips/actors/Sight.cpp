/*
 * Decides sight by casting rays against a single layer at a time. SeeEachOther needs up to five of
 * them: eye to eye, then from each eye to both sides of the other's chest, and it stops at the
 * first that is blocked.
 */
#include "game/viewer/clips/actors/Sight.h"

#include "engine/physics/Physics.h"
#include "game/viewer/clips/actors/ClipLayers.h"

namespace vexa {
namespace {

constexpr float kChestBelowEye = 0.4f, kHalfChest = 0.18f;

bool Shows(Vec3 eye, Vec3 point) { return IsClear(eye, point, ClipLayers::kPicture); }

bool SeesChest(Vec3 eye, Vec3 otherEye) {
  const Vec3 towards = otherEye - eye, chest = otherEye - Vec3(0, kChestBelowEye, 0);
  // A level vector square to the line of sight. Looking from (0, 1.6, 0) to (0, 1.6, 10) it is
  // (0.18, 0, 0), so the rays end at height 1.2 and 0.18 to either side.
  const Vec3 edge = glm::normalize(Vec3(towards.z, 0, -towards.x)) * kHalfChest;
  return Shows(eye, chest - edge) && Shows(eye, chest + edge);
}

}  // namespace

bool IsClear(Vec3 from, Vec3 to, int layer) {
  const float distance = glm::distance(from, to);
  // Points that nearly coincide count as clear, as the division would give no usable direction.
  // The ray ends at the target, so things behind it don't block.
  return distance < 0.001f || !Physics::Raycast({from, (to - from) / distance}, LayerMask::Of({layer}), distance);
}

bool SeeEachOther(Vec3 eye, Vec3 otherEye) {
  return Shows(eye, otherEye) && SeesChest(eye, otherEye) && SeesChest(otherEye, eye);
}

}  // namespace vexa
