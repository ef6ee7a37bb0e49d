#pragma once

#include <optional>

#include "engine/ui/ScrollView.h"
#include "game/Engine.h"

namespace vexa {

/// Keeps a page from scrolling during the steps that ask for it, so that their button stays where it is.
class TutorialContentScrollBlocker : public Component {
  COMPONENT(TutorialContentScrollBlocker)

 private:
  void Update() override;

  Needed<ScrollView> scrollRect;
  int lastStatusIndex = -1;
  /// The view's own setting.
  std::optional<bool> oldStatus;
};

}  // namespace vexa
