#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Toggle;
}

namespace vexa {

/// The header of a panel that folds. The panel's "Content" is its sibling.
class UIToggleContent : public Component {
  COMPONENT(UIToggleContent)

 public:
  /// Folds or unfolds, and lays the list of panels out at once.
  void RebuildLayout(bool isEnabled);

 private:
  void Wake() override;

  Optional<Toggle> toggle;
  Optional<Object> content;
};

}  // namespace vexa
