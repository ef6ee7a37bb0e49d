#pragma once

#include "engine/core/Json.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

/// Where a redirect leads. It reads the reply before it hands it on, since only what fails inside a request's callback
/// is told to the player.
struct TournamentDestination {
  PageState page;
  void (*read)(const Json& payload);
};

/// A page that a redirect opens with the server's reply. It asks nothing itself, and is filled once.
class TournamentPage : public GamePage {
  COMPONENT(TournamentPage)

 protected:
  /// `payload` is null when the page was opened without one.
  virtual void Init(const Json& payload) = 0;

 private:
  void Enable() override;
};

}  // namespace vexa
