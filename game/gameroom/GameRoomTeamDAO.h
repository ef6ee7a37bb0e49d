#pragma once

#include "game/squad/Team.h"

namespace vexa {

/// The team whose room it is. Unlike `Team` it wraps no players or cards until it is asked to.
class GameRoomTeamDAO : public TeamBase {
 public:
  using TeamBase::TeamBase;

  /// Made at the first call, and the same from then on.
  Team& GetAsTeam() const {
    if (!asTeam) asTeam = std::make_shared<Team>(dto);
    return *asTeam;
  }

 private:
  mutable std::shared_ptr<Team> asTeam;
};

}  // namespace vexa
