#include "server/world/Ladder.h"

#include <algorithm>

#include "server/world/World.h"

namespace server {
namespace {

constexpr int kPastMatches = 4;
constexpr int kOpponentsInReach = 8;
constexpr int kWinPoints = 22, kLossPoints = 14;

Match& ScheduleMatch(World& world, const Team& team, LadderRecord& record, Time start) {
  Dice dice = world.DiceFor("ladder", team.id).For("match", record.matchesScheduled++);
  std::vector<const Team*> others;
  for (const Team& other : world.teams)
    if (other.id != team.id) others.push_back(&other);
  std::ranges::stable_sort(others, {},
                           [&](const Team* other) { return std::abs(other->ladder.points - team.ladder.points); });
  std::array teams = {team.id, others[dice.Between(0, kOpponentsInReach - 1)]->id};
  dice.Shuffle(teams);
  Match& match = Schedule(world, {.type = "ladder", .teams = teams, .start = start, .dice = dice});
  record.matches.push_back(match.id);
  return match;
}

void AddPoints(LadderStanding& standing, int points) {
  standing.points = std::max(0, standing.points + points);
  standing.seasonHigh = std::max(standing.seasonHigh, standing.points);
}

}  // namespace

int LadderRecord::Unlocked(const LadderStanding& standing) {
  return std::min(standing.points / kPointsPerReward, (LadderStanding::kTopTier + 1) * kRewardsPerTier);
}

Season LadderSeason(const World& world, Time now) { return Season::At(now, 7, world.madeAt - 11 * kDay, 28 * kDay); }

LadderRecord& LadderRecordOf(World& world, const Team& team) {
  const auto [entry, isNew] = world.ladderRecords.try_emplace(team.id);
  LadderRecord& record = entry->second;
  if (!isNew || team.created >= world.madeAt) return record;
  record.rewardsClaimed = std::max(0, LadderRecord::Unlocked(team.ladder) - 1);
  for (int ago = kPastMatches; ago > 0; --ago) {
    Match& match = ScheduleMatch(world, team, record, world.madeAt - ago * ago * 4 * kHour);
    Play(world, match, match.start);
  }
  return record;
}

std::vector<const Match*> LatestLadderMatches(World& world, const Team& team, int count) {
  const std::vector<Id>& ids = LadderRecordOf(world, team).matches;
  std::vector<const Match*> matches;
  for (auto id = ids.rbegin(); id != ids.rend() && std::ssize(matches) < count; ++id)
    matches.push_back(&world.matches.at(*id));
  return matches;
}

Match& ScheduleLadderMatch(World& world, const Team& team, Time now) {
  return ScheduleMatch(world, team, LadderRecordOf(world, team), now);
}

void PlayLadderMatch(World& world, Match& match, Time now) {
  if (match.result) return;
  Play(world, match, now);
  AddPoints(world.FindTeam(match.Winner())->ladder, kWinPoints);
  AddPoints(world.FindTeam(match.Loser())->ladder, -kLossPoints);
  for (const Id team : match.teams) AdvanceMission(world, *world.FindTeam(team), Mission::Type::PlayLadder, now);
}

Reward LadderReward(int number) {
  const int tier = number / LadderRecord::kRewardsPerTier;
  switch (number % LadderRecord::kRewardsPerTier) {
    case 0: return Reward::Cash(1000 + 500 * tier);
    case 1: return Reward::Token(tier % 2 ? "youth" : "training", 2);
    case 2: return Reward::Crate("tactics", 1 + tier / 6);
    case 3: return Reward::Keys(1 + tier / 6);
    default: return Reward::Crate("skin", 1 + tier / 4);
  }
}

RewardGroup ClaimLadderRewards(World& world, Team& team, int upTo, Time now) {
  RewardGroup claimed;
  for (int& number = LadderRecordOf(world, team).rewardsClaimed; number < upTo; ++number) {
    const Dice dice = world.DiceFor("ladder", team.id).For("reward", number);
    const RewardGroup group = Unwrap(world, dice, LadderReward(number), now);
    if (!group.crateType.empty()) {
      claimed.crateType = group.crateType;
      claimed.rarity = group.rarity;
    }
    std::ranges::copy(group.rewards, std::back_inserter(claimed.rewards));
  }
  Grant(team, claimed, now);
  return claimed;
}

}  // namespace server
