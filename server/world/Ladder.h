#pragma once

#include "server/world/Match.h"
#include "server/world/Season.h"

namespace server {

/// What a team has done on the ladder, beside its points. Rewards are numbered from 0 over all tiers, one for every
/// twenty points, and are claimed in order.
struct LadderRecord {
  static constexpr int kRewardsPerTier = 5;
  static constexpr int kPointsPerReward = LadderStanding::kPointsPerTier / kRewardsPerTier;
  static constexpr std::size_t kMatchesKept = 30;

  /// How many rewards these points have unlocked.
  static int Unlocked(const LadderStanding& standing);

  std::vector<Id> matches;  // the latest, oldest first; only the last may be unplayed
  int matchesScheduled = 0;
  int rewardsClaimed = 0;
  Id tutorialMatch = 0;  // once the tutorial has asked for it; it is never forgotten
};
SAVED(LadderRecord, matches, matchesScheduled, rewardsClaimed, tutorialMatch)

Season LadderSeason(const World& world, Time now);
/// Made when it is first asked for, for an established team with a few past matches and one reward waiting.
LadderRecord& LadderRecordOf(World& world, const Team& team);
/// At most `count`, newest first.
std::vector<const Match*> LatestLadderMatches(World& world, const Team& team, int count);

/// Schedules a match, which can be played at once, against a team near this one.
Match& ScheduleLadderMatch(World& world, const Team& team, Time now);
/// Plays it and moves both teams' points, unless it is played already.
void PlayLadderMatch(World& world, Match& match, Time now);

Reward LadderReward(int number);
/// Books the team's rewards up to but not including the one of this number, with their crates opened.
RewardGroup ClaimLadderRewards(World& world, Team& team, int upTo, Time now);

}  // namespace server
