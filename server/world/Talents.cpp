#include "server/world/Talents.h"

#include <cmath>

namespace server {
namespace {

using enum Perk;
using Levels = std::array<TalentLevel, Staff::kTopTalentLevel>;

constexpr Levels Always(TalentLevel each) { return {each, each, each, each, each}; }
constexpr Levels ButFourth(TalentLevel each, TalentLevel fourth) { return {each, each, each, fourth, each}; }

constexpr Levels kTalents[Staff::kMembers][Staff::kTalents] = {
    {
        Always({SkillGain, 4}),
        ButFourth({AimGain, 6}, {SureAimSkill, 1}),
        ButFourth({CardChance, 5}, {CardCopies, 1}),
        Always({Experience, 5}),
        ButFourth({TrainingRefill, 5}, {TrainingTokens, 1}),
    },
    {
        {{{Columns, 1}, {Columns, 1}, {ChipWorth, 10}, {ChipWorth, 10}, {ChipWorth, 10}}},
        Always({ChipRarity, 3}),
        Always({SpinWait, 10}),
        Always({ChipFit, 4}),
        ButFourth({YouthRefill, 5}, {YouthTokens, 2}),
    },
    {
        {{{StreamCash, 10}, {StreamCash, 10}, {StreamCash, 10}, {Views, 15}, {Views, 15}}},
        {{{StreamFee, 200}, {StreamFee, 100}, {StreamFee, 100}, {StreamFee, 100}, {StreamFee, 100}}},
        Always({AgentPrice, 4}),
        Always({Perk::SalePrice, 5}),
        Always({SkipPrice, 8}),
    },
};

void Fit(Tokens& tokens, const Tokens& plain, int more, double share, Time now) {
  // What has come so far came at the old pace.
  tokens.Add(0, now);
  tokens.max = plain.max + more;
  tokens.period = std::llround(static_cast<double>(plain.period) * share);
}

}  // namespace

TalentLevel PerkOf(int member, int talent, int level) { return kTalents[member][talent].at(level); }

int Bonus(const Team& team, Perk perk) {
  int sum = 0;
  for (int member = 0; member < Staff::kMembers; ++member)
    for (int talent = 0; talent < Staff::kTalents; ++talent)
      for (int level = 0; level < team.staff.talents[member][talent]; ++level)
        if (const TalentLevel taken = PerkOf(member, talent, level); taken.perk == perk) sum += taken.amount;
  return sum;
}

void FitTokensToTalents(Team& team, Time now) {
  const Team plain;
  Fit(team.trainingTokens, plain.trainingTokens, Bonus(team, TrainingTokens), Less(team, TrainingRefill), now);
  Fit(team.youthTokens, plain.youthTokens, Bonus(team, YouthTokens), Less(team, YouthRefill), now);
}

std::int64_t SalePrice(const Team& seller, const Player& player) {
  return Raised(player.SellValue(), seller, Perk::SalePrice);
}

}  // namespace server
