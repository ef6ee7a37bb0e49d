#pragma once

#include "game/viewer/feed/FeedEntryData.h"
#include "game/viewer/feed/FeedSkillBadge.h"

namespace vexa {

/// What came of a card pick: who tried what, who fell, and who holds the area. Entries beyond its slots are left out.
class FeedTacticBlock : public Component {
  COMPONENT(FeedTacticBlock)

 public:
  /// Shows it. `neutral` colours the checks that are neither a success nor a failure.
  void SetTacticEvent(const TacticEntryData& tactic, std::optional<Color> neutral = {});
  void Reset();

 private:
  // The parts of one player, or of one kill, share a parent: their slot.
  std::vector<Needed<Label>> PlayerAttemptingTacticlist;
  std::vector<Needed<FeedSkillBadge>> PlayerAttemptingTacticSkills;
  std::vector<Needed<Label>> TacticOutcomePlayers, TacticOutcomeOtherPlayers;
  std::vector<Needed<Image>> TacticOutcomePlayerSkillTypes;
  Needed<Label> TacticObjectiveOutcome;
};

}  // namespace vexa
