// The youth academy.

#include <algorithm>

#include "server/wire/Records.h"

namespace server {
namespace {

constexpr int kSpinTokens = 2;
constexpr int kRespinTokens = 1;
constexpr int kSkipSpinWaitCash = 2'500;
constexpr int kSkipYouthWaitCash = 10'000;

Json ColumnJson(const Academy::Column& column) {
  return ArrayOf(column, [](const Academy::Chip& chip) -> Json {
    return {{"s1", chip.skill}, {"v1", chip.tenths}, {"r", chip.rarity}};
  });
}

Json AcademyJson(const Call& call) {
  const Team& team = call.Caller();
  const Academy& academy = team.academy;
  const Time youthIn = std::max<Time>(0, academy.youthReadyAt - call.now);
  const Time spinIn = std::max<Time>(0, academy.nextSpinAt - call.now);
  return {{"youth_complete", academy.IsComplete()},
          {"spin_ready", academy.IsSpinReady(call.now)},
          {"respin_ready", !academy.spin.empty()},
          {"can_reset_spin", spinIn > 0},
          {"can_reset_start", youthIn > 0},
          {"accepted_spins", academy.acceptedSpins},
          {"max_spins", Academy::kSpins},
          {"free_respins", 0},
          {"spinner_columns", Academy::kColumns},
          {"spin_reset_cost", kSkipSpinWaitCash},
          {"start_reset_cost", kSkipYouthWaitCash},
          {"tokens", team.youthTokens.Count(call.now)},
          {"respin_cost", kRespinTokens},
          {"spin_cost", kSpinTokens},
          {"free_respin_in", 0},
          {"next_spin_in", spinIn},
          {"accept_spin_in", 0},
          {"next_youth_ready_in", youthIn},
          {"player", youthIn > 0 ? Json() : PlayerJson(call.world, nullptr, academy.youth, call.now)},
          {"current_spin", ArrayOf(academy.spin, ColumnJson)}};
}

Json GetYouth(const Call& call) {
  Team& team = call.Caller();
  if (call.request.Field("buy_reset") == "1" && call.now < team.academy.youthReadyAt) {
    if (team.cash < kSkipYouthWaitCash) throw Refusal{"not_enough_cash"};
    team.cash -= kSkipYouthWaitCash;
    team.academy.youthReadyAt = call.now;
  }
  return AcademyJson(call);
}

const Paths paths = {{"youth/get", GetYouth}};

}  // namespace
}  // namespace server
