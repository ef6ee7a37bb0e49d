#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// Names the twelve skills of a panel, in the order of their index.
class PlayerStatsPanelTranslator : public Component {
  COMPONENT(PlayerStatsPanelTranslator)

 public:
  void TranslateLabels();

 private:
  void Start() override { TranslateLabels(); }

  std::vector<Needed<Label>> statNameLabels;
};

}  // namespace vexa
