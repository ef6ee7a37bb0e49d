// All that the home page shows, in one reply.

#include <algorithm>
#include <ranges>

#include "server/wire/MatchRecords.h"
#include "server/world/Talents.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/competitions/Knowledge.h"

namespace server {
namespace {

constexpr int kLadderMatchesShown = 5;
constexpr int kPrizesShown = 10;
constexpr Time kTournamentMatchesShownFor = 3 * kDay;
constexpr std::size_t kOlderMatchesShown = 5;

/// Newest first. Of the tournaments' older ones, the latest whose reward waits: nothing else leads to it once another
/// cup has begun.
std::vector<const Match*> MatchesShown(const Call& call) {
  const Team& team = call.Caller();
  const auto isRecent = [&](const Match* match) { return match->start > call.now - kTournamentMatchesShownFor; };
  std::vector<const Match*> matches = LatestLadderMatches(call.world, team, kLadderMatchesShown);
  for (const Tournament* tournament : TournamentsOf(call.world, team, call.now))
    std::ranges::copy_if(MatchesOf(call.world, AsKnownTo(call.world, *tournament, team.id, call.now), team.id),
                         std::back_inserter(matches), isRecent);
  std::vector<const Match*> older = UnclaimedMatches(call.world, team.id);
  std::erase_if(older, [&](const Match* match) { return !match->tournamentId || isRecent(match); });
  std::ranges::copy(older | std::views::take(kOlderMatchesShown), std::back_inserter(matches));
  std::ranges::stable_sort(matches, std::greater(), &Match::start);
  return matches;
}

Json PrizeJson(const PrizeNotice& notice, const Team& team) {
  const Tournament& tournament = *notice.tournament;
  Json json = RewardJson(Reward::Cash(notice.prize->cash), team);
  json["reward_type"] = tournament.format == &MajorFormat() ? "major_place" : "aux_place";
  json["reward_id"] = notice.rewardId;
  json["tournament_reference"] = {{"tournament_id", tournament.id},
                                  {"place", notice.prize->place},
                                  {"tournament", tournament.format->type},
                                  {"stage", notice.prize->stage}};
  return json;
}

/// Home's feed has room for no more. The oldest come first, so that one that was shown stays until it is claimed.
Json PrizesJson(const Call& call) {
  const Team& team = call.Caller();
  const std::vector<PrizeNotice> open = OpenPrizes(call.world, team, call.now);
  return ArrayOf(open | std::views::take(kPrizesShown),
                 [&](const PrizeNotice& notice) { return PrizeJson(notice, team); });
}

/// The whole of the wait that a team's academy is in.
Time AcademyWait(const Team& team, Time now) {
  if (now < team.academy.youthReadyAt) return Academy::WaitForYouth(team);
  if (team.youthTokens.Count(now) < Academy::kSpinTokens) return Academy::kSpinTokens * team.youthTokens.period;
  return Lowered(Academy::kWaitBetweenSpins, team, Perk::SpinWait);
}

/// The button counts down to the next spin first, and takes "next_token_in_max" for the whole of that wait.
Json YouthTokensJson(const Team& team, Time now) {
  Json json = TokensJson(team.youthTokens, now);
  const Time left = team.AcademyReadyIn(now);
  json["next_roll_in"] = left;
  // A talent that was taken meanwhile shortens only the next one.
  if (left > 0) json["next_token_in_max"] = std::max(left, AcademyWait(team, now));
  return json;
}

/// The caller's entrance, until its prize is claimed or its last match is no secret in any case: home tells of nothing
/// else meanwhile. None for a team without one. Other cups have their own ways in.
std::optional<Tournament> OpenEntrance(const Call& call) {
  const Id team = call.Caller().id;
  for (const Tournament* tournament : TournamentsOf(call.world, call.Caller(), call.now)) {
    if (tournament->entranceOf != team || call.world.claimedRewards.contains(tournament->PrizeId(team))) continue;
    if (call.now <= MatchesOf(call.world, *tournament, team).back()->start + kSecretFor)
      return AsKnownTo(call.world, *tournament, team, call.now);
  }
  return std::nullopt;
}

Json GetHome(const Call& call) {
  World& world = call.world;
  const Team& team = call.Caller();
  const Tournament major = AsKnownTo(world, CurrentMajor(world, call.now), team.id, call.now);
  const Agenda& agenda = AgendaOf(world, team, call.now);
  Json json = {{"major_season", major.season.number},
               {"ladder_season", LadderSeason(world, call.now).number},
               {"has_available_update", world.offersAnUpdate}};
  json["matches"] = FixturesJson(call.world, MatchesShown(call), call.Caller().id, call.now);
  json["training"] = TokensJson(team.trainingTokens, call.now);
  json["ladder_info"] = TokensJson(team.ladderTokens, call.now);
  json["training_chest_claimed"] = agenda.trainingChestClaimed;
  json["youth"] = YouthTokensJson(team, call.now);
  json["trade_offers"] = {
      {"keys", team.keys},
      {"keys_max", Team::kKeysPerCrate},
      {"reward", RewardJson(Team::KeyCrate(), team)},
      {"trade_offers_available", std::ranges::count(agenda.tradeOffers, false, &TradeOffer::claimed)}};
  json["major_status"] = MajorStatusJson(world, major, team, call.now);
  // Home counts down to the next major only for a team that isn't in one, and would have a champion wait for a match.
  if (json["major_status"]["status"] == "not_drawn") json["major_status"]["status"] = "not_qualified";
  json["missions"] = MissionsJson(agenda, team);
  json["rewards"] = Json::array();
  json["tournament_prizes"] = PrizesJson(call);
  if (const std::optional<Tournament> entrance = OpenEntrance(call))
    json["aux_status"] = SecondaryStatusJson(world, *entrance, team.id, call.now);
  InboxOf(world, team, call.now);  // delivers, so that letters also tell of what happened before it was first opened
  return json;
}

const Paths paths = {{"team/get-home", GetHome}};

}  // namespace
}  // namespace server
