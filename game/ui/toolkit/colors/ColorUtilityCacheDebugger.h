#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/ui/toolkit/colors/ColorEntry.h"

namespace vexa {

/// Lists every key of `ColorUtility` with the colour it had when it was first seen, for looking at in a debugger.
class ColorUtilityCacheDebugger : public Component {
  COMPONENT(ColorUtilityCacheDebugger)

 public:
  std::vector<ColorEntry> ColorEntries;

 private:
  void Update() override;
};

}  // namespace vexa
