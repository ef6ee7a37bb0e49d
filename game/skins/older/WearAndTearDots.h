#pragma once

#include "game/ui/toolkit/DotGauge.h"

namespace vexa {

/// The older display of a wear class: five dots.
class WearAndTearDots : public DotGauge {
  COMPONENT(WearAndTearDots)

 public:
  /// What is no wear class changes nothing.
  void Init(std::string_view wearAndTearName);
};

}  // namespace vexa
