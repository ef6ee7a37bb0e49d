#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>

#include "server/world/Dice.h"
#include "server/world/Units.h"

namespace server {

struct World;

/// A skill's number on the wire is its place here plus 1.
inline constexpr std::array<std::string_view, 12> kSkillKeys = {"control",  "reflexes",    "crosshair", "communication",
                                                                "morale",   "calling",     "movement",  "gamesense",
                                                                "grenades", "channelmeta", "charisma",  "enthusiasm"};
/// Each from 0 to 100.
using Skills = std::array<double, kSkillKeys.size()>;

enum class Role { Rifler, Sniper, Support, Leader, Streamer };
inline constexpr std::array<std::string_view, 5> kRoleKeys = {"rif", "sni", "sup", "igl", "str"};

/// Sets of rules, each named after what it changed. A match replays by those of its time.
enum class MatchRules { First, RoleWeights, EarlyFights, Current = EarlyFights };

/// The weighted mean of the skills that count for a role.
double RoleValue(const Skills& skills, Role role, MatchRules rules = MatchRules::Current);

/// Of a career, a match or one map.
struct Stats {
  int rounds = 0;
  int kills = 0;
  int deaths = 0;
  int assists = 0;
  int damage = 0;
  int headshots = 0;
  int kast = 0;  // rounds with a kill, an assist, survival or a traded death
  int traded = 0;
  int survived = 0;
  int multiKills = 0;
  int openingKills = 0;
  int clutchesWon = 0;

  /// About 1 for an average player; 0 before the first round.
  double Rating() const;
  Stats& operator+=(const Stats& more);
};
SAVED(Stats, rounds, kills, deaths, assists, damage, headshots, kast, traded, survived, multiKills, openingKills,
      clutchesWon)

struct Player {
  Id id = 0;
  std::string firstName;
  std::string lastName;
  std::string nickname;
  std::string country;
  Time born = 0;
  Time signedAt = 0;
  Role role = Role::Rifler;  // what he is best at
  bool onTeam = false;       // of the five who play; else in the academy
  bool isStreaming = false;
  Skills skills = {};
  Skills lastGains = {};  // of the last training
  Stats career;
  int views = 0;
  int subscriptions = 0;
  std::uint32_t looksSeed = 0;
  Id firstSlotId = 0;
  std::int64_t rebate = 0;  // how far below his price he was signed; of a youth, three quarters of it

  /// How well he plays his role, 0 to 100.
  double Strength() const { return RoleValue(skills, role); }
  std::int64_t Price() const;
  /// Who was a present or comes from the academy doesn't bring in what he would have cost.
  std::int64_t SellValue() const { return std::max<std::int64_t>(0, Price() - rebate) * 2 / 5; }
  /// The weapon reference id of one of `kWeaponSlots`.
  Id SlotId(std::string_view slot) const;
};
SAVED(Player, id, firstName, lastName, nickname, country, born, signedAt, role, onTeam, isStreaming, skills, lastGains,
      career, views, subscriptions, looksSeed, firstSlotId, rebate)

/// A grown player without a team or a career, whose skills lie around `level`.
Player MakePlayer(World& world, Dice& dice, std::string_view country, Role role, double level, Time now);
/// Shifts his skills until he is plainly better in his own role than in any other.
void Specialise(Player& player);

}  // namespace server
