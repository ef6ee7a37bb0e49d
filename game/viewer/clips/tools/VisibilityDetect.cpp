/*
 * Casts a ray from each probe point towards the target and gives up at the first one that scenery
 * stops. Without points the answer is true.
 */
#include "game/viewer/clips/tools/VisibilityDetect.h"

#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "game/viewer/clips/actors/Actor.h"
#include "game/viewer/clips/actors/ClipLayers.h"

namespace vexa {

DESCRIBE_COMPONENT(VisibilityDetect, Component, target, raycastPoints)

namespace {

constexpr float kAimHeight = 0.85f, kCloseBy = 0.5f;

}  // namespace

bool VisibilityDetect::CanSeePovActor() const {
  for (const Ref<Object>& point : raycastPoints) {
    const Vec3 from = point->Position();
    // Spreads the rays sideways: a point at local x 0.4 aims 0.2 along the world's x from the
    // target.
    const Vec3 aim = target->Position() + Vec3(point->LocalPosition().x / 2, kAimHeight, 0);
    const std::optional<RayHit> hit = Physics::Raycast({from, glm::normalize(aim - from)},
                                                       LayerMask::Of({ClipLayers::kScenery, ClipLayers::kActors}));
    if (!hit || hit->collider->Get<Actor>()) continue;
    // Names the scenery that a point stands almost against.
    if (glm::distance(from, hit->point) < kCloseBy) Log::Info(hit->collider->GetObject().Name());
    return false;
  }
  Log::Info("saw actor");
  return true;
}

}  // namespace vexa
