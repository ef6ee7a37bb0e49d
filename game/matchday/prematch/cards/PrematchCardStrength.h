#pragma once

#include "game/matchday/prematch/PrematchComparison.h"

namespace vexa {

/// Both teams' card levels on one side.
class PrematchCardStrength : public PrematchComparison {
  COMPONENT(PrematchCardStrength)

 public:
  void ShowCardStrengthSequence() { Reveal(); }
};

}  // namespace vexa
