// The ladder: its rewards, its matches and its rankings.

#include <algorithm>

#include "server/wire/MatchRecords.h"

namespace server {
namespace {

constexpr int kPerTier = LadderRecord::kRewardsPerTier;
constexpr std::size_t kLatestShown = 10, kMostShown = 30;
/// Of a ranking: more would have to be scrolled into sight.
constexpr int kRowsShown = 7, kRowsAroundOwn = 3;

/// `claimed` and `unlocked` count rewards over all tiers.
Json TierRewardsJson(const Team& team, int tier, int claimed, int unlocked) {
  Json rewards = Json::array();
  if (tier < 0 || tier > LadderStanding::kTopTier) return rewards;
  for (int step = 0; step < kPerTier; ++step) {
    const int number = tier * kPerTier + step;
    rewards.push_back({{"claimable", number >= claimed && number < unlocked},
                       {"claimed", number < claimed},
                       {"rating", (step + 1) * LadderRecord::kPointsPerReward},
                       {"reward", RewardJson(LadderReward(number), team)}});
  }
  return rewards;
}

/// The match that was made last, until it is played.
const Match* MatchToPlay(const Call& call) {
  const std::vector<const Match*> latest = LatestLadderMatches(call.world, call.Caller(), 1);
  return latest.empty() || latest.front()->result ? nullptr : latest.front();
}

/// The latest, newest first, and older ones whose reward waits: nothing else leads to it.
std::vector<const Match*> MatchesShown(const Call& call) {
  const Team& team = call.Caller();
  std::vector<const Match*> shown;
  for (const Match* match : LatestLadderMatches(call.world, team))
    if (shown.size() < kLatestShown || (shown.size() < kMostShown && HasUnclaimedReward(call.world, *match, team.id)))
      shown.push_back(match);
  return shown;
}

Json GetLadder(const Call& call) {
  const Team& team = call.Caller();
  const LadderRecord& record = LadderRecordOf(call.world, team);
  const Season season = LadderSeason(call.world, call.now);
  const auto rewards = [&](int tier) {
    return TierRewardsJson(team, tier, record.rewardsClaimed, LadderRecord::Unlocked(team.ladder));
  };
  Json json = TokensJson(team.ladderTokens, call.now);
  json["has_token"] = team.ladderTokens.Count(call.now) > 0 || MatchToPlay(call);
  json["rating"] = LadderRatingJson(call.world, team);
  json["rewards"] = rewards(team.ladder.Tier());
  json["rewards_next_tier"] = rewards(team.ladder.Tier() + 1);
  json["rewards_prev_tier"] = rewards(team.ladder.Tier() - 1);
  if (const std::optional<OpenTier> open = ClaimableLadderTier(call.world, team, call.now))
    json["claimable_tier"] = {
        {"rewards", TierRewardsJson(team, open->Tier(), open->firstUnclaimed, (open->Tier() + 1) * kPerTier)},
        {"tier", open->Tier()},
        {"season", open->season}};
  json["ladder_crate"] = {{"tokens", AgendaOf(call.world, team, call.now).ladderCrateClaimed ? 0 : 1}};
  json["season"] = {{"season", season.number}, {"start", season.start}, {"end_in", season.End() - call.now}};
  json["matches"] = FixturesJson(call.world, MatchesShown(call), team.id, call.now);
  return json;
}

/// A match that was made and not yet played is given again, and costs nothing more.
Json CreateMatch(const Call& call) {
  Team& team = call.Caller();
  const Match* match = MatchToPlay(call);
  if (!match) {
    if (team.ladderTokens.Count(call.now) < 1) throw Refusal{"not_enough_tokens"};
    team.ladderTokens.Add(-1, call.now);
    match = &ScheduleLadderMatch(call.world, team, call.now);
  }
  return {{"match_id", std::to_string(match->id)}};
}

Json NoReward() { return {{"success", false}, {"reward", nullptr}}; }

Json ClaimReward(const Call& call) {
  const std::optional<RewardGroup> reward = ClaimNextLadderReward(call.world, call.Caller(), call.now);
  if (!reward) return NoReward();
  return {{"success", true}, {"reward", RewardGroupJson(*reward, call.Caller())}};
}

Json ClaimTierRewards(const Call& call) {
  const std::vector<RewardGroup> groups = ClaimLadderTier(call.world, call.Caller(), call.Number("season"), call.now);
  if (groups.empty()) return NoReward();
  return {{"success", true},
          {"reward", ArrayOf(groups, [&](const RewardGroup& group) { return RewardGroupJson(group, call.Caller()); })}};
}

/// Writes the best of `teams` as "…_top" and, when the caller is further down, those around it as "…_bottom".
void AddRanking(Json& json, const std::string& name, std::vector<const Team*> teams, const Call& call) {
  std::ranges::sort(teams, {}, [](const Team* team) { return std::pair(-team->ladder.points, team->id); });
  const auto rows = [&](std::ptrdiff_t first, std::ptrdiff_t count) {
    return ArrayOf(std::span(teams).subspan(first, std::min(count, std::ssize(teams) - first)), [&](const Team* team) {
      Json row = LadderRatingJson(call.world, *team);
      row.update({{"rating", team->ladder.PointsClimbed()},  // over all tiers, or the list would look unsorted
                  {"is_selected_team", team == &call.Caller()},
                  {"team", TeamJson(*team)}});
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
