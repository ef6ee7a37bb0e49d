#pragma once

#include <limits>
#include <optional>
#include <vector>

#include "engine/draw/LayerMask.h"
#include "engine/draw/Ray.h"
#include "engine/physics/Collider.h"

namespace engine {

struct RayHit {
  Ref<Collider> collider;
  Vec3 point;
  /// Of the surface, towards where the ray came from.
  Vec3 normal;
  float distance = 0;
};

/// Rays see the colliders as they stand at the call, also what was moved or switched in the same frame. They don't hit
/// a box, ball or capsule in which they begin.
class Physics {
 public:
  static constexpr float kUnlimited = std::numeric_limits<float>::infinity();

  /// The nearest hit.
  static std::optional<RayHit> Raycast(const Ray& ray, LayerMask layers = LayerMask::All(), float reach = kUnlimited);
  /// One hit a collider, the nearest first.
  static std::vector<RayHit> RaycastAll(const Ray& ray, LayerMask layers = LayerMask::All(), float reach = kUnlimited);

  /// Tells the triggers at once what they touch where they stand now, rather than in the next fixed step.
  static void UpdateTouches();
};

}  // namespace engine
