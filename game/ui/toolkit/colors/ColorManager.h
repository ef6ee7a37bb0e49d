#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/ui/toolkit/colors/ColorEntry.h"

namespace vexa {

/// When it starts, adds its colours to those of assets/styles.xml in `ColorUtility`, or replaces them.
class ColorManager : public Component {
  COMPONENT(ColorManager)

 public:
  std::vector<ColorEntry> ColorBank;

 private:
  void Start() override;
};

}  // namespace vexa
