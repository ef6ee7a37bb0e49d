// The gamer room and its training.

#include <algorithm>
#include <numeric>

#include "server/wire/Records.h"
#include "server/world/Talents.h"
#include "server/world/competitions/Circuit.h"

namespace server {
namespace {

constexpr int kXpPerTraining = 60;
constexpr int kSkillsPerTraining = 2;  // the game shows no more
constexpr int kAimSkills = 3;          // the first ones

Json GetGameRoom(const Call& call) {
  const Team* team = call.world.FindTeam(call.Number("team_id"));
  if (!team) throw HttpError{404};
  return {{"team", RankedTeamJson(call.world, *team)},
          {"players", SquadJson(call.world, *team, call.now)},
          {"staff", {{"level", team->staff.Level()}, {"xp", team->staff.xp}}},
          {"training", TokensJson(team->trainingTokens, call.now)}};
}

/// Raises some skills, the less the higher they are, and tells which.
Json Practise(Dice& dice, const Team& team, Player& player) {
  std::array<int, kSkillKeys.size()> order;
  std::iota(order.begin(), order.end(), 0);
  dice.Shuffle(order);
  if (Bonus(team, Perk::SureAimSkill) > 0)
    std::swap(order.front(), *std::ranges::find_if(order, [](int skill) { return skill < kAimSkills; }));
  Json raised = Json::array();
  for (const int skill : std::span(order).first(kSkillsPerTraining)) {
    const double room = 100 - player.skills[skill];
    const double coaching = More(team, Perk::SkillGain) * (skill < kAimSkills ? More(team, Perk::AimGain) : 1);
    const double gain = Hundredths(dice.Real(room / 200, room / 80) * coaching);
    if (gain == 0) continue;
    player.lastGains[skill] = gain;
    player.skills[skill] += gain;
    raised.push_back({{"skill", skill + 1}, {"score", gain}, {"value", player.skills[skill]}});
  }
  return raised;
}

/// One who streams wins viewers and cash, one who trains skill and now and then a card.
Json TrainPlayer(const Call& call, Dice& dice, Team& team, Player& player) {
  player.lastGains = {};
  Json skills = Json::array();
  RewardGroup earned;
  int views = 0;
  if (player.isStreaming) {
    views = static_cast<int>(RoleValue(player.skills, Role::Streamer) * dice.Real(8, 14) * More(team, Perk::Views));
    const int takings = static_cast<int>(views * More(team, Perk::StreamCash));
    earned.rewards.push_back(Reward::Cash(takings + Bonus(team, Perk::StreamFee)));
  } else {
    skills = Practise(dice, team, player);
    if (dice.Chance(0.4 + Bonus(team, Perk::CardChance) / 100.0))
      earned.rewards.push_back(Reward::Cards(PickCard(dice, RollRarity(dice)), 1 + Bonus(team, Perk::CardCopies)));
  }
  const int subscriptions = views / 25;
  player.views += views;
  player.subscriptions += subscriptions;
  Grant(team, earned, call.now);
  return {{"type", player.isStreaming ? "streaming" : "training"},
          {"views", player.views},
          {"views_added", views},
          {"subscriptions", player.subscriptions},
          {"subscriptions_added", subscriptions},
          {"reward", RewardGroupJson(earned, team)},
          {"skills", std::move(skills)},
          {"player", PlayerJson(call.world, &team, player, call.now)}};
}

Json RunTeamTraining(const Call& call) {
  Team& team = call.Caller();
  if (team.trainingTokens.Count(call.now) < 1) throw Refusal{"not_enough_tokens"};
  PlayDueMatches(call.world, team, call.now);
  team.trainingTokens.Add(-1, call.now);
  const int xp = static_cast<int>(std::lround(kXpPerTraining * More(team, Perk::Experience)));
  team.staff.xp += xp;
  AdvanceMission(call.world, team, Mission::Type::Train, call.now);
  if (std::ranges::any_of(team.players, &Player::isStreaming))
    AdvanceMission(call.world, team, Mission::Type::TrainWithAStreamer, call.now);
  CountDeed(call.world, team, Deed::Train);

  Dice dice = call.world.DiceFor("training", team.id).For("xp", team.staff.xp);
  Json results = Json::array();
  for (Player& player : team.players) results.push_back(TrainPlayer(call, dice, team, player));

  const int level = team.staff.Level();
  return {{"results", std::move(results)},
          {"xp_points", xp},
          {"staff_level",
           {{"level", level},
            {"current_xp", team.staff.xp},
            {"level_xp", Staff::LevelXp(level)},
            {"next_level_xp", Staff::LevelXp(level + 1)}}},
          {"token_info", TokensJson(team.trainingTokens, call.now)}};
}

const Paths paths = {{"team/get-game-room", GetGameRoom}, {"training/run-team-training", RunTeamTraining}};

}  // namespace
}  // namespace server
