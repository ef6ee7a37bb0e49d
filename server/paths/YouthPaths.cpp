// The youth academy.

#include <algorithm>
#include <numeric>

#include "server/wire/Records.h"
#include "server/world/Onboarding.h"
#include "server/world/Talents.h"
#include "server/world/Transfers.h"

namespace server {
namespace {

constexpr int kRespinTokens = 1;
constexpr int kSkipSpinWaitCash = 500;
constexpr int kSkipYouthWaitCash = 10'000;

/// The tutorial's spins cost nothing and never wait.
enum class Terms { Regular, Tutorial };

int SkipPrice(const Team& team, int cash) { return Lowered(cash, team, Perk::SkipPrice); }

/// A spin that waits keeps the columns that it was made with.
int ColumnCount(const Team& team) {
  const std::size_t waiting = team.academy.spin.size();
  return waiting > 0 ? static_cast<int>(waiting) : Academy::kColumns + Bonus(team, Perk::Columns);
}

/// One of the youth's three best skills, from 1.
int StrengthOf(const Player& youth, Dice& dice) {
  std::array<int, kSkillKeys.size()> skills;
  std::iota(skills.begin(), skills.end(), 0);
  std::ranges::stable_sort(skills, std::greater(), [&](int skill) { return youth.skills[skill]; });
  return skills[dice.Between(0, 2)] + 1;
}

Academy::Column ScoutedColumn(const Team& team, Dice& dice) {
  Academy::Column column = Academy::RollColumn(dice);
  for (Academy::Chip& chip : column) {
    if (dice.Chance(Bonus(team, Perk::ChipRarity) / 100.0)) chip.rarity = std::min(chip.rarity + 1, kTopRarity);
    if (dice.Chance(Bonus(team, Perk::ChipFit) / 100.0)) chip.skill = StrengthOf(team.academy.youth, dice);
    chip.tenths = Raised(Academy::TenthsOf(chip.rarity), team, Perk::ChipWorth);
  }
  return column;
}

Json ColumnJson(const Academy::Column& column) {
  return ArrayOf(column, [](const Academy::Chip& chip) -> Json {
    return {{"s1", chip.skill}, {"v1", chip.tenths}, {"r", chip.rarity}};
  });
}

Json YouthJson(const Call& call) {
  const Team& team = call.Caller();
  Json json = PlayerJson(call.world, nullptr, team.academy.youth, call.now);
  json["sell_value"] = SalePrice(team, team.academy.youth);
  return json;
}

Json AcademyJson(const Call& call) {
  const Team& team = call.Caller();
  const Academy& academy = team.academy;
  const Time youthIn = std::max<Time>(0, academy.youthReadyAt - call.now);
  const Time spinIn = team.NextSpinIn(call.now);
  const int tokens = team.youthTokens.Count(call.now);
  return {{"youth_complete", academy.IsComplete()},
          {"spin_ready", spinIn == 0 && !academy.HasResult()},
          {"respin_ready", !academy.spin.empty()},
          {"can_reset_spin", call.now < academy.nextSpinAt && tokens >= Academy::kSpinTokens},
          {"can_reset_start", youthIn > 0},
          {"accepted_spins", academy.acceptedSpins},
          {"max_spins", Academy::kSpins},
          {"free_respins", 0},
          {"spinner_columns", ColumnCount(team)},
          {"spin_reset_cost", SkipPrice(team, kSkipSpinWaitCash)},
          {"start_reset_cost", SkipPrice(team, kSkipYouthWaitCash)},
          {"tokens", tokens},
          {"respin_cost", kRespinTokens},
          {"spin_cost", Academy::kSpinTokens},
          {"free_respin_in", 0},
          {"next_spin_in", spinIn},
          {"accept_spin_in", 0},
          {"next_youth_ready_in", youthIn},
          {"next_youth_wait", Academy::WaitForYouth(team)},
          {"player", youthIn > 0 ? Json() : YouthJson(call)},
          {"current_spin", ArrayOf(academy.spin, ColumnJson)}};
}

Json GetYouth(const Call& call) {
  Team& team = call.Caller();
  if (call.request.Field("buy_reset") == "1" && call.now < team.academy.youthReadyAt) {
    const int price = SkipPrice(team, kSkipYouthWaitCash);
    if (team.cash < price) throw Refusal{"not_enough_cash"};
    team.cash -= price;
    team.academy.youthReadyAt = call.now;
  }
  return AcademyJson(call);
}

void Pay(const Call& call, int tokens, int cash = 0) {
  Team& team = call.Caller();
  if (team.youthTokens.Count(call.now) < tokens) throw Refusal{"not_enough_tokens"};
  if (team.cash < cash) throw Refusal{"not_enough_cash"};
  team.youthTokens.Add(-tokens, call.now);
  team.cash -= cash;
}

Json SpinJson(const Call& call) {
  Json json = AcademyJson(call);
  json["spin"] = ArrayOf(call.Caller().academy.spin, ColumnJson);
  return json;
}

/// Rolls every column whose number, from 0, isn't held.
void Roll(const Call& call, const std::vector<std::int64_t>& held) {
  Team& team = call.Caller();
  Dice dice = call.world.NextDice("spins", team.id);
  const int columns = ColumnCount(team);
  team.academy.spin.resize(columns);
  for (int column = 0; column < columns; ++column)
    if (std::ranges::count(held, column) == 0) team.academy.spin[column] = ScoutedColumn(team, dice);
  AdvanceMission(call.world, team, Mission::Type::SpinYouth, call.now);
}

/// The tutorial praises the first column, and has the others spun again for something better: so that it comes true.
void SetWonRarity(Academy::Column& column, int rarity) {
  Academy::Chip& won = column[Academy::kMiddleRow];
  won = {.skill = won.skill, .tenths = Academy::TenthsOf(rarity), .rarity = rarity};
}

template <Terms terms>
Json Spin(const Call& call) {
  Academy& academy = call.Caller().academy;
  if (call.now < academy.youthReadyAt || academy.IsComplete()) throw Refusal{"not_available"};
  if (terms == Terms::Regular) {
    const bool skipsWait = call.now < academy.nextSpinAt;
    if (!academy.spin.empty() || (skipsWait && call.request.Field("buy_reset") != "1")) throw Refusal{"not_available"};
    Pay(call, Academy::kSpinTokens, skipsWait ? SkipPrice(call.Caller(), kSkipSpinWaitCash) : 0);
  }
  academy.nextSpinAt = call.now;
  CountDeed(call.world, call.Caller(), Deed::SpinYouth);
  Roll(call, {});
  if (terms == Terms::Tutorial)
    for (int column = 0; const int rarity : {4, 1, 2}) SetWonRarity(academy.spin.at(column++), rarity);
  return SpinJson(call);
}

template <Terms terms>
Json Respin(const Call& call) {
  Academy& academy = call.Caller().academy;
  if (academy.spin.empty()) throw Refusal{"not_available"};
  if (terms == Terms::Tutorial) {
    // It has the player hold the first column, and doesn't say so.
    Roll(call, {0});
    for (const int column : {1, 2}) SetWonRarity(academy.spin.at(column), 3);
  } else {
    const std::vector<std::int64_t> held = call.Numbers("hold");
    Pay(call, kRespinTokens);
    Roll(call, held);
  }
  return SpinJson(call);
}

Json AcceptSpin(const Call& call) {
  Academy& academy = call.Caller().academy;
  if (academy.spin.empty()) throw Refusal{"not_available"};
  for (const Academy::Column& column : academy.spin) {
    const Academy::Chip& won = column[Academy::kMiddleRow];
    double& skill = academy.youth.skills.at(won.skill - 1);
    skill = std::min(100.0, skill + won.tenths / 10.0);
  }
  academy.youth.rebate = academy.youth.Price() * 3 / 4;
  academy.spin.clear();
  ++academy.acceptedSpins;
  const Time wait = Lowered(Academy::kWaitBetweenSpins, call.Caller(), Perk::SpinWait);
  if (!academy.IsComplete()) academy.nextSpinAt = call.now + wait;
  return AcademyJson(call);
}

Json AwaitNextYouth(const Call& call) {
  Team& team = call.Caller();
  team.academy = Academy::WithNextYouth(call.world, team, call.now);
  return AcademyJson(call);
}

Json Hire(const Call& call) {
  Team& team = call.Caller();
  if (!team.academy.IsComplete()) throw Refusal{"not_available"};
  if (call.request.Has("sell_player_id")) {
    Player& sold = Available(team.players, call.Number("sell_player_id"), &Player::id);
    if (sold.onTeam) throw Refusal{"not_available"};
    SellAndReplacePlayer(call.world, team, sold, team.academy.youth, call.now);
  } else {
    if (team.players.size() >= Team::kMostPlayers) throw Refusal{"too_many_players"};
    team.players.emplace_back(team.academy.youth).signedAt = call.now;
  }
  AdvanceMission(call.world, team, Mission::Type::HireYouth, call.now);
  CountDeed(call.world, team, Deed::HireYouth);
  return AwaitNextYouth(call);
}

Json Sell(const Call& call) {
  Team& team = call.Caller();
  if (!team.academy.IsComplete()) throw Refusal{"not_available"};
  team.cash += SalePrice(team, team.academy.youth);
  return AwaitNextYouth(call);
}

Json Junk(const Call& call) {
  if (call.now < call.Caller().academy.youthReadyAt) throw Refusal{"not_available"};
  return AwaitNextYouth(call);
}

/// Does a deed of the tutorial and notes it. Sent again, it only tells how things stand.
Json Once(const Call& call, std::string_view status, Json (*deed)(const Call&)) {
  if (RepeatsTutorialDeed(call.Caller(), status)) return SpinJson(call);
  Json json = deed(call);
  NoteTutorialDeed(call.Caller(), status);
  return json;
}

Json GetTutorialYouth(const Call& call) {
  NoteTutorialDeed(call.Caller(), "youth_create");
  return GetYouth(call);
}

Json SpinInTutorial(const Call& call) { return Once(call, "youth_spin", Spin<Terms::Tutorial>); }

Json RespinInTutorial(const Call& call) { return Once(call, "youth_respin", Respin<Terms::Tutorial>); }

/// The entrance may have finished the tutorial before this comes again.
Json AcceptInTutorial(const Call& call) {
  return call.Caller().academy.spin.empty() ? AcademyJson(call) : Once(call, "youth_accept_spin", AcceptSpin);
}

const Paths paths = {
    {"youth/get", GetYouth},
    {"youth/spin", Spin<Terms::Regular>},
    {"youth/respin", Respin<Terms::Regular>},
    {"youth/accept-spin", AcceptSpin},
    {"youth/hire", Hire},
    {"youth/sell", Sell},
    {"youth/delete", Junk},
    {"tutorial/get-youth", GetTutorialYouth},
    {"tutorial/spin-youth", SpinInTutorial},
    {"tutorial/respin-youth", RespinInTutorial},
    {"tutorial/accept-spin", AcceptInTutorial},
};

}  // namespace
}  // namespace server
