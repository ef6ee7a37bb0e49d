#pragma once

#include <cstdint>

#include "game/ui/framework/PageState.h"

namespace vexa {

ENUM(FreeFlowTriggers, OnPageLoad, OnStaffModalContinue, OnPageTrigger);
ENUM(FreeFlowEntryStatus, NotShown, Shown, Completed);

/// The mark by which a hint draws the player to its page.
struct FreeFlowAlert {
  bool IsActive = false;
  bool IsCompleted = false;
  /// Seconds from `TriggerTime` until it is due.
  int Delay = 0;
  /// When it became active, in seconds since 1970 by the local clock.
  std::int64_t TriggerTime = 0;
};

/// One hint.
struct FreeFlowEntry {
  /// Of a page's hints, the lowest comes first.
  int FlowIndex = 0;
  FreeFlowTriggers Show = FreeFlowTriggers::OnPageLoad;
  PageState Page = PageState::EMPTY;
  FreeFlowEntryStatus Status = FreeFlowEntryStatus::NotShown;
  FreeFlowAlert Alert;
};

}  // namespace vexa
