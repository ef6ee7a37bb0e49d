#pragma once

#include <limits>

#include "server/world/competitions/Match.h"
#include "server/world/competitions/Season.h"

namespace server {

/// A tier that was left behind with rewards unclaimed.
struct OpenTier {
  int season = 0;
  int firstUnclaimed = 0;  // a reward's number

  int Tier() const;
};
SAVED(OpenTier, season, firstUnclaimed)

/// What a team has done on the ladder, beside its points. Rewards are numbered from 0 over all tiers, one for every
/// ten points, and are claimed in order.
struct LadderRecord {
  static constexpr int kRewardsPerTier = 10;
  static constexpr int kPointsPerReward = LadderStanding::kPointsPerTier / kRewardsPerTier;
  static constexpr std::size_t kMatchesKept = 30;
  static constexpr std::size_t kPastTiersKept = 50;

  /// How many rewards these points have unlocked.
  static int Unlocked(const LadderStanding& standing);

  std::vector<Id> matches;  // the latest and those whose reward waits, oldest first; only the last may be unplayed
  int matchesScheduled = 0;
  int rewardsClaimed = 0;           // in this season
  std::vector<OpenTier> pastTiers;  // of earlier seasons, oldest first
  Id tutorialMatch = 0;             // once the tutorial has asked for it; it is never forgotten
};
SAVED(LadderRecord, matches, matchesScheduled, rewardsClaimed, pastTiers, tutorialMatch)

Season LadderSeason(const World& world, Time now);
/// For each season that has ended since the last call, a played team drops by three tiers and starts its high anew. The
/// rewards above it open again; tiers that it had left behind stay claimable, and what its own tier has unlocked is
/// booked. One letter tells a team that lost points. The others have trained, and each stands where it belongs; between
/// two seasons they win or lose a few points a day.
void AdvanceLadder(World& world, Time now);
/// Made when it is first asked for, for an established team with a few past matches and one reward waiting.
LadderRecord& LadderRecordOf(World& world, const Team& team);
/// Newest first.
std::vector<const Match*> LatestLadderMatches(World& world, const Team& team,
                                              int count = std::numeric_limits<int>::max());

/// Schedules a match, which can be played at once, against a team near this one.
Match& ScheduleLadderMatch(World& world, const Team& team, Time now);
/// Plays it and moves both teams' points, unless it is played already.
void PlayLadderMatch(World& world, Match& match, Time now);

Reward LadderReward(int number);
/// Books the next reward that the team's points have unlocked, with a crate opened. None when there is none.
std::optional<RewardGroup> ClaimNextLadderReward(World& world, Team& team, Time now);
/// The oldest tier that waits to be claimed as a whole.
std::optional<OpenTier> ClaimableLadderTier(World& world, const Team& team, Time now);
/// Books what is unclaimed of that tier, a group for each reward. Nothing unless `season` is the tier's.
std::vector<RewardGroup> ClaimLadderTier(World& world, Team& team, std::int64_t season, Time now);

}  // namespace server
