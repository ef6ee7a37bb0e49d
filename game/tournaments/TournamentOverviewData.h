#pragma once

#include "game/Engine.h"

namespace vexa {

/// Where a team stands in a competition.
ENUM(CurrentRoundStatus, None, Active, Prequalified, Qualified, Eliminated, NotDrawn, NotQualified);
/// Of one stage of the major, for the player's team.
ENUM(TournamentStageState, NotStarted, OnGoing, Finished);

/// The words in which the server tells of the major.
struct TournamentOverviewData {
  /// `None` for an unknown identifier.
  static CurrentRoundStatus GetStatus(std::string_view identifier);
  /// The stage's place on the major's progress bar, 0 to 5; 0 for an unknown key.
  static int SetStageAsInt(std::string_view stage);
};

}  // namespace vexa
