#include "game/youth/YouthPageV2Data.h"

namespace vexa {

namespace {

void ReadSpin(const Json& data, std::string_view key, YouthPageV2Data& page) {
  WithMember(data, key, [&](const Json& columns) {
    page.currentSpin.clear();
    WithElements(columns, [&](const Json& rows) {
      SlotColumn& column = page.currentSpin.emplace_back();
      WithElements(rows, [&](const Json& row) { YouthPageV2Data::AddSlotElement(row, column); });
    });
  });
}

/// What every youth reply may carry.
void ReadState(const Json& data, YouthPageV2Data& page) {
  page.youthComplete = Read<bool>(data, "youth_complete");
  page.spinReady = Read<bool>(data, "spin_ready");
  page.respinReady = Read<bool>(data, "respin_ready");
  page.canBuySpinTimerReset = Read<bool>(data, "can_reset_spin");
  page.canBuyNewYouthTimerReset = Read<bool>(data, "can_reset_start");
  ReadInto(page.acceptedSpins, data, "accepted_spins");
  ReadInto(page.maxSpins, data, "max_spins");
  ReadInto(page.freeRespins, data, "free_respins");
  ReadInto(page.spinTimerResetCost, data, "spin_reset_cost");
  ReadInto(page.newYouthTimerResetCost, data, "start_reset_cost");
  ReadInto(page.tokens, data, "tokens");
  ReadInto(page.respinCost, data, "respin_cost");
  ReadInto(page.spinCost, data, "spin_cost");
  ReadInto(page.freeRespinIn, data, "free_respin_in");
  ReadInto(page.nextSpinIn, data, "next_spin_in");
  ReadInto(page.acceptSpinIn, data, "accept_spin_in");
  ReadInto(page.nextYouthReadyIn, data, "next_youth_ready_in");
  ReadInto(page.nextYouthWait, data, "next_youth_wait");
  WithMember(data, "player", [&](const Json& player) { page.youth.emplace(Read<PlayerDTO>(player)); });
  ReadSpin(data, "current_spin", page);
}

int RequiredNumber(const Json& object, std::string_view key) {
  RequiredMember(object, key);
  return Read<int>(object, key);
}

}  // namespace

YouthPageV2Data YouthPageV2Data::YouthPageDataFromToken(const Json& data) {
  YouthPageV2Data page;
  ReadState(data, page);
  ReadInto(page.collumnAmount, data, "spinner_columns");
  return page;
}

YouthPageV2Data& YouthPageV2Data::UpdateYouthPageDataFromToken(const Json& data, YouthPageV2Data& youthPageData) {
  YouthPageV2Data updated = youthPageData;
  ReadState(data, updated);
  ReadSpin(data, "spin", updated);
  return youthPageData = std::move(updated);
}

void YouthPageV2Data::AddSlotElement(const Json& slot, SlotColumn& slotCollumn) {
  if (IsNull(Member(slot, "s1"))) return;
  slotCollumn.push_back({.skillType = Read<int>(slot, "s1"),
                         .value = RequiredNumber(slot, "v1") / 10,
                         .rarity = RequiredNumber(slot, "r"),
                         .stop = Read<bool>(slot, "stop")});
}

}  // namespace vexa
