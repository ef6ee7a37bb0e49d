// Looking at a match, playing it, and claiming what it and the tournaments have paid.

#include "server/wire/MatchRecords.h"
#include "server/world/Onboarding.h"
#include "server/world/competitions/Circuit.h"

namespace server {
namespace {

/// The match of "match_id", played if its tournament has come to it.
Match& AskedMatch(const Call& call) {
  Match* match = call.world.FindMatch(call.Number("match_id"));
  if (!match) throw Refusal{"match_not_found"};
  for (Tournament& tournament : call.world.tournaments)
    if (tournament.id == match->tournamentId) Advance(call.world, tournament, call.now);
  return *match;
}

Json GetInfo(const Call& call) { return MatchInfoJson(call.world, AskedMatch(call), call.Caller().id, call.now); }

/// A match that is played already comes as it went.
Json PlayMatch(const Call& call) {
  Match& match = AskedMatch(call);
  if (!match.result && !match.Has(call.Caller().id)) throw HttpError{403};
  if (!match.result && match.tournamentId) throw Refusal{"match_not_started"};
  PlayLadderMatch(call.world, match, call.now);
  return PlayedMatchJson(call.world, match, call.now);
}

Json GetTutorialMatch(const Call& call) {
  const Match& match = TutorialMatchOf(call.world, call.Caller(), call.now);
  NoteTutorialDeed(call.Caller(), "ladder");
  return MatchInfoJson(call.world, match, call.Caller().id, call.now);
}

/// Rolls what the caller has to claim under this id, if there is anything.
std::optional<RewardGroup> OpenReward(const Call& call, std::int64_t id) {
  const Team& team = call.Caller();
  for (const PrizeNotice& notice : OpenPrizes(call.world, team, call.now))
    if (notice.rewardId == id) return RewardGroup{{Reward::Cash(notice.prize->cash)}};
  for (const auto& [matchId, match] : call.world.matches) {
    const int side = match.teams[1] == team.id;
    if (match.result && match.Has(team.id) && match.RewardId(side) == id &&
        !call.world.claimedRewards.contains(match.RewardId(side)))
      return MatchReward(call.world, match, side, call.now);
  }
  return std::nullopt;
}

/// What the caller has been paid for a match under this id, if anything.
std::optional<RewardGroup> PaidMatchReward(const Call& call, std::int64_t id) {
  const Id teamId = call.Caller().id;
  for (const auto& [matchId, match] : call.world.matches) {
    if (!match.Has(teamId) || match.RewardId(match.teams[1] == teamId) != id) continue;
    const auto paid = call.world.claimedRewards.find(static_cast<Id>(id));
    if (paid != call.world.claimedRewards.end()) return paid->second;
  }
  return std::nullopt;
}

/// A match's reward that is claimed again, by a game that was closed before it could show it, comes with the same
/// contents and is booked once. "reward" is null for a prize that is claimed already, and for what isn't the caller's.
Json ClaimReward(const Call& call) {
  const std::int64_t id = call.Number("reward_id");
  std::optional<RewardGroup> reward = PaidMatchReward(call, id);
  if (!reward) {
    reward = OpenReward(call, id);
    if (!reward) return {{"success", false}, {"reward", nullptr}};
    Grant(call.Caller(), *reward, call.now);
    call.world.claimedRewards[static_cast<Id>(id)] = *reward;
  }
  return {{"success", true}, {"reward", RewardGroupJson(*reward, call.Caller())}};
}

Json ClaimTutorialReward(const Call& call) {
  Team& team = call.Caller();
  const Match& match = TutorialMatchOf(call.world, team, call.now);
  Json reply = ClaimReward(call);
  if (call.Number("reward_id") == match.RewardId(0)) NoteTutorialDeed(team, "ladder_reward");
  return reply;
}

const Paths paths = {{"match/get-info", GetInfo},
                     {"match/play", PlayMatch},
                     {"team/claim-reward", ClaimReward},
                     {"tutorial/get-fake-match", GetTutorialMatch},
                     {"tutorial/claim-match-reward", ClaimTutorialReward}};

}  // namespace
}  // namespace server
