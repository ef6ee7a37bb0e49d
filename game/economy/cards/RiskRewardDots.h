#pragma once

#include "game/ui/toolkit/DotGauge.h"

namespace vexa {

/// A tactic card's risk, as three dots.
class RiskRewardDots : public DotGauge {
  COMPONENT(RiskRewardDots)

 public:
  /// 1 to 3; any other changes nothing.
  void Init(int risk) { MarkDot(risk - 1); }
};

}  // namespace vexa
