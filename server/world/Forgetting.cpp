#include "server/world/Forgetting.h"

#include <algorithm>
#include <ranges>

#include "server/world/World.h"

namespace server {
namespace {

/// That wait for a player: each deed saves all that is kept.
constexpr int kRewardsKept = 100, kPrizesKept = 20;

/// The calendar looks back a week, and would hold anew what it doesn't find.
bool IsPast(const Tournament& tournament, Time now) { return tournament.season.End() + 7 * kDay <= now; }

/// Also one that is still to be won: while its players are away a tournament stands still, perhaps before the stage in
/// which the team comes in.
bool HasPrizeWaiting(const World& world, const Tournament& tournament, Id team) {
  const bool tookPart = tournament.isOver ? tournament.StageOf(team).has_value() : tournament.Has(team);
  return tookPart && !world.claimedRewards.contains(tournament.PrizeId(team));
}

bool IsForgettable(const World& world, const Tournament& tournament, Time now) {
  if (!IsPast(tournament, now)) return false;
  return std::ranges::none_of(world.teamsByToken,
                              [&](const auto& login) { return HasPrizeWaiting(world, tournament, login.second); });
}

void ForgetTournaments(World& world, Time now) {
  std::erase_if(world.tournaments, [&](const Tournament& tournament) {
    if (!IsForgettable(world, tournament, now)) return false;
    for (const Id team : tournament.entrants) world.claimedRewards.erase(tournament.PrizeId(team));
    return true;
  });
}

/// A player's latest rewards and prizes wait until he claims them. Older ones are booked.
void BookOldPrizes(World& world, Id team, Time now) {
  int waiting = 0;
  for (const Tournament& tournament : world.tournaments | std::views::reverse) {
    // Only past ones count: one that ends as home lists the prizes would have the oldest booked before its claim.
    if (!IsPast(tournament, now) || !HasPrizeWaiting(world, tournament, team) || ++waiting <= kPrizesKept) continue;
    if (!tournament.isOver) continue;  // it stands still while its player is away
    const int cash = tournament.format->PrizeFor(*PlaceOf(world, tournament, team)).cash;
    Grant(*world.FindTeam(team), world.claimedRewards[tournament.PrizeId(team)] = {{Reward::Cash(cash)}}, now);
  }
}

void BookOldRewards(World& world, Id team, Time now) {
  for (const Match* match : UnclaimedMatches(world, team) | std::views::drop(kRewardsKept)) {
    const int side = match->teams[1] == team;
    const RewardGroup& reward = world.claimedRewards[match->RewardId(side)] = MatchReward(world, *match, side, now);
    Grant(*world.FindTeam(team), reward, now);
  }
}

/// Those that no tournament and no ladder lists any more, once their players have their rewards.
void ForgetMatches(World& world) {
  std::set<Id> kept;
  for (const Tournament& tournament : world.tournaments)
    for (const Tournament::Stage& stage : tournament.stages)
      for (const std::vector<Id>& round : stage.rounds) kept.insert(round.begin(), round.end());
  for (auto& [team, record] : world.ladderRecords) {
    auto& ids = record.matches;
    const auto latest = ids.end() - std::min(ids.size(), LadderRecord::kMatchesKept);
    const auto isDone = [&](Id id) { return !HasUnclaimedReward(world, world.matches.at(id), team); };
    ids.erase(std::remove_if(ids.begin(), latest, isDone), latest);
    kept.insert(ids.begin(), ids.end());
    kept.insert(record.tutorialMatch);
  }
  for (const auto& [token, team] : world.teamsByToken)
    for (const Match* match : UnclaimedMatches(world, team)) kept.insert(match->id);

  std::erase_if(world.matches, [&](const auto& entry) {
    if (kept.contains(entry.first)) return false;
    for (const int side : {0, 1}) world.claimedRewards.erase(entry.second.RewardId(side));
    return true;
  });
}

}  // namespace

void ForgetThePast(World& world, Time now) {
  for (const auto& [token, team] : world.teamsByToken) {
    BookOldPrizes(world, team, now);
    BookOldRewards(world, team, now);
  }
  ForgetTournaments(world, now);
  ForgetMatches(world);
}

}  // namespace server
