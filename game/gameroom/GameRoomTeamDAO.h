#pragma once

#include "game/squad/Team.h"

namespace vexa {

/// The team whose room it is. Unlike `Team` it wraps no players or cards until it is asked to.
class GameRoomTeamDAO : public TeamBase {
 public:
  using TeamBase::TeamBase;

  /// Made at the first call, and from then on the same for every copy.
  Team& GetAsTeam() const {
    if (!*asTeam) asTeam->emplace(dto);
    return **asTeam;
  }

 private:
  std::shared_ptr<std::optional<Team>> asTeam = std::make_shared<std::optional<Team>>();
};

}  // namespace vexa
