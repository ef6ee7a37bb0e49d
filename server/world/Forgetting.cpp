#include "server/world/Forgetting.h"

#include <algorithm>

#include "server/world/World.h"

namespace server {
namespace {

/// The calendar looks back a week, and would hold anew what it doesn't find.
constexpr Time kKeptFor = 7 * kDay;

/// What it still owes a player is booked, since he can't claim it any more.
void ForgetMatch(World& world, Id id, Time now) {
  const Match& match = world.matches.at(id);
  for (const int side : {0, 1}) {
    const Id team = match.teams[side];
    if (world.IsPlayed(team) && HasUnclaimedReward(world, match, team))
      Grant(*world.FindTeam(team), MatchReward(world, match, side, now), now);
    world.claimedRewards.erase(match.RewardId(side));
  }
  world.matches.erase(id);
}

/// Also one that is still to be won: while its players are away a tournament stands still, perhaps before the stage in
/// which the team comes in.
bool HasPrizeWaiting(const World& world, const Tournament& tournament, Id team) {
  const bool tookPart = tournament.isOver ? tournament.StageOf(team).has_value() : tournament.Has(team);
  return tookPart && !world.claimedRewards.contains(tournament.PrizeId(team));
}

bool IsForgettable(const World& world, const Tournament& tournament, Time now) {
  if (now < tournament.season.End() + kKeptFor) return false;
  return std::ranges::none_of(world.teamsByToken,
                              [&](const auto& login) { return HasPrizeWaiting(world, tournament, login.second); });
}

void ForgetTournaments(World& world, Time now) {
  for (auto tournament = world.tournaments.begin(); tournament != world.tournaments.end();) {
    if (!IsForgettable(world, *tournament, now)) {
      ++tournament;
      continue;
    }
    for (const Tournament::Stage& stage : tournament->stages)
      for (const std::vector<Id>& round : stage.rounds)
        for (const Id match : round) ForgetMatch(world, match, now);
    for (const Id team : tournament->entrants) world.claimedRewards.erase(tournament->PrizeId(team));
    tournament = world.tournaments.erase(tournament);
  }
}

void ForgetLadderMatches(World& world, LadderRecord& record, Time now) {
  while (record.matches.size() > LadderRecord::kMatchesKept) {
    if (record.matches.front() != record.tutorialMatch) ForgetMatch(world, record.matches.front(), now);
    record.matches.erase(record.matches.begin());
  }
}

}  // namespace

void ForgetThePast(World& world, Time now) {
  ForgetTournaments(world, now);
  for (auto& [team, record] : world.ladderRecords) ForgetLadderMatches(world, record, now);
}

}  // namespace server
