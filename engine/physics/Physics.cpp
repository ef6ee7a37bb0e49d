/*
 * Casts rays by testing the solids of the wanted layers one by one. `RaycastAll` gathers what
 * `Hit` finds and sorts it by distance; `Raycast` does the same work and keeps the front, so it
 * costs no less.
 */
#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/physics/PhysicsWorld.h"

namespace engine {
namespace {

std::optional<RayHit> Hit(Solid& solid, const Ray& ray, float reach) {
  btRigidBody& body = solid.Body();
  btVector3 center;
  float radius = 0;
  body.getCollisionShape()->getBoundingSphere(center, radius);

  // The library is the more exact the shorter the ray, so it gets only the stretch that passes the solid.
  const Vec3 toCenter = FromBullet(body.getWorldTransform() * center) - ray.origin;
  // How far along the ray it passes nearest to the centre, which holds only for a direction of
  // length one.
  const float closest = glm::dot(toCenter, ray.direction);
  // With radius 1 and the centre 10 ahead, the stretch runs from 8 to 12. For a solid well behind
  // the origin the end falls below the start, and it is skipped.
  const float start = std::max(0.f, closest - 2 * radius), end = std::min(reach, closest + 2 * radius);
  if (!(start < end) || glm::distance(toCenter, ray.direction * closest) > radius) return std::nullopt;

  const btTransform from = ToBullet(ray.PointAt(start), {1, 0, 0, 0}), to = ToBullet(ray.PointAt(end), {1, 0, 0, 0});
  btCollisionWorld::ClosestRayResultCallback result(from.getOrigin(), to.getOrigin());
  btCollisionWorld::rayTestSingle(from, to, &body, body.getCollisionShape(), body.getWorldTransform(), result);
  if (!result.hasHit()) return std::nullopt;
  // The fraction counts along the stretch, not the ray: 0.25 between 8 and 12 is a distance of 9.
  const float distance = Lerp(start, end, result.m_closestHitFraction);
  return RayHit{&solid.GetCollider(), ray.PointAt(distance), FromBullet(result.m_hitNormalWorld), distance};
}

}  // namespace

std::optional<RayHit> Physics::Raycast(const Ray& ray, LayerMask layers, float reach) {
  const std::vector<RayHit> hits = RaycastAll(ray, layers, reach);
  return hits.empty() ? std::nullopt : std::optional(hits.front());
}

std::vector<RayHit> Physics::RaycastAll(const Ray& ray, LayerMask layers, float reach) {
  std::vector<RayHit> hits;
  for (Solid* solid : PhysicsWorld::Current().SolidsOn(layers))
    if (const std::optional<RayHit> hit = Hit(*solid, ray, reach)) hits.push_back(*hit);
  // Hits at equal distance keep the order in which the world lists their solids.
  std::ranges::stable_sort(hits, {}, &RayHit::distance);
  return hits;
}

void Physics::UpdateTouches() { PhysicsWorld::Current().UpdateTouches(); }

}  // namespace engine
