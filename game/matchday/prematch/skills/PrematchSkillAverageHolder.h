#pragma once

#include "game/matchday/prematch/PrematchComparison.h"

namespace vexa {

/// Both teams' values in one role.
class PrematchSkillAverageHolder : public PrematchComparison {
  COMPONENT(PrematchSkillAverageHolder)

 public:
  void ShowSkillAverageSequence() { Reveal(); }
};

}  // namespace vexa
