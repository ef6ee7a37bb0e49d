#include "server/match/Simulation.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "server/match/Round.h"
#include "server/world/Team.h"

namespace server {
namespace {

constexpr int kHalf = 15, kOvertimeHalf = 3;
constexpr int kStartCash = 800, kOvertimeCash = 10'000;

// Fitted to what the simulation gives.
/// The points of skill that one level on every card is worth.
constexpr double kCardLevelWorth = 1.9;
/// The difference in strength that shifts the odds on a map by a factor of e.
constexpr double kStrengthScale = 85;
/// What a team's choice of map control does to those odds: how much more a lead tells, and what it costs.
struct ControlOdds {
  double lead, cost;
};
constexpr ControlOdds kControlOdds[] = {{-0.12, 0.03}, {0, 0}, {0.33, 0.1}};
/// The skills that a duel or a grenade can turn on are the first of `kSkillKeys`.
constexpr int kFightingSkills = 9;

/// Where a round lies in the order of halves and overtimes.
struct Schedule {
  explicit Schedule(int round) {
    const int overtime = round - 2 * kHalf;
    isOvertime = overtime >= 0;
    const int length = isOvertime ? kOvertimeHalf : kHalf;
    const int played = isOvertime ? overtime : round;
    opensHalf = played % length == 0;
    closesHalf = played % length == length - 1;
    // An overtime begins on the sides on which the half before it ended.
    sidesChanged = isOvertime ? (played / length + 1) / 2 % 2 == 0 : played >= length;
    winningScore = kHalf + 1 + (isOvertime ? kOvertimeHalf * (played / (2 * length) + 1) : 0);
  }

  bool isOvertime, opensHalf, closesHalf, sidesChanged;
  int winningScore;
};

Squad MakeSquad(const Team& team, int side, std::vector<Stats>& stats) {
  Squad squad{&team, {}};
  const std::vector<const Player*> lineUp = team.LineUp();
  stats.resize(lineUp.size());
  for (const Player* player : lineUp) squad.fighters.push_back({player, &stats[squad.fighters.size()], side});
  return squad;
}

void BeginHalf(Squad& squad, int cash) {
  squad.lossStreak = 0;
  for (Fighter& fighter : squad.fighters) {
    fighter.LoseAll();
    fighter.cash = cash;
  }
}

MapLog PlayMap(std::array<Squad, 2>& squads, std::string_view map, Dice& dice, MatchRules rules, int mostRounds) {
  MapLog log{.map = map, .rounds = {}};
  for (Squad& squad : squads) squad.plan = GamePlan(*squad.team, map, rules);
  const int firstAttackers = dice.Between(0, 1);
  while (std::ssize(log.rounds) < mostRounds) {
    const Schedule schedule(static_cast<int>(log.rounds.size()));
    Stakes stakes = Stakes::Usual;
    if (schedule.closesHalf || std::ranges::max(log.score) == schedule.winningScore - 1) stakes = Stakes::LastChance;
    if (schedule.opensHalf) {
      for (Squad& squad : squads) BeginHalf(squad, schedule.isOvertime ? kOvertimeCash : kStartCash);
      stakes = Stakes::FirstOfHalf;
    }
    const int attackers = schedule.sidesChanged ? 1 - firstAttackers : firstAttackers;
    RoundLog& round = log.rounds.emplace_back(Round(squads, attackers, rules, dice).Play(stakes));
    round.score = log.score;
    if (++log.score[round.winner] == schedule.winningScore) break;
  }
  return log;
}

double Mean(const auto& things, const auto& valueOf) {
  double sum = 0;
  for (const auto& thing : things) sum += valueOf(thing);
  return things.empty() ? 0 : sum / static_cast<double>(things.size());
}

double FightingSkill(const Player* player) {
  return Mean(std::span(player->skills).first(kFightingSkills), std::identity());
}

}  // namespace

MatchLog Simulate(const Team& first, const Team& second, std::span<const std::string_view> maps, Dice dice,
                  MatchRules rules, int mostRounds) {
  MatchLog log;
  std::array squads = {MakeSquad(first, 0, log.stats[0]), MakeSquad(second, 1, log.stats[1])};
  std::array<std::size_t, 2> won = {};
  for (const std::string_view map : maps) {
    const int winner = log.maps.emplace_back(PlayMap(squads, map, dice, rules, mostRounds)).Winner();
    if (++won[winner] > maps.size() / 2) break;
  }
  return log;
}

double MapStrength(const Team& team, std::string_view map) {
  const GamePlan plan(team, map);
  const double skill = Mean(team.LineUp(), FightingSkill);
  return 10 * Mean(std::array{&plan.attack, &plan.defence}, [&](const GamePlan::Half* half) {
           return std::lerp(skill, Mean(half->aptitudes, std::identity()), GamePlan::kPositionsShare) +
                  kCardLevelWorth * Mean(half->hand, [](const Card* card) { return PowerOf(*card); });
         });
}

int WinChance(const Team& first, const Team& second, std::string_view map) {
  const ControlOdds& ours = kControlOdds[first.tactics[MapIndex(map)].mapControl - 1];
  const ControlOdds& theirs = kControlOdds[second.tactics[MapIndex(map)].mapControl - 1];
  const double strength = (MapStrength(first, map) - MapStrength(second, map)) / kStrengthScale;
  const double lead = strength * (1 + ours.lead + theirs.lead) - ours.cost + theirs.cost;
  return std::clamp(static_cast<int>(std::lround(100 / (1 + std::exp(-lead)))), 1, 99);
}

}  // namespace server
