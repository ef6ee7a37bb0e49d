#include "game/youth/stats/UpgradeGrader.h"

#include "engine/core/Text.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/ui/Label.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(UpgradeGrader, Component, upgradeAmountTxt, progressBar, rollAcceptedParticleHolder,
                   rollAcceptedParticle)

void UpgradeGrader::Init(int upgrades, int mostUpgrades) {
  Tween::Cancel(tweenIDs);
  upgradeAmountTxt->GetObject().SetLocalScale(Vec3(1));
  upgradeAmount = upgrades;
  maxAmount = mostUpgrades;
  ShowCount();
  ShowBar();
}

void UpgradeGrader::RollAcceptedVisualSequence(int upgrades) {
  upgradeAmount = upgrades;
  if (upgrades >= 1 && upgrades <= std::ssize(progressBar->progressSteps)) {
    const Object& step = progressBar->progressSteps[upgrades - 1]->GetObject();
    rollAcceptedParticleHolder->SetAnchoredPosition(step.AnchoredPosition());
    rollAcceptedParticle->Play();
  }
  tweenIDs.push_back(Tween::Call(this, 0.5f, {this, &UpgradeGrader::ShowBar}));
  tweenIDs.push_back(Tween::Scale(upgradeAmountTxt, Vec3(1.1f), 0.5f).Then({this, &UpgradeGrader::ShowCount}));
  tweenIDs.push_back(Tween::Scale(upgradeAmountTxt, Vec3(1), 0.3f).After(0.5f).With(Ease::InSine));
}

void UpgradeGrader::ShowCount() {
  upgradeAmountTxt->SetText(Format("{0}: {1}/{2}", LocalizeHelper::Get("Game/Upgrades"), upgradeAmount, maxAmount));
}

void UpgradeGrader::ShowBar() { progressBar->Init(std::max(upgradeAmount, 0)); }

}  // namespace vexa
