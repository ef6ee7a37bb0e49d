/*
 * Splits the gains of a training among flying trails and adds them to the summation bar as the
 * trails land. The academy's results are summed first and sent at once from randomly drawn
 * spawners, whereas a main team player's gains leave from his panel, row by row, as each fades.
 * Both ways build a callback for the arrival that adds a share or places a card. The bar must have
 * been set up for live filling beforehand, since its counters and its next free slot are used from
 * here.
 */
#include "game/gameroom/training/TrainingTrails.h"

#include "engine/core/Random.h"
#include "game/gameroom/particles/ParticleSpawner.h"
#include "game/gameroom/training/TrainAndStreamRewardElement.h"
#include "game/gameroom/training/TrainingSummationBar.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainingTrails, Component, trainingSumBar, academyParticleSpawners, mainTeamParticleSpawner)

namespace {

using enum ParticlePool::ParticleColor;
using Bar = TrainingSummationBar;
using RewardType = RewardUtility::RewardType;

struct Gains {
  float skillUps = 0, cash = 0, views = 0, subs = 0;
  std::vector<int> cardRarities;
};

// Views and subs count only for streams, skill gains and rewards for both kinds of result. Cash is
// added up, but cards are kept one by one, because each needs a slot and a trail of its own.
Gains SumOf(const std::vector<TrainingAndStreamingData>& results) {
  Gains sum;
  for (const TrainingAndStreamingData& result : results) {
    sum.skillUps += result.skillUp0Amount() + result.skillUp1Amount();
    if (result.type() == "streaming") {
      sum.views += result.viewsUp();
      sum.subs += result.subsUp();
    }
    for (const RewardDAO& reward : result.rewards) {
      if (reward.type() == RewardType::Cash) sum.cash += reward.amount();
      if (reward.type() == RewardType::TacticCard) sum.cardRarities.push_back(reward.rarity());
    }
  }
  return sum;
}

}  // namespace

void TrainingTrails::SpawnAcademyParticles(const std::vector<TrainingAndStreamingData>& results) {
  const Gains gains = SumOf(results);
  // Each kind of gain draws its own spawner, and a gain that isn't positive sends no trails.
  const auto send = [this](float amount, ParticleColor color, Vec3 target, Counter add) {
    const Ref<ParticleSpawner> spawner = DrawAcademySpawner();
    if (amount > 0) spawner->SpawnTrailParticles(color, target, {}, ShareOf(amount, add));
  };
  send(gains.skillUps, White, trainingSumBar->totalSkillUpPosition(), &Bar::AddToTotalSkillUps);
  send(gains.cash, Green, trainingSumBar->totalCashTextPosition(), &Bar::AddToTotalCash);
  send(gains.views, Purple, trainingSumBar->subsAndViewsTextPosition(), &Bar::AddToTotalViews);
  send(gains.subs, Purple, trainingSumBar->subsAndViewsTextPosition(), &Bar::AddToTotalSubs);
  for (const int rarity : gains.cardRarities) {
    int slot = 0;
    const Vec3 target = trainingSumBar->GetTacticsCardNextPosition(slot);
    // Just one trail, since every arrival places the card's icon: two trails would place it twice.
    DrawAcademySpawner()->SpawnTrailParticles(White, target, {}, CardIn(slot, rarity), 1, 1);
  }
}

void TrainingTrails::SpawnMainTeamParticles(TrainAndStreamRewardElement& panel, const TrainingAndStreamingData& result,
                                            float delay) {
  const Gains gains = SumOf({result});
  const Arrival views = ShareOf(gains.views, &Bar::AddToTotalViews), subs = ShareOf(gains.subs, &Bar::AddToTotalSubs);
  const auto skillUp = [this](float amount) {
    return BurstTowards(trainingSumBar->totalSkillUpPosition(), White, ShareOf(amount, &Bar::AddToTotalSkillUps));
  };
  // One burst serves both counters, as the panel has one row for them. Each trail that lands
  // brings a share of the subs and a share of the views.
  const auto stream = BurstTowards(trainingSumBar->subsAndViewsTextPosition(), Purple, [=](int trails) {
    subs(trails);
    views(trails);
  });
  // Only the first reward gets a burst, which is also the only one that the panel shows.
  panel.ShowRewardSequence(delay, stream, skillUp(result.skillUp0Amount()), skillUp(result.skillUp1Amount()),
                           result.rewards.empty() ? Callback<void(Vec3)>() : BurstOfReward(result.rewards.front()));
}

Callback<void(Vec3)> TrainingTrails::BurstOfReward(const RewardDAO& reward) {
  if (reward.type() == RewardType::Cash)
    return BurstTowards(trainingSumBar->totalCashTextPosition(), Green, ShareOf(reward.amount(), &Bar::AddToTotalCash));
  // The bar has no counter for anything else.
  if (reward.type() != RewardType::TacticCard) return BurstTowards(Vec3(0), Green, {});
  int slot = 0;
  // The slot is taken as soon as the sequence is set up, not when the reward fades, so players
  // whose sequences overlap don't aim at the same one.
  const Vec3 target = trainingSumBar->GetTacticsCardNextPosition(slot);
  return BurstTowards(target, White, CardIn(slot, reward.rarity()), 1);
}

Callback<void(Vec3)> TrainingTrails::BurstTowards(Vec3 target, ParticleColor color, Arrival arrival,
                                                  std::optional<int> count) {
  // The target is fixed now, but the start is known only when the panel reports where the fading
  // row stands.
  return {this, [=, this](Vec3 start) {
            mainTeamParticleSpawner->SpawnExplosionParticle(color, start);
            mainTeamParticleSpawner->SpawnTrailParticles(color, target, start, arrival, count, count);
          }};
}

Ref<ParticleSpawner> TrainingTrails::DrawAcademySpawner() const {
  // There must be at least one spawner, as nothing here handles an empty list.
  return academyParticleSpawners[Random::Shared().Range(0, static_cast<int>(academyParticleSpawners.size()))];
}

TrainingTrails::Arrival TrainingTrails::ShareOf(float amount, Counter add) {
  if (amount == 0) return {};
  // Of 10 cash on 4 trails each adds 2.5, so the counter reaches the full amount only when the
  // last has landed. The counter is a pointer to one of the bar's adding methods, which lets this
  // one function serve all four.
  return {this, [=, this](int trails) { (*trainingSumBar.*add)(amount / trails); }};
}

TrainingTrails::Arrival TrainingTrails::CardIn(int slot, int rarity) {
  // A card can't be shared out, so the number of trails is ignored.
  return {this, [=, this](int) { trainingSumBar->SpawnCardIconAt(rarity, slot); }};
}

}  // namespace vexa
