#pragma once

#include "engine/core/Component.h"
#include "game/viewer/clips/MatchClip.h"

namespace vexa {

/// Whom an actor plays.
class PlayerIdentity : public Component {
  COMPONENT(PlayerIdentity)

 public:
  /// Also names the object: "Counter 7".
  void Initialize(int playerId, clips::Team team);

  int PlayerId() const { return _playerId; }
  clips::Team Team() const { return _team; }

 private:
  int _playerId = 0;
  clips::Team _team = clips::Team::None;
};

}  // namespace vexa
