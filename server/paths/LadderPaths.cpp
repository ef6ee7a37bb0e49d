// The ladder: its rewards, its matches and its rankings.

#include <algorithm>

#include "server/wire/MatchRecords.h"

namespace server {
namespace {

constexpr int kPerTier = LadderRecord::kRewardsPerTier;
constexpr int kMatchesShown = 10;
constexpr int kRowsShown = 10, kRowsAroundOwn = 3;

Json TierRewardsJson(const Team& team, const LadderRecord& record, int tier) {
  Json rewards = Json::array();
  if (tier < 0 || tier > LadderStanding::kTopTier) return rewards;
  for (int step = 0; step < kPerTier; ++step) {
    const int number = tier * kPerTier + step;
    const bool claimed = number < record.rewardsClaimed;
    rewards.push_back({{"claimable", !claimed && number < LadderRecord::Unlocked(team.ladder)},
                       {"claimed", claimed},
                       {"rating", (step + 1) * LadderRecord::kPointsPerReward},
                       {"reward", RewardJson(LadderReward(number), team)}});
  }
  return rewards;
}

/// The lowest tier that the team has left behind with rewards unclaimed.
std::optional<int> ClaimableTier(const Team& team, const LadderRecord& record) {
  const int tier = record.rewardsClaimed / kPerTier;
  return tier < team.ladder.Tier() ? std::optional(tier) : std::nullopt;
}

Json GetLadder(const Call& call) {
  const Team& team = call.Caller();
  const LadderRecord& record = LadderRecordOf(call.world, team);
  const Season season = LadderSeason(call.world, call.now);
  Json json = TokensJson(team.ladderTokens, call.now);
  json["has_token"] = team.ladderTokens.Count(call.now) > 0;
  json["rating"] = LadderRatingJson(call.world, team);
  json["rewards"] = TierRewardsJson(team, record, team.ladder.Tier());
  json["rewards_next_tier"] = TierRewardsJson(team, record, team.ladder.Tier() + 1);
  json["rewards_prev_tier"] = TierRewardsJson(team, record, team.ladder.Tier() - 1);
  if (const std::optional<int> tier = ClaimableTier(team, record))
    json["claimable_tier"] = {
        {"rewards", TierRewardsJson(team, record, *tier)}, {"tier", *tier}, {"season", season.number}};
  json["season"] = {{"season", season.number}, {"start", season.start}, {"end_in", season.End() - call.now}};
  json["matches"] = FixturesJson(call.world, LatestLadderMatches(call.world, team, kMatchesShown), team.id, call.now);
  return json;
}

/// A match that was made and not yet played is given again, and costs nothing more.
Json CreateMatch(const Call& call) {
  Team& team = call.Caller();
  const std::vector<const Match*> latest = LatestLadderMatches(call.world, team, 1);
  const Match* match = latest.empty() ? nullptr : latest.front();
  if (!match || match->result) {
    if (team.ladderTokens.Count(call.now) < 1) throw Refusal{"not_enough_tokens"};
    team.ladderTokens.Add(-1, call.now);
    match = &ScheduleLadderMatch(call.world, team, call.now);
  }
  return {{"match_id", std::to_string(match->id)}};
}

Json Claim(const Call& call, std::optional<int> upTo) {
  if (!upTo) return {{"success", false}, {"reward", nullptr}};
  const RewardGroup reward = ClaimLadderRewards(call.world, call.Caller(), *upTo, call.now);
  return {{"success", true}, {"reward", RewardGroupJson(reward, call.Caller())}};
}

Json ClaimReward(const Call& call) {
  const int next = LadderRecordOf(call.world, call.Caller()).rewardsClaimed;
  return Claim(call, next < LadderRecord::Unlocked(call.Caller().ladder) ? std::optional(next + 1) : std::nullopt);
}

Json ClaimTierRewards(const Call& call) {
  const std::optional<int> tier = ClaimableTier(call.Caller(), LadderRecordOf(call.world, call.Caller()));
  return Claim(call, tier ? std::optional((*tier + 1) * kPerTier) : std::nullopt);
}

/// Writes the best of `teams` as "…_top" and, when the caller is further down, those around it as "…_bottom".
void AddRanking(Json& json, const std::string& name, std::vector<const Team*> teams, const Call& call) {
  std::ranges::sort(teams, {}, [](const Team* team) { return std::pair(-team->ladder.points, team->id); });
  const auto rows = [&](std::ptrdiff_t first, std::ptrdiff_t count) {
    return ArrayOf(std::span(teams).subspan(first, std::min(count, std::ssize(teams) - first)), [&](const Team* team) {
      Json row = LadderRatingJson(call.world, *team);
      row.update({{"is_selected_team", team == &call.Caller()}, {"team", TeamJson(*team)}});
      return row;
    });
  };
  const std::ptrdiff_t own = std::ranges::find(teams, &call.Caller()) - teams.begin();
  const bool isSplit = own >= kRowsShown;
  json[name + "_top"] = rows(0, isSplit ? kRowsShown - kRowsAroundOwn : kRowsShown);
  json[name + "_bottom"] = isSplit ? rows(own - kRowsAroundOwn / 2, kRowsAroundOwn) : Json::array();
}

Json GetRank(const Call& call) {
  const std::string& country = call.Caller().country;
  std::vector<const Team*> all, compatriots;
  for (const Team& team : call.world.teams) {
    all.push_back(&team);
    if (team.country == country) compatriots.push_back(&team);
  }
  Json json = {{"country", country}};
  AddRanking(json, "country", std::move(compatriots), call);
  AddRanking(json, "global", std::move(all), call);
  return json;
}

const Paths paths = {{"ladder/get-ladder", GetLadder},
                     {"ladder/create-match", CreateMatch},
                     {"ladder/claim-reward", ClaimReward},
                     {"ladder/claim-tier-rewards", ClaimTierRewards},
                     {"ladder/get-rank", GetRank}};

}  // namespace
}  // namespace server
