#pragma once

#include <array>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vexa {

/// How much of one rarity of a collection the team owns, in a bar for each wear class.
class SkinCollectionCompletionBarsElement : public Component {
  COMPONENT(SkinCollectionCompletionBarsElement)

 public:
  /// By wear index. A bar is ticked at exactly 100.
  void Init(const std::array<float, 5>& percentages);

  std::vector<Needed<Slider>> completionBars;
  Needed<Label> rarityLabel;

 private:
  std::vector<Needed<Object>> completeCheckmarks;
  std::vector<Needed<Label>> wearLabels;
};

}  // namespace vexa
