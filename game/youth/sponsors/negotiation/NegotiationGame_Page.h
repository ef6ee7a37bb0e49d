#pragma once

#include "game/ui/framework/GamePage.h"

namespace vexa {

/// Holds the `MinigameHandshake`.
class NegotiationGame_Page : public GamePage {
  COMPONENT(NegotiationGame_Page)

  void Enable() override;
  void Disable() override;

  /// What is drawn over the top bar too.
  Optional<Object> uiOverlay;
};

}  // namespace vexa
