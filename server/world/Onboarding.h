#pragma once

#include <string_view>

#include "server/world/Team.h"

namespace server {

/// Notes a deed of the tutorial, such as "pick_player". A team's status never goes back, and it becomes "finished" when
/// the last deed is done and the team has asked for its entrance.
void NoteTutorialDeed(Team& team, std::string_view status);
/// From now on tournaments may take the team in.
void NoteEntrance(Team& team);

}  // namespace server
