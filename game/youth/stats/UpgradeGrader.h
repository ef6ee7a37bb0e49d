#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class Label;
class ParticleSystem;
}  // namespace engine

namespace vexa {

class StarSteppedProgressBar;

/// How many of the youth's spins have been accepted, as a count and as a bar.
class UpgradeGrader : public Component {
  COMPONENT(UpgradeGrader)

 public:
  void Init(int upgrades, int mostUpgrades);
  void RollAcceptedVisualSequence(int upgrades);

 private:
  void Disable() override { Tween::Cancel(tweenIDs); }

  void ShowCount();
  void ShowBar();

  Needed<Label> upgradeAmountTxt;
  Needed<StarSteppedProgressBar> progressBar;
  /// Anchored as the bar's steps are.
  Needed<Object> rollAcceptedParticleHolder;
  Needed<ParticleSystem> rollAcceptedParticle;

  int upgradeAmount = 0, maxAmount = 0;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
