#include "server/match/Round.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "server/world/Team.h"

namespace server {
namespace {

constexpr int kRoundSeconds = 115, kBombSeconds = 40;
constexpr int kWinPay = 3250, kBombWinPay = 3500, kLossPay = 1400, kLossPayStep = 500, kLossPaySteps = 4;
constexpr int kBombTaskPay = 300, kGrenadeKillPay = 300, kPlantConsolation = 800;
/// The difference in a skill that shifts a duel's odds by a factor of e.
constexpr double kSkillScale = 90;
/// Who waits for the other has the better angle.
constexpr double kDefendersEdge = 0.44, kPlantersEdge = 0.1;
/// What the attackers have at the site for each level that their card is ahead, and each early kill that they are.
constexpr double kCardLevelEdge = 0.05, kEarlyKillEdge = 0.08;

/// The early fights that the defenders seek, by their choice of map control. Further out they have the worse angles,
/// and the better team makes more of its skills; near the site skills hardly tell.
struct EarlyFights {
  int fewest, most;
  double attackersEdge, skillsWeight;
};
constexpr EarlyFights kEarlyFights[] = {{0, 2, -0.15, -1}, {1, 3, 0, 0}, {2, 4, 0.12, 1.4}};

constexpr std::array<std::string_view, 3> kAreas = {"A", "MID", "B"};

/// Places in `kSkillKeys`.
enum Skill { kControl, kReflexes, kCrosshair, kCommunication, kMorale, kCalling, kMovement, kGamesense, kGrenades };

/// What a duel can turn on.
struct DuelKind {
  std::string_view type;
  Skill skill;
};
constexpr DuelKind kDuelKinds[] = {{"CONTROL", kControl},
                                   {"CONTROL", kControl},
                                   {"REFLEX", kReflexes},
                                   {"REFLEX", kReflexes},
                                   {"CROSSHAIRPOSITIONING", kCrosshair},
                                   {"CROSSHAIRPOSITIONING", kCrosshair},
                                   {"COMMUNICATION", kCommunication},
                                   {"MORALE", kMorale},
                                   {"CALLING", kCalling},
                                   {"GAMESENSE", kGamesense}};

/// What a card's requirement is called as a role, and the check that decides it.
struct CardTask {
  std::string_view requirement, role, check;
  Skill skill;
};
constexpr CardTask kCardTasks[] = {{"rifle", "RIFLE", "CONTROL", kControl},
                                   {"sniper", "SNIPER", "REFLEX", kReflexes},
                                   {"support", "SUPPORT", "COMMUNICATION", kCommunication},
                                   {"movement", "MOVEMENT", "CONTROL", kMovement},
                                   {"gamesense", "GAMESENSE", "GAMESENSE", kGamesense},
                                   {"flash", "FLASH", "GRENADE", kGrenades},
                                   {"smoke", "SMOKE", "GRENADE", kGrenades},
                                   {"he", "GRENADE", "GRENADE", kGrenades},
                                   {"fire", "MOLOTOV", "GRENADE", kGrenades}};

double Odds(double lead) { return 1 / (1 + std::exp(-lead)); }

const Card* DrawCard(const GamePlan::Half& half, Dice& dice) {
  return half.hand.empty() ? nullptr : dice.Pick(half.hand);
}

/// Pays as much of `amount` as he may hold.
Action Pay(Fighter& fighter, int amount, std::string_view cashType) {
  amount = std::min(amount, Fighter::kMostCash - fighter.cash);
  fighter.cash += amount;
  return {.type = "CASH", .player = fighter.GetId(), .cash = amount, .cashType = cashType};
}

Action Control(int side, std::string_view area) { return {.type = "MAP_CTRL", .area = area, .side = side}; }

double Firepower(const Fighter& fighter) {
  return fighter.Best().gun->power + 0.2 * fighter.Has(Gear::Kevlar) + 0.1 * fighter.Has(Gear::Helmet);
}

}  // namespace

Round::Round(std::array<Squad, 2>& squads, int attackers, MatchRules rules, Dice& dice)
    : squads_(squads),
      attackers_(attackers),
      defenders_(1 - attackers),
      rules_(rules),
      dice_(dice),
      casualties_(squads),
      deadline_(kRoundSeconds) {}

RoundLog Round::Play(Stakes stakes) && {
  log_.attackers = attackers_;
  BuyAll(stakes);
  PlayCard();
  Probe();
  Skirmish();
  if (TakeSite())
    Retake();
  else if (BothStand())
    End(defenders_, "TIMEOUT");
  else
    End(Standing(attackers_) > 0 ? attackers_ : defenders_, "KILL");
  return std::move(log_);
}

double Round::SkillsLead() const {
  const auto mean = [](const std::vector<double>& aptitudes) {
    return std::accumulate(aptitudes.begin(), aptitudes.end(), 0.0) / static_cast<double>(aptitudes.size());
  };
  const double attack = mean(squads_[attackers_].plan.attack.aptitudes);
  return (attack - mean(squads_[defenders_].plan.defence.aptitudes)) / kSkillScale;
}

double Round::Ability(const Fighter& fighter, std::size_t skill) const {
  const Squad& squad = squads_[fighter.side];
  const GamePlan::Half& half = squad.plan.For(fighter.side == attackers_ ? Duty::Attack : Duty::Defence);
  return std::lerp(fighter.player->skills[skill], half.aptitudes[&fighter - squad.fighters.data()],
                   GamePlan::kPositionsShare);
}

bool Round::BothStand() const { return Standing(0) > 0 && Standing(1) > 0; }

bool Round::GivesUp(int side, double chance) {
  return Standing(1 - side) - Standing(side) >= 2 && dice_.Chance(chance);
}

int Round::Pass(int fewest, int most) { return time_ = std::min(time_ + dice_.Between(fewest, most), deadline_); }

void Round::BuyAll(Stakes stakes) {
  for (const int side : {0, 1}) {
    std::vector<Purchase> purchases = Buy(squads_[side], side == attackers_, stakes, dice_);
    if (!purchases.empty()) log_.actions.push_back({.type = "TEAMBUY", .purchases = std::move(purchases)});
    for (const Fighter& fighter : squads_[side].fighters) {
      log_.equipmentValue[side] += fighter.EquipmentValue();
      log_.starts.push_back({fighter.GetId(), fighter.cash, fighter.Carried()});
    }
  }
}

void Round::PlayCard() {
  const Card* attack = DrawCard(squads_[attackers_].plan.attack, dice_);
  const Card* defence = DrawCard(squads_[defenders_].plan.defence, dice_);
  if (!attack || !defence) return;
  const std::string_view zone = attack->type->zone == "M" ? "MID" : attack->type->zone;
  site_ = zone != "MID" ? zone : dice_.Chance(0.5) ? "A" : "B";

  Action pick{.type = "CARD_PICK", .time = Pass(4, 9), .area = zone, .cards = std::array<int, 2>()};
  (*pick.cards)[attackers_] = attack->type->id;
  (*pick.cards)[defenders_] = defence->type->id;
  std::vector<Fighter*> crew = casualties_.Alive(attackers_);
  dice_.Shuffle(crew);
  const int levelsAhead = PowerOf(*attack) - PowerOf(*defence);
  const double lead = 0.1 * levelsAhead + (attack->type->zone == defence->type->zone ? -0.6 : 0.3);
  int balance = 0;
  for (const std::string_view requirement : attack->type->requirements) {
    const CardTask& task = *std::ranges::find(kCardTasks, requirement, &CardTask::requirement);
    const Player& player = *crew[pick.roles.size() % crew.size()]->player;
    const double rival = AnyOf(defenders_).player->skills[task.skill];
    const bool succeeds = dice_.Chance(Odds(lead + (player.skills[task.skill] - rival) / kSkillScale));
    balance += succeeds ? 1 : -1;
    pick.roles.emplace_back(player.id, task.role);
    pick.results.push_back({.type = task.check, .outcome = succeeds ? "SUCCESS" : "FAIL", .player = player.id});
  }
  pick.outcome = balance > 0 ? "SUCCESS" : "FAIL";
  const int holders = balance > 0 ? attackers_ : defenders_;
  for (int kills = 0; kills < 2 && dice_.Chance(0.1); ++kills) pick.results.push_back(PickOff(holders));
  pick.results.push_back(Control(holders, zone));
  edge_ += kCardLevelEdge * levelsAhead + (balance > 0 ? 0.06 : -0.04) * attack->type->risk;
  log_.actions.push_back(std::move(pick));
}

void Round::Probe() {
  const int side = dice_.Between(0, 1);
  if (!dice_.Chance(0.25) || !BothStand()) return;
  const std::string_view area = dice_.Pick(kAreas);
  Pass(2, 5);
  Action& action = log_.actions.emplace_back(dice_.Chance(0.4) ? PickOff(side) : Control(side, area));
  action.time = time_;
  action.area = area;
}

Action Round::PickOff(int side) {
  Fighter& shooter = AnyOf(side);
  Fighter& victim = AnyOf(1 - side);
  const bool headshot = dice_.Chance(0.38);
  const Blow blow = casualties_.Strike(shooter, victim, shooter.Best().id, 100, headshot, time_);
  return DamageAction({blow, {victim.GetId(), victim.Best().id}, headshot ? "HEAD" : "CHEST"}, shooter,
                      shooter.Best().gun->killReward);
}

void Round::Skirmish() {
  const EarlyFights& sought = kEarlyFights[squads_[defenders_].plan.mapControl - 1];
  const double edge = rules_ < MatchRules::EarlyFights ? 0 : sought.attackersEdge + sought.skillsWeight * SkillsLead();
  const int leadBefore = Standing(attackers_) - Standing(defenders_);
  for (int left = dice_.Between(sought.fewest, sought.most); left > 0 && BothStand(); --left) {
    Pass(6, 14);
    Fight(dice_.Pick(kAreas), edge);
  }
  edge_ += kEarlyKillEdge * (Standing(attackers_) - Standing(defenders_) - leadBefore);
}

bool Round::TakeSite() {
  Pass(8, 24);
  // The others are elsewhere on the map, and come for the retake.
  const int away = Standing(defenders_) - dice_.Between(1, 3);
  while (BothStand() && Standing(defenders_) > away && time_ < deadline_) {
    if (GivesUp(attackers_, 0.12)) return false;
    Fight(site_, edge_ - kDefendersEdge);
    Pass(1, 7);
  }
  if (BothStand() && dice_.Chance(0.06))
    log_.actions.push_back({.type = "BOMB_PLANT",
                            .time = Pass(1, 3),
                            .outcome = "FAIL",
                            .area = site_,
                            .player = AnyOf(attackers_).GetId()});
  if (!BothStand() || Pass(3, 6) >= deadline_) return false;

  Fighter& planter = AnyOf(attackers_);
  log_.actions.push_back({.type = "BOMB_PLANT",
                          .time = time_,
                          .outcome = "SUCCESS",
                          .area = site_,
                          .player = planter.GetId(),
                          .results = {Pay(planter, kBombTaskPay, "BOMB_PLANT_REWARD")}});
  deadline_ = time_ + kBombSeconds;
  return planted_ = true;
}

void Round::Retake() {
  Pass(8, 18);
  while (BothStand() && time_ < deadline_ && !GivesUp(defenders_, 0.4)) {
    Fight(site_, kPlantersEdge);
    Pass(1, 6);
  }
  if (Standing(defenders_) == 0) return End(attackers_, "KILL");
  if (Standing(attackers_) > 0) return Explode();
  Defuse();
}

void Round::Defuse() {
  const std::vector<Fighter*> left = casualties_.Alive(defenders_);
  Fighter& defuser = **std::ranges::max_element(left, {}, [](const Fighter* one) { return one->Has(Gear::Kit); });
  const int seconds = defuser.Has(Gear::Kit) ? 5 : 10;
  Action attempt{.type = "BOMB_DEFUSE", .time = Pass(seconds, seconds), .area = site_, .player = defuser.GetId()};
  const bool inTime = time_ < deadline_;
  attempt.outcome = inTime ? "SUCCESS" : "FAIL";
  if (inTime) attempt.results = {Pay(defuser, kBombTaskPay, "BOMB_DEFUSE_REWARD")};
  log_.actions.push_back(std::move(attempt));
  inTime ? End(defenders_, "BOMB_DEFUSE") : Explode();
}

void Round::Explode() {
  time_ = deadline_;
  for (const int side : {0, 1}) {
    for (Fighter* fighter : casualties_.Alive(side)) {
      if (!dice_.Chance(side == defenders_ ? 0.2 : 0.04)) continue;
      log_.actions.push_back({.type = "PLAYER_DAMAGE",
                              .time = time_,
                              .area = site_,
                              .player = fighter->GetId(),
                              .blastDamage = casualties_.Health(*fighter)});
      casualties_.KillByBomb(*fighter);
    }
  }
  End(attackers_, "BOMB_EXPLODE");
}

void Round::End(int winner, std::string_view winType) {
  log_.winner = winner;
  log_.winType = winType;
  casualties_.Close(winner);
  PickUpGuns();
  PayAll();
  for (const int side : {0, 1}) {
    for (Fighter* dead : casualties_.Dead(side)) {
      dead->LoseAll();
      ++log_.killed[side];
    }
  }
}

void Round::PickUpGuns() {
  for (Fighter* finder : casualties_.Alive(log_.winner)) {
    for (Fighter* dead : casualties_.Dead(1 - log_.winner)) {
      if (!dead->primary.gun || dead->primary.gun->power < finder->Best().gun->power + 0.28) continue;
      finder->primary = std::exchange(dead->primary, {});
      log_.actions.push_back({.type = "PICKUP", .player = finder->GetId(), .weapon = finder->primary.id});
      break;
    }
  }
}

void Round::PayAll() {
  Squad& winners = squads_[log_.winner];
  Squad& losers = squads_[1 - log_.winner];
  const int lossPay = kLossPay + kLossPayStep * std::min(losers.lossStreak++, kLossPaySteps) +
                      (planted_ && log_.winner == defenders_ ? kPlantConsolation : 0);
  winners.lossStreak = 0;
  for (Fighter& fighter : winners.fighters)
    log_.actions.push_back(Pay(fighter, planted_ ? kBombWinPay : kWinPay, "ROUND_END"));
  for (Fighter& fighter : losers.fighters) log_.actions.push_back(Pay(fighter, lossPay, "ROUND_END"));
}

void Round::Fight(std::string_view area, double edge) {
  const int throwers = dice_.Between(0, 1);
  Fighter& thrower = AnyOf(throwers);
  Throw(thrower, AnyOf(1 - throwers), area);
  if (!BothStand()) return;

  const std::size_t firstFight = log_.actions.size();
  Fighter& first = AnyOf(attackers_);
  Fighter* const star = Duel(first, AnyOf(defenders_), area, edge);
  int kills = star ? 1 : 0;
  while (star && BothStand() && dice_.Chance(0.5)) {
    Pass(1, 3);
    Fighter& next = AnyOf(1 - star->side);
    if ((star->side == attackers_ ? Duel(*star, next, area, edge) : Duel(next, *star, area, edge)) != star) break;
    ++kills;
  }
  if (kills >= 3 || (kills == 2 && dice_.Chance(0.08))) MarkHighlight(firstFight, *star, area);
}

void Round::Throw(Fighter& thrower, Fighter& target, std::string_view area) {
  const Gear grenade = dice_.Pick(std::array{Gear::Smoke, Gear::Flash, Gear::Frag, Gear::Molotov});
  if (!thrower.Has(grenade)) return;
  thrower.Set(grenade, false);
  const bool lands =
      dice_.Chance(Odds(0.4 + (thrower.player->skills[kGrenades] - target.player->skills[kGamesense]) / kSkillScale));
  Action action{.type = "GRENADE",
                .time = time_,
                .outcome = lands ? "SUCCESS" : "FAIL",
                .area = area,
                .player = thrower.GetId(),
                .enemy = target.GetId(),
                .weapon = GearId(grenade)};
  if (lands && (grenade == Gear::Smoke || grenade == Gear::Flash)) {
    edge_ += thrower.side == attackers_ ? 0.1 : -0.1;
    action.results = {Control(thrower.side, area)};
  } else if (lands) {
    const Blow blow = casualties_.Strike(thrower, target, GearId(grenade), dice_.Between(12, 52), false, time_);
    action.results = {DamageAction({blow, {target.GetId(), target.Best().id}}, thrower, kGrenadeKillPay)};
  }
  log_.actions.push_back(std::move(action));
}

Fighter* Round::Duel(Fighter& attacker, Fighter& defender, std::string_view area, double edge) {
  const DuelKind& kind = dice_.Pick(kDuelKinds);
  const auto form = [&](const Fighter& fighter) {
    return Ability(fighter, kind.skill) / kSkillScale + Firepower(fighter) + casualties_.Health(fighter) / 130.0;
  };
  const bool attackerWins = dice_.Chance(Odds(edge + form(attacker) - form(defender)));
  Fighter& winner = attackerWins ? attacker : defender;
  Fighter& loser = attackerWins ? defender : attacker;

  const bool headshot = dice_.Chance(winner.Best().gun->slot == "awp" ? 0.1 : 0.38);
  const int answer = dice_.Chance(0.45) ? std::min(dice_.Between(8, 62), casualties_.Health(winner) - 1) : 0;
  const int damage = headshot || dice_.Chance(0.7) ? 100 : dice_.Between(18, 74);
  const Blow lost = casualties_.Strike(loser, winner, loser.Best().id, answer, false, time_);
  const Blow won = casualties_.Strike(winner, loser, winner.Best().id, damage, headshot, time_);
  const std::string_view hitArea = headshot ? "HEAD" : dice_.Pick(std::array{"CHEST", "CHEST", "CHEST", "ARM", "LEG"});

  // It is told from the side of the one who sought it, which is mostly its winner.
  const bool winnerBegan = dice_.Chance(0.7);
  const Exchange exchange = winnerBegan ? Exchange{won, lost, hitArea} : Exchange{lost, won, hitArea};
  constexpr std::string_view kOutcomes[2][2] = {{"FAIL", "CRITICAL_FAIL"}, {"SUCCESS", "CRITICAL_SUCCESS"}};
  Action duel{.type = kind.type,
              .time = time_,
              .outcome = kOutcomes[winnerBegan][headshot],
              .area = area,
              .player = exchange.dealt.player,
              .enemy = exchange.returned.player};
  duel.results.push_back(DamageAction(exchange, winner, winner.Best().gun->killReward));
  if (won.kills && winnerBegan && dice_.Chance(0.2)) duel.results.push_back(Control(winner.side, area));
  log_.actions.push_back(std::move(duel));
  return won.kills ? &winner : nullptr;
}

Action Round::DamageAction(const Exchange& exchange, Fighter& winner, int reward) {
  Action action{.type = "PLAYER_DAMAGE", .exchange = exchange};
  if (exchange.Winning().kills) action.results.push_back(Pay(winner, reward, "NOTHING"));
  return action;
}

void Round::MarkHighlight(std::size_t firstFight, const Fighter& star, std::string_view area) {
  if (std::exchange(hasHighlight_, true)) return;
  Highlight highlight{dice_.Between(1, 1'000'000'000), star.GetId(), star.side == attackers_};
  for (const Action& duel : std::span(log_.actions).subspan(firstFight)) {
    const Exchange& fight = *duel.results.front().exchange;
    if (fight.Winning().kills) highlight.fights.push_back(fight);
  }
  log_.actions.insert(log_.actions.begin() + static_cast<std::ptrdiff_t>(firstFight),
                      {.type = "HIGHLIGHT", .area = area, .highlight = std::move(highlight)});
}

}  // namespace server
