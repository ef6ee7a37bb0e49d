#pragma once

#include "game/squad/Player.h"
#include "game/youth/SlotRowData.h"

namespace vexa {

/// The state of the youth academy as the last replies told it. Times are seconds from the reply.
struct YouthPageV2Data {
  /// From the "data" of "youth/get".
  static YouthPageV2Data YouthPageDataFromToken(const Json& data);
  /// From the "data" of a spin, a respin or an accepted spin. A flag that is left out turns false; all else that is
  /// left out stays. A reply that can't be read throws and changes nothing.
  static YouthPageV2Data& UpdateYouthPageDataFromToken(const Json& data, YouthPageV2Data& youthPageData);
  /// Adds nothing for a row without a skill; throws for one with a skill but no gain or rarity.
  static void AddSlotElement(const Json& slot, SlotColumn& slotCollumn);

  bool WaitsForYouth() const { return nextYouthReadyIn != 0; }
  bool IsComplete() const { return youthComplete || (maxSpins > 0 && acceptedSpins == maxSpins); }

  bool youthComplete = false;
  bool spinReady = false;
  bool respinReady = false;
  bool canBuySpinTimerReset = false;
  bool canBuyNewYouthTimerReset = false;
  int acceptedSpins = 0;
  int maxSpins = 0;
  int freeRespins = 0;
  int collumnAmount = 0;
  int spinTimerResetCost = 0;      ///< in cash
  int newYouthTimerResetCost = 0;  ///< in cash
  std::int64_t tokens = 0;
  std::int64_t respinCost = 0;  ///< in tokens
  std::int64_t spinCost = 0;    ///< in tokens
  std::int64_t freeRespinIn = 0;
  std::int64_t nextSpinIn = 0;
  std::int64_t acceptSpinIn = 0;
  std::int64_t nextYouthReadyIn = 0;
  std::int64_t nextYouthWait = 0;  ///< that a junked, sold or hired youth leaves; 0 when the server doesn't tell
  std::optional<Player> youth;
  SlotSpin currentSpin;
};

}  // namespace vexa
