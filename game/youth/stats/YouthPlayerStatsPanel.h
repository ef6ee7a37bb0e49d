#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/youth/SlotRowData.h"

namespace engine {
class CanvasGroup;
class Label;
class ParticleSystem;
}  // namespace engine

namespace vexa {

/// The twelve skills of the session's youth, and beside each that the spin raises, what accepting would make of it.
/// A sequence first brings the one before it to its end.
class YouthPlayerStatsPanel : public Component {
  COMPONENT(YouthPlayerStatsPanel)

 public:
  /// With the gains of the spin, which may be empty.
  void Init(const SlotSpin& currentSpin);
  void SlotmachineRollDoneVisualSequence(const SlotSpin& currentSpin);
  void SetRollAcceptedVisuals();
  /// After an accepted spin the server's values hold: it also adds the tenths that a chip doesn't show.
  void ConfirmSkills();
  void ClearBonusText();
  void ZeroStatAmounts();
  void CancelTweens() { Tween::Cancel(tweenIDs); }

 private:
  static constexpr int kSkills = 12;
  using RaisedSkills = std::array<std::optional<int>, kSkills>;

  void Disable() override { CancelTweens(); }

  static RaisedSkills ReturnSkillsIncludingCurrentSpin(const SlotSpin& currentSpin);
  /// Shows at once where the running sequence would end.
  void Settle();
  void ShowSkill(int skill);
  void ShowRaised(int skill);
  void Sparkle(int skill, std::string_view colorKey, float delay);
  void FadeIn(const Ref<CanvasGroup>& group, float delay);
  void FadeOut(const Ref<CanvasGroup>& group, float delay);
  Ref<CanvasGroup> RaisedGroup(int skill) const;

  std::vector<Needed<Label>> statFieldAmountTexts, statFieldAmountAfterUpgradeTexts;
  std::vector<Needed<CanvasGroup>> statValueUpgradedIndicationArrows;
  std::vector<Needed<ParticleSystem>> statValueUpgradedParticles, rollAcceptedParticles;

  std::array<int, kSkills> skills = {};
  RaisedSkills skillsForRollAccepted;
  /// Those whose accepted gain is still on its way into their value.
  std::array<bool, kSkills> isArriving = {};
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
