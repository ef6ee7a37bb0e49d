#pragma once

#include "server/wire/Records.h"

// The records of matches and tournaments.

namespace server {

/// Whether a fixture carries its teams, or names them by id beside a list of "teams".
enum class Sides { Embedded, ById };

/// A match as a row of a list. It tells of an unclaimed reward of `viewer`, and no result that is a secret to that
/// team.
Json FixtureJson(const World& world, const Match& match, Id viewer, Time now, Sides sides = Sides::Embedded);
Json FixturesJson(const World& world, const std::vector<const Match*>& matches, Id viewer, Time now,
                  Sides sides = Sides::Embedded);

/// "prematch" for a match that is yet to be played or still a secret to `viewer`, else "match" and "postmatch".
Json MatchInfoJson(const World& world, const Match& match, Id viewer, Time now);
/// "match" and "postmatch", secret or not.
Json PlayedMatchJson(const World& world, const Match& match, Time now);
Json RoundJson(const RoundLog& round);

/// What every record of a stage of the major tells: its rounds, and how long `team` has to wait.
Json MajorStageJson(const World& world, const Tournament& major, std::size_t stage, Id team, Time now);
Json MajorStatusJson(const World& world, const Tournament& major, const Team& team, Time now);
Json SecondaryStatusJson(const World& world, const Tournament& tournament, Id team, Time now);

}  // namespace server
