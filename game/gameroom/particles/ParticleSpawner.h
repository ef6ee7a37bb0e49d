#pragma once

#include <optional>

#include "game/gameroom/particles/ParticlePool.h"

namespace vexa {

/// Fires bursts, and fans of trails that fly to a target. Places and distances are the canvas's, in pixels. What a call
/// leaves out is taken from the template.
class ParticleSpawner : public Component {
  COMPONENT(ParticleSpawner)

 public:
  using ParticleColor = ParticlePool::ParticleColor;

  void SpawnExplosionParticle(ParticleColor color, std::optional<Vec3> start = {});
  /// Each trail that arrives tells how many were fired, so that it can bring its share of a total. The maximum count is
  /// never reached, unless it is the minimum too.
  void SpawnTrailParticles(ParticleColor color, Vec3 target, std::optional<Vec3> start = {},
                           Callback<void(int)> onParticleReachedDestination = {}, std::optional<int> minCount = {},
                           std::optional<int> maxCount = {}, std::optional<float> minSeconds = {},
                           std::optional<float> maxSeconds = {});

 private:
  Ref<Object> Launch(ParticlePool::ParticleType type, ParticleColor color, Vec3 start);

  // In degrees.
  float baseRotationForSubsequentParticles = 45;
  float randomRotationAddedForSubsequentParticlesMin = 0, randomRotationAddedForSubsequentParticlesMax = 0;
  float randomInitialAngleMin = 0, randomInitialAngleMax = 0;

  float controlPointPositionMultiplier = 1;
  float randomControlPointAdditionalMultiplierMin = 0, randomControlPointAdditionalMultiplierMax = 0;
  float minTime = 0, maxTime = 0;
  int minNumberOfParticles = 0, maxNumberOfParticles = 0;
  Needed<Object> fromTransform;
  Needed<ParticlePool> pool;
};

}  // namespace vexa
