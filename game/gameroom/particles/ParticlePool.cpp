/*
 * Hands out particle objects by type and colour, and reuses those that are hidden before it makes
 * new ones. An object's active state is the sole mark of whether it is in use. Each one handed out
 * gets a timer that hides it again, which returns it to the pool without the caller's help. Both
 * types keep a list of their own, which grows on demand and is emptied when the pool is disabled.
 */
#include "game/gameroom/particles/ParticlePool.h"

#include <stdexcept>

#include "game/ui/toolkit/glides/Glide_DelayedCall.h"

namespace vexa {

DESCRIBE_COMPONENT(ParticlePool, Component, trainingRewardTrailStandard, trainingRewardTrailGreen,
                   trainingRewardTrailPurple, trainingRewardExplosionStandard, trainingRewardExplosionGreen,
                   trainingRewardExplosionPurple, explosionDisableTime, trailDisableTime, numberOfReadyExplosions,
                   numberOfReadyTrails)

void ParticlePool::Wake() {
  // Hidden at once, as an active object would count as in use.
  for (int made = 0; made < numberOfReadyExplosions.totalReady; ++made)
    Spawn(ParticleType::Explosion, ParticleColor::White)->SetActive(false);
  for (int made = 0; made < numberOfReadyTrails.totalReady; ++made)
    Spawn(ParticleType::Trail, ParticleColor::White)->SetActive(false);
}

void ParticlePool::Disable() {
  for (std::vector<Spawned>* list : {&spawnedTrails, &spawnedExplosions}) {
    for (const Spawned& spawned : *list)
      if (spawned.object) spawned.object->Destroy();
    // The objects made in advance go too, so a later request starts from an empty list and spawns
    // anew.
    list->clear();
  }
}

Ref<Object> ParticlePool::GetPooledObject(ParticleType type, ParticleColor color) {
  const Ref<Object> object = ShowOrSpawn(type, color);
  const Ref<Glide_DelayedCall> timer = object->Get<Glide_DelayedCall>();
  // Set again at each handout. The template must carry this timer component, or its objects could
  // not return to the pool.
  timer->DelayedCall = [object] {
    object->SetPosition(Vec3(0));
    object->SetActive(false);
  };
  timer->Run(type == ParticleType::Trail ? trailDisableTime : explosionDisableTime);
  return object;
}

std::vector<ParticlePool::Spawned>& ParticlePool::SpawnedOf(ParticleType type) {
  if (type == ParticleType::Trail) return spawnedTrails;
  if (type == ParticleType::Explosion) return spawnedExplosions;
  throw std::out_of_range("type");
}

Ref<Object> ParticlePool::Spawn(ParticleType type, ParticleColor color) {
  const auto inColor = [color](const Ref<Template>& white, const Ref<Template>& green, const Ref<Template>& purple) {
    // Any colour other than purple or green takes the white template.
    return color == ParticleColor::Purple ? purple : color == ParticleColor::Green ? green : white;
  };
  const Ref<Template> source =
      type == ParticleType::Trail
          ? inColor(trainingRewardTrailStandard, trainingRewardTrailGreen, trainingRewardTrailPurple)
          : inColor(trainingRewardExplosionStandard, trainingRewardExplosionGreen, trainingRewardExplosionPurple);
  // The reference is returned by value, so it stays valid when the list grows and moves its
  // entries.
  return SpawnedOf(type).emplace_back(source->Instantiate(&GetObject()), color).object;
}

Ref<Object> ParticlePool::ShowOrSpawn(ParticleType type, ParticleColor color) {
  for (const Spawned& spawned : SpawnedOf(type)) {
    // The colour must match exactly: a free white trail doesn't serve a request for green. If one
    // green trail is still flying, a second is spawned, and both can be reused later.
    if (spawned.color != color || spawned.object->IsActive()) continue;
    spawned.object->SetActive(true);
    return spawned.object;
  }
  return Spawn(type, color);
}

}  // namespace vexa
