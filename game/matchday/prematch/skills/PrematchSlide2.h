/*
 * Joins two player columns and a role comparison into one slide. The players are loaded by a
 * separate task, which LoadSlide starts and does not wait for.
 */
#pragma once

#include <vector>

#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/PrematchSlide.h"
#include "game/matchday/prematch/skills/PrematchMapAndSkillAverages.h"
#include "game/matchday/prematch/skills/PrematchPlayerSkillGroup.h"

namespace vexa {

/// Both line-ups by role, and between them how the roles compare.
class PrematchSlide2 : public PrematchSlide {
  COMPONENT(PrematchSlide2)

 public:
  void ShowSlideSequence(Callback<> SequenceDoneCallback) override;
  void PrepareToRedoSequence() override;

 private:
  Task LoadSlide() override;
  // The same objects as the fields below, as references to their base type.
  std::vector<Ref<PrematchPart>> Parts() const override {
    return {mapAndSkillAverages, leftPlayerSkillGroup, rightPlayerSkillGroup};
  }
  // Sets doneLoadingPlayers once both columns have their photos.
  Task SetupPlayersSkillGroups();

  Needed<PrematchPlayerSkillGroup> leftPlayerSkillGroup, rightPlayerSkillGroup;
  Needed<PrematchMapAndSkillAverages> mapAndSkillAverages;
};

}  // namespace vexa
