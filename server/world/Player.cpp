#include "server/world/Player.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "server/world/World.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

/// By role and skill; each row adds up to 1. The game's help tells which skills matter for whom.
constexpr Skills kRoleWeights[kRoleKeys.size()] = {
    {0.35, 0.15, 0.25, 0, 0, 0, 0.15, 0, 0.10, 0, 0, 0},     // rifler
    {0, 0.45, 0.10, 0.05, 0.15, 0, 0.05, 0.20, 0, 0, 0, 0},  // sniper
    {0.20, 0, 0.15, 0, 0.05, 0.15, 0, 0.05, 0.40, 0, 0, 0},  // support
    {0, 0, 0, 0.25, 0.20, 0.40, 0, 0.15, 0, 0, 0, 0},        // leader
    {0, 0, 0, 0, 0, 0, 0, 0, 0, 0.35, 0.35, 0.30},           // streamer
};
constexpr Skills kFirstRoleWeights[kRoleKeys.size()] = {
    {0.35, 0.15, 0.25, 0, 0, 0, 0.15, 0.10, 0, 0, 0, 0}, {0, 0.40, 0.30, 0, 0, 0, 0.15, 0.15, 0, 0, 0, 0},
    {0.10, 0, 0, 0.25, 0.15, 0, 0, 0.10, 0.40, 0, 0, 0}, {0, 0, 0, 0.20, 0.15, 0.40, 0, 0.25, 0, 0, 0, 0},
    {0, 0, 0, 0, 0, 0, 0, 0, 0, 0.35, 0.35, 0.30},
};

Skills MakeSkills(Dice& dice, Role role, double level) {
  Skills skills;
  for (std::size_t skill = 0; skill < skills.size(); ++skill) {
    const double talent = 45 * kRoleWeights[static_cast<int>(role)][skill] - 9;
    skills[skill] = std::clamp(dice.Real(level + talent - 7, level + talent + 7), 1.0, 99.0);
  }
  return skills;
}

}  // namespace

double RoleValue(const Skills& skills, Role role, MatchRules rules) {
  const auto& table = rules < MatchRules::RoleWeights ? kFirstRoleWeights : kRoleWeights;
  return std::inner_product(skills.begin(), skills.end(), table[static_cast<int>(role)].begin(), 0.0);
}

double Stats::Rating() const {
  if (rounds == 0) return 0;
  const double points = 0.55 * kills + 0.12 * assists + 0.0025 * damage + 0.45 * survived + 0.38 * kast;
  return std::round(100 * points / rounds) / 100;
}

Stats& Stats::operator+=(const Stats& more) {
  for (int Stats::* const figure :
       {&Stats::rounds, &Stats::kills, &Stats::deaths, &Stats::assists, &Stats::damage, &Stats::headshots, &Stats::kast,
        &Stats::traded, &Stats::survived, &Stats::multiKills, &Stats::openingKills, &Stats::clutchesWon})
    this->*figure += more.*figure;
  return *this;
}

std::int64_t Player::Price() const {
  const double strength = Strength();
  return 100 * std::llround(5 + strength * strength * strength / 120);
}

Id Player::SlotId(std::string_view slot) const {
  const auto place = std::ranges::find(kWeaponSlots, slot);
  if (place == kWeaponSlots.end()) throw std::out_of_range("There is no weapon slot " + std::string(slot));
  return firstSlotId + static_cast<Id>(place - kWeaponSlots.begin());
}

Player MakePlayer(World& world, Dice& dice, std::string_view country, Role role, double level, Time now) {
  const Nation& nation = NationOf(country);
  Player player;
  player.id = world.NextId();
  player.firstSlotId = world.NextId(kWeaponSlots.size());
  player.firstName = dice.Pick(nation.firstNames);
  player.lastName = dice.Pick(nation.lastNames);
  player.nickname = world.NextNickname();
  player.country = country;
  player.born = now - kDay * dice.Between(18 * 366, 29 * 365);
  player.role = role;
  player.skills = MakeSkills(dice, role, level);
  player.looksSeed = dice.Between(1, 1'000'000'000);
  return player;
}

void Specialise(Player& player) {
  constexpr double kLead = 3;
  const Skills& own = kRoleWeights[static_cast<int>(player.role)];
  const auto isRival = [&](const Skills& other) {
    const auto role = static_cast<Role>(&other - kRoleWeights);
    return role != player.role && RoleValue(player.skills, role) > player.Strength() - kLead;
  };
  for (const Skills* rival; (rival = std::ranges::find_if(kRoleWeights, isRival)) != std::end(kRoleWeights);)
    for (std::size_t skill = 0; skill < own.size(); ++skill)
      player.skills[skill] = std::clamp(player.skills[skill] + own[skill] - (*rival)[skill], 1.0, 99.0);
}

}  // namespace server
