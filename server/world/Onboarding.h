#pragma once

#include <string_view>

#include "server/world/competitions/Match.h"

namespace server {

/// Notes a deed of the tutorial, such as "pick_player". A team's status never goes back, and it becomes "finished" when
/// the last deed is done and the team has asked for its entrance.
void NoteTutorialDeed(Team& team, std::string_view status);
/// Whether a team that is still in the tutorial has done this before, so that the deed has only been sent again.
bool RepeatsTutorialDeed(const Team& team, std::string_view status);
/// From now on tournaments may take the team in.
void NoteEntrance(Team& team);

/// The tutorial's match: on the ladder, free, played at once, and the same each time. The team is team 1 and wins, but
/// loses the first round, which has no highlight; it wins the second, which has one of its own players.
const Match& TutorialMatchOf(World& world, const Team& team, Time now);

}  // namespace server
