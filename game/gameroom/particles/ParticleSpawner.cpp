/*
 * Takes particles from the pool, places them and starts them, either as a single burst or as a fan
 * of trails that fly to a target along curves. One base direction is drawn for the whole fan, and
 * each trail turns further away from it. Values that the caller leaves out come from the
 * component's own fields.
 */
#include "game/gameroom/particles/ParticleSpawner.h"

#include "engine/core/Random.h"
#include "engine/draw/ParticleSystem.h"
#include "game/net/Extensions.h"
#include "game/ui/toolkit/glides/Glide_BezierMove.h"

namespace vexa {

DESCRIBE_COMPONENT(ParticleSpawner, Component, baseRotationForSubsequentParticles,
                   randomRotationAddedForSubsequentParticlesMin, randomRotationAddedForSubsequentParticlesMax,
                   randomInitialAngleMin, randomInitialAngleMax, randomControlPointAdditionalMultiplierMin,
                   randomControlPointAdditionalMultiplierMax, minTime, maxTime, controlPointPositionMultiplier,
                   fromTransform, minNumberOfParticles, maxNumberOfParticles, pool)

void ParticleSpawner::SpawnExplosionParticle(ParticleColor color, std::optional<Vec3> start) {
  Launch(ParticlePool::ParticleType::Explosion, color, start.value_or(fromTransform->Position()));
}

void ParticleSpawner::SpawnTrailParticles(ParticleColor color, Vec3 target, std::optional<Vec3> start,
                                          Callback<void(int)> onParticleReachedDestination, std::optional<int> minCount,
                                          std::optional<int> maxCount, std::optional<float> minSeconds,
                                          std::optional<float> maxSeconds) {
  Random& random = Random::Shared();
  const Vec3 from = start.value_or(fromTransform->Position());
  const int count = random.Range(minCount.value_or(minNumberOfParticles), maxCount.value_or(maxNumberOfParticles));
  // Points from the target back past the start, so the trails first swing outwards. If both lie on
  // the same spot there is no direction to normalize, and the right is taken instead.
  const Vec2 away = Vec2(from) == Vec2(target) ? Vec2(1, 0) : glm::normalize(Vec2(from - target));
  const Vec2 baseDirection = Extensions::Rotate(away, random.Range(randomInitialAngleMin, randomInitialAngleMax));

  for (int index = 0; index < count; ++index) {
    // The pool's hide timer runs from the launch, so trailDisableTime has to be longer than the
    // longest flight, or a trail vanishes on its way.
    const float seconds = random.Range(minSeconds.value_or(minTime), maxSeconds.value_or(maxTime));
    const float degrees =
        random.Range(randomRotationAddedForSubsequentParticlesMin, randomRotationAddedForSubsequentParticlesMax) +
        baseRotationForSubsequentParticles;
    const float distance =
        random.Range(randomControlPointAdditionalMultiplierMin, randomControlPointAdditionalMultiplierMax) +
        controlPointPositionMultiplier;
    // The angle grows with the index: at 45 degrees and no random part the trails turn by 0, 45
    // and 90. The random part is multiplied as well, so 10 extra degrees become 20 for the third
    // trail, while the first never turns.
    const Vec2 swing = Extensions::Rotate(baseDirection, degrees * index) * distance;

    const auto flight = Launch(ParticlePool::ParticleType::Trail, color, from)->Get<Glide_BezierMove>();
    flight->SetTweenStart(from);
    flight->SetTweenTarget(target);
    // Both control points are shifted by the same swing, which bends the whole path to one side.
    // From (100, 0) to (0, 0) with an unturned swing of 50 they are (150, 0) and (50, 0).
    flight->Run(Vec3(Vec2(from) + swing, 0), Vec3(Vec2(target) + swing, 0), seconds,
                [onParticleReachedDestination, count] { onParticleReachedDestination(count); });
  }
}

Ref<Object> ParticleSpawner::Launch(ParticlePool::ParticleType type, ParticleColor color, Vec3 start) {
  const Ref<Object> object = pool->GetPooledObject(type, color);
  // Moved before the effect plays, since a reused object was left at the origin when the pool hid
  // it.
  object->SetPosition(start);
  object->GetBelow<ParticleSystem>()->Play();
  return object;
}

}  // namespace vexa
