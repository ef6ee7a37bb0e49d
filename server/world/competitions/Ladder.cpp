#include "server/world/competitions/Ladder.h"

#include <algorithm>

#include "server/world/SampleMessages.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/competitions/Rivals.h"

namespace server {
namespace {

constexpr int kPastMatches = 4;
constexpr int kOpponentsInReach = 8;
/// So the matches of all the tokens that a team can hold are against different ones.
constexpr int kOthersBeforeARematch = 4;
constexpr int kWinPoints = 22, kLossPoints = 14;
constexpr int kTiersLostAtSeasonEnd = 3;
constexpr int kPerTier = LadderRecord::kRewardsPerTier;

Match& ScheduleMatch(World& world, const Team& team, LadderRecord& record, Time start) {
  Dice dice = world.DiceFor("ladder", team.id).For("match", record.matchesScheduled++);
  std::vector<const Team*> others;
  for (const Team& other : world.teams)
    if (other.id != team.id) others.push_back(&other);
  std::ranges::stable_sort(others, {},
                           [&](const Team* other) { return std::abs(other->ladder.points - team.ladder.points); });
  others.resize(kOpponentsInReach);
  for (const Match* match : LatestLadderMatches(world, team, kOthersBeforeARematch))
    std::erase_if(others, [&](const Team* other) { return match->Has(other->id); });
  std::array teams = {team.id, dice.Pick(others)->id};
  dice.Shuffle(teams);
  Match& match = Schedule(world, {.type = "ladder", .teams = teams, .start = start, .dice = dice});
  record.matches.push_back(match.id);
  return match;
}

RewardGroup Book(World& world, Team& team, int season, int number, Time now) {
  const Dice dice = world.DiceFor("ladder", team.id).For("season", season).For("reward", number);
  const RewardGroup group = Unwrap(world, dice, LadderReward(number), now);
  Grant(team, group, now);
  return group;
}

/// Tells whether it has cost the team points.
bool EndSeason(World& world, Team& team, int season, Time end) {
  const int tier = team.ladder.Tier();
  const int unlocked = LadderRecord::Unlocked(team.ladder), tiersFilled = unlocked / kPerTier;
  // In the top tier points go on beyond a hundred.
  const int pointsInTier = std::min(team.ladder.PointsInTier(), LadderStanding::kPointsPerTier - 1);
  const int points = std::max(LadderStanding::kLowestPoints,
                              (tier - kTiersLostAtSeasonEnd) * LadderStanding::kPointsPerTier + pointsInTier);
  const bool lostPoints = points < team.ladder.points;
  team.ladder.BeginSeason(points);

  const auto entry = world.ladderRecords.find(team.id);
  if (entry == world.ladderRecords.end()) return lostPoints;
  LadderRecord& record = entry->second;
  for (int number = record.rewardsClaimed; number / kPerTier < tiersFilled; number = (number / kPerTier + 1) * kPerTier)
    record.pastTiers.push_back({season, number});
  // Only a full tier can be claimed later.
  for (int number = std::max(record.rewardsClaimed, tiersFilled * kPerTier); number < unlocked; ++number)
    Book(world, team, season, number, end);
  while (record.pastTiers.size() > LadderRecord::kPastTiersKept) record.pastTiers.erase(record.pastTiers.begin());
  record.rewardsClaimed = LadderRecord::Unlocked(team.ladder);
  return lostPoints;
}

/// By one season, or by all that had ended in a save from before they trained.
void LetRivalsCatchUp(World& world, Time then, Time now) {
  const int seasons = world.ladderSeasonsEnded - world.ladderSeasonsTrained;
  if (seasons == 0) return;
  PlayMatchesDueBy(world, then, now);
  TrainRivals(world, seasons);
  world.ladderSeasonsTrained = world.ladderSeasonsEnded;
}

}  // namespace

int OpenTier::Tier() const { return firstUnclaimed / kPerTier; }

int LadderRecord::Unlocked(const LadderStanding& standing) {
  return std::min(standing.points / kPointsPerReward, (LadderStanding::kTopTier + 1) * kRewardsPerTier);
}

Season LadderSeason(const World& world, Time now) { return Season::At(now, 7, world.madeAt - 11 * kDay, 28 * kDay); }

void AdvanceLadder(World& world, Time now) {
  const Season first = LadderSeason(world, world.madeAt), current = LadderSeason(world, now);
  while (first.number + world.ladderSeasonsEnded < current.number) {
    const Time end = first.End() + world.ladderSeasonsEnded * first.length;
    // A contract that ended before the season is thanked for by the tier of then.
    PaySponsorships(world, end);
    for (Team& team : world.teams)
      if (world.IsPlayed(team.id) && EndSeason(world, team, first.number + world.ladderSeasonsEnded, end))
        Deliver(world, team, SeasonsEnd(), end);
    ++world.ladderSeasonsEnded;
    MoveRivals(world, end);
    LetRivalsCatchUp(world, end, now);
  }
  LetRivalsCatchUp(world, now, now);
  MoveRivals(world, now);
}

LadderRecord& LadderRecordOf(World& world, const Team& team) {
  const auto [entry, isNew] = world.ladderRecords.try_emplace(team.id);
  LadderRecord& record = entry->second;
  if (!isNew) return record;
  record.rewardsClaimed = team.ladder.Tier() * kPerTier;
  if (team.created >= world.madeAt) return record;
  record.rewardsClaimed = std::max(record.rewardsClaimed, LadderRecord::Unlocked(team.ladder) - 1);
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
  world.FindTeam(match.Winner())->ladder.Add(kWinPoints);
  world.FindTeam(match.Loser())->ladder.Add(-kLossPoints);
  for (const Id team : match.teams) AdvanceMission(world, *world.FindTeam(team), Mission::Type::PlayLadder, now);
}

Reward LadderReward(int number) {
  const int tier = number / kPerTier, slot = number % kPerTier;
  switch (slot) {
    case 1:
    case 8: return Reward::Token("training", 1 + tier / 4);
    case 3: return Reward::Token("youth", 1 + tier / 4);
    case 6: return Reward::Token("ladder", 1 + tier / 6);
    case 4: return Reward::Crate("general", 1 + tier / 6);
    case 9: return Reward::Crate("general", 1 + (tier + 2) / 4);
    default: return Reward::Cash(500 + 250 * tier + 100 * slot);
  }
}

std::optional<RewardGroup> ClaimNextLadderReward(World& world, Team& team, Time now) {
  LadderRecord& record = LadderRecordOf(world, team);
  if (record.rewardsClaimed >= LadderRecord::Unlocked(team.ladder)) return std::nullopt;
  return Book(world, team, LadderSeason(world, now).number, record.rewardsClaimed++, now);
}

std::optional<OpenTier> ClaimableLadderTier(World& world, const Team& team, Time now) {
  const LadderRecord& record = LadderRecordOf(world, team);
  if (!record.pastTiers.empty()) return record.pastTiers.front();
  const OpenTier lowest = {LadderSeason(world, now).number, record.rewardsClaimed};
  return lowest.Tier() < team.ladder.Tier() ? std::optional(lowest) : std::nullopt;
}

std::vector<RewardGroup> ClaimLadderTier(World& world, Team& team, std::int64_t season, Time now) {
  const std::optional<OpenTier> tier = ClaimableLadderTier(world, team, now);
  if (!tier || tier->season != season) return {};

  LadderRecord& record = LadderRecordOf(world, team);
  const int end = (tier->Tier() + 1) * kPerTier;
  if (record.pastTiers.empty())
    record.rewardsClaimed = end;
  else
    record.pastTiers.erase(record.pastTiers.begin());

  std::vector<RewardGroup> groups;
  for (int number = tier->firstUnclaimed; number < end; ++number)
    groups.push_back(Book(world, team, tier->season, number, now));
  return groups;
}

}  // namespace server
