#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/Engine.h"

namespace vexa {

/// Keeps the trails and bursts of a training's results for reuse. What it hands out hides itself after a while, and is
/// then free again.
class ParticlePool : public Component {
  COMPONENT(ParticlePool)

 public:
  MEMBER_ENUM(ParticleType, Explosion, Trail);
  MEMBER_ENUM(ParticleColor, White, Green, Purple);

  /// How many are made in advance. They are all white, so only the total counts.
  struct ParticleAmount {
    int totalReady = 0, whiteReady = 0, greenReady = 0, purpleReady = 0;
  };

  /// An active object, for the caller to place. Throws for an unknown type.
  Ref<Object> GetPooledObject(ParticleType type, ParticleColor color);

 private:
  struct Spawned {
    Ref<Object> object;
    ParticleColor color;
  };

  void Wake() override;
  void Disable() override;

  std::vector<Spawned>& SpawnedOf(ParticleType type);
  Ref<Object> Spawn(ParticleType type, ParticleColor color);
  Ref<Object> ShowOrSpawn(ParticleType type, ParticleColor color);

  Needed<Template> trainingRewardTrailStandard, trainingRewardTrailGreen, trainingRewardTrailPurple;
  Needed<Template> trainingRewardExplosionStandard, trainingRewardExplosionGreen, trainingRewardExplosionPurple;
  float explosionDisableTime = 0, trailDisableTime = 0;
  ParticleAmount numberOfReadyExplosions, numberOfReadyTrails;

  std::vector<Spawned> spawnedTrails, spawnedExplosions;
};
DESCRIBE(ParticlePool::ParticleAmount, totalReady, whiteReady, greenReady, purpleReady)

}  // namespace vexa
