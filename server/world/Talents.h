#pragma once

#include <concepts>

#include "server/world/Team.h"

// What the staff's talents do. Each level of a talent brings one perk, which its text in the game tells.

namespace server {

/// Amounts are per cent, but where a unit is named.
enum class Perk {
  // The coach's.
  SkillGain,
  AimGain,
  SureAimSkill,  // one of each session's
  CardChance,
  CardCopies,  // more of them
  Experience,
  TrainingRefill,
  TrainingTokens,  // more of them
  // The sports director's.
  Columns,  // more of them
  ChipWorth,
  ChipRarity,
  SpinWait,  // and the one for the next youth
  ChipFit,
  YouthRefill,
  YouthTokens,  // more of them
  // The financial director's.
  StreamCash,
  Views,
  StreamFee,  // cash
  AgentPrice,
  SalePrice,
  SkipPrice,
};

struct TalentLevel {
  Perk perk;
  int amount;
};

/// All three count from 0.
TalentLevel PerkOf(int member, int talent, int level);
/// What all the levels that the team has taken add up to.
int Bonus(const Team& team, Perk perk);
/// 1.1 and 0.9 for a bonus of 10 per cent.
inline double More(const Team& team, Perk perk) { return 1 + Bonus(team, perk) / 100.0; }
inline double Less(const Team& team, Perk perk) { return 1 - Bonus(team, perk) / 100.0; }
/// The same of a whole number, rounded down.
template <std::integral Whole>
Whole Raised(Whole amount, const Team& team, Perk perk) {
  return amount * (100 + Bonus(team, perk)) / 100;
}
template <std::integral Whole>
Whole Lowered(Whole amount, const Team& team, Perk perk) {
  return amount * (100 - Bonus(team, perk)) / 100;
}

/// Gives the team's tokens the cap and the pace that its talents call for.
void FitTokensToTalents(Team& team, Time now);
std::int64_t SalePrice(const Team& seller, const Player& player);

}  // namespace server
