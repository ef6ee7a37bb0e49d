#pragma once

#include "server/world/competitions/Tournament.h"

// What a player knows of his own team's tournaments. A result is a secret until he has seen it, for two days at most:
// a match that he began and left tells nothing. Whatever tells him of a tournament tells it `AsKnownTo` him, so that
// nothing gives a result away, and all have it at once.

namespace server {

constexpr Time kSecretFor = 2 * kDay;

/// Whether it is the team's own match, was played, and its player doesn't know how it ended. Those from before the
/// world are no secrets.
bool IsSecretTo(const World& world, const Match& match, Id team, Time now);
/// Who has seen how an own match ended knows those before it too. Any other id changes nothing.
void NoteSeen(World& world, std::int64_t match, Id team);

/// The tournament as it stood when the team's first secret match was played: what was drawn since isn't there yet.
Tournament AsKnownTo(const World& world, Tournament tournament, Id team, Time now);

/// The team's last results on each map, without those of its secret matches.
MapForm FormAsKnownTo(const World& world, Id team, Time now);

}  // namespace server
