#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Most deeds wait for their reply without a load screen, and a network that has gone may just stay silent. So when one
/// stays unanswered for as long as a load screen may last, with nothing on screen that says so, this offers to send it
/// again.
class RequestTimeOut : public Component {
  COMPONENT(RequestTimeOut)

 private:
  void Update() override;

  /// When the player last saw a load screen or an error, in game time.
  double lastTold = 0;
};

}  // namespace vexa
