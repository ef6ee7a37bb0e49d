#pragma once

#include "game/gameroom/TrainingAndStreamingData.h"
#include "game/gameroom/particles/ParticlePool.h"

namespace vexa {

class ParticleSpawner;
class TrainAndStreamRewardElement;
class TrainingSummationBar;

/// Carries a training's gains into the bar: every trail that arrives brings its share.
class TrainingTrails : public Component {
  COMPONENT(TrainingTrails)

 public:
  /// The academy isn't in the room, so its gains come summed up, from the edge of the screen.
  void SpawnAcademyParticles(const std::vector<TrainingAndStreamingData>& results);
  /// Plays off the panel that shows this result. Each row that fades sends its trails.
  void SpawnMainTeamParticles(TrainAndStreamRewardElement& panel, const TrainingAndStreamingData& result, float delay);

 private:
  using ParticleColor = ParticlePool::ParticleColor;
  /// Gets the number of trails that fly together.
  using Arrival = Callback<void(int)>;
  using Counter = void (TrainingSummationBar::*)(float);

  Ref<ParticleSpawner> DrawAcademySpawner() const;
  Arrival ShareOf(float amount, Counter add);
  Arrival CardIn(int slot, int rarity);
  Callback<void(Vec3)> BurstTowards(Vec3 target, ParticleColor color, Arrival arrival, std::optional<int> count = {});
  Callback<void(Vec3)> BurstOfReward(const RewardDAO& reward);

  Needed<TrainingSummationBar> trainingSumBar;
  std::vector<Needed<ParticleSpawner>> academyParticleSpawners;
  Needed<ParticleSpawner> mainTeamParticleSpawner;
};

}  // namespace vexa
