#include "game/youth/stats/YouthPlayerStatsPanel.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/ParticleSystem.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/youth/YouthData.h"

namespace vexa {

DESCRIBE_COMPONENT(YouthPlayerStatsPanel, Component, statFieldAmountTexts, statFieldAmountAfterUpgradeTexts,
                   statValueUpgradedIndicationArrows, statValueUpgradedParticles, rollAcceptedParticles)

namespace {

constexpr float kSecondsBetweenSkills = 0.2f;
constexpr float kFadeSeconds = 0.2f;
constexpr int kTopSkill = 100;

/// Keeps a nonsensical value within what a whole number can hold.
int RoundedDown(double value) { return static_cast<int>(std::floor(std::clamp(value, -1e9, 1e9))); }

/// `skill` counts from 0. One that the server left out is 0.
int SkillOfYouth(int skill) {
  const std::map<std::string, float>& skills = DataManager::Instance().GetYouthData().skills;
  const auto found = skills.find(std::to_string(skill + 1));
  return found == skills.end() ? 0 : RoundedDown(found->second);
}

}  // namespace

void YouthPlayerStatsPanel::Init(const SlotSpin& currentSpin) {
  for (int skill = 0; skill < kSkills; ++skill) skills[skill] = SkillOfYouth(skill);
  skillsForRollAccepted = ReturnSkillsIncludingCurrentSpin(currentSpin);
  Settle();
}

void YouthPlayerStatsPanel::ClearBonusText() {
  skillsForRollAccepted = {};
  Settle();
}

void YouthPlayerStatsPanel::ZeroStatAmounts() {
  skills = {};
  Settle();
}

auto YouthPlayerStatsPanel::ReturnSkillsIncludingCurrentSpin(const SlotSpin& currentSpin) -> RaisedSkills {
  RaisedSkills raised;
  for (const SlotColumn& column : currentSpin) {
    const SlotRowData won = WonChip(column);
    if (won.IsEmpty()) continue;
    const int skill = won.skillType - 1;
    const int before = raised[skill].value_or(SkillOfYouth(skill));
    raised[skill] = std::min(kTopSkill, RoundedDown(static_cast<double>(before) + won.value));
  }
  return raised;
}

void YouthPlayerStatsPanel::SlotmachineRollDoneVisualSequence(const SlotSpin& currentSpin) {
  Settle();
  const RaisedSkills before = std::exchange(skillsForRollAccepted, ReturnSkillsIncludingCurrentSpin(currentSpin));
  float delay = 0;
  for (int skill = 0; skill < kSkills; ++skill) {
    const bool isRaised = skillsForRollAccepted[skill].has_value();
    if (!isRaised && !before[skill]) continue;
    delay += kSecondsBetweenSkills;
    Sparkle(skill, isRaised ? "YouthBonusStatGreen" : "ButtonRed", delay);
    if (!isRaised) {
      FadeOut(statValueUpgradedIndicationArrows[skill], delay + 0.1f);
      FadeOut(RaisedGroup(skill), delay + 0.2f);
    } else if (before[skill]) {
      tweenIDs.push_back(Tween::Call(this, delay + 0.2f, {this, [this, skill] { ShowRaised(skill); }}));
    } else {
      ShowRaised(skill);
      FadeIn(statValueUpgradedIndicationArrows[skill], delay + 0.1f);
      FadeIn(RaisedGroup(skill), delay + 0.2f);
    }
  }
}

void YouthPlayerStatsPanel::SetRollAcceptedVisuals() {
  Settle();
  float delay = 0;
  for (int skill = 0; skill < kSkills; ++skill) {
    const std::optional<int> raised = std::exchange(skillsForRollAccepted[skill], {});
    if (!raised) continue;
    skills[skill] = *raised;
    isArriving[skill] = true;
    delay += kSecondsBetweenSkills;
    tweenIDs.push_back(Tween::Call(this, delay, {this, [this, skill] { rollAcceptedParticles.at(skill)->Play(); }}));
    FadeOut(RaisedGroup(skill), delay);
    FadeOut(statValueUpgradedIndicationArrows[skill], delay + 0.1f);
    tweenIDs.push_back(Tween::Call(this, delay + 0.5f, {this, [this, skill] { ShowSkill(skill); }}));
  }
}

void YouthPlayerStatsPanel::ConfirmSkills() {
  for (int skill = 0; skill < kSkills; ++skill) {
    skills[skill] = SkillOfYouth(skill);
    if (!isArriving[skill]) ShowSkill(skill);
  }
}

void YouthPlayerStatsPanel::Settle() {
  CancelTweens();
  for (int skill = 0; skill < kSkills; ++skill) {
    ShowSkill(skill);
    ShowRaised(skill);
    for (const Ref<CanvasGroup>& group : {RaisedGroup(skill), {statValueUpgradedIndicationArrows.at(skill)}}) {
      group->SetAlpha(1);
      group->SetActive(skillsForRollAccepted[skill].has_value());
    }
  }
}

void YouthPlayerStatsPanel::ShowSkill(int skill) {
  isArriving[skill] = false;
  statFieldAmountTexts.at(skill)->SetText(std::to_string(skills[skill]));
}

void YouthPlayerStatsPanel::ShowRaised(int skill) {
  statFieldAmountAfterUpgradeTexts.at(skill)->SetText(std::to_string(skillsForRollAccepted[skill].value_or(0)));
}

void YouthPlayerStatsPanel::Sparkle(int skill, std::string_view colorKey, float delay) {
  const Ref<ParticleSystem> particles = statValueUpgradedParticles.at(skill);
  const Color color = ColorUtility::Instance().GetColor(colorKey);
  particles->SetStartColor(color);
  particles->GetObject().Child(0)->Get<ParticleSystem>()->SetStartColor(color);
  tweenIDs.push_back(Tween::Call(this, delay, {this, [particles] { particles->Play(); }}));
}

void YouthPlayerStatsPanel::FadeIn(const Ref<CanvasGroup>& group, float delay) {
  group->SetAlpha(0);
  group->SetActive(true);
  tweenIDs.push_back(Tween::Alpha(group, 1, kFadeSeconds).After(delay));
}

void YouthPlayerStatsPanel::FadeOut(const Ref<CanvasGroup>& group, float delay) {
  const Callback<> hide(this, [group] { group->SetActive(false); });
  tweenIDs.push_back(Tween::Alpha(group, 0, kFadeSeconds).After(delay).Then(hide));
}

Ref<CanvasGroup> YouthPlayerStatsPanel::RaisedGroup(int skill) const {
  return statFieldAmountAfterUpgradeTexts.at(skill)->Get<CanvasGroup>();
}

}  // namespace vexa
