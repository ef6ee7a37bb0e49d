#pragma once

#include <cstdint>
#include <string>

#include "game/tutorial/TalkingCharacter.h"
#include "game/tutorial/views/Direction.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

ENUM(FreeFlowTriggers, OnPageLoad, OnStaffModalContinue, OnPageTrigger);
ENUM(FreeFlowEntryStatus, NotShown, Shown, Completed);
ENUM(FreeFlowEntryType, OnPage, StaffModal);
ENUM(AlertTrigger, None, OnFreeFlowStart, OnEntryComplete, OnEntryShow, OnBindingComplete, OnBindingShow);

/// The mark by which a hint draws the player to its page.
struct FreeFlowAlert {
  bool IsActive = false;
  bool IsCompleted = false;
  /// What makes it active, and what ends it.
  AlertTrigger Trigger = AlertTrigger::None;
  AlertTrigger Complete = AlertTrigger::None;
  /// Seconds from `TriggerTime` until it is due.
  int Delay = 0;
  /// When it became active, in seconds since 1970 by the local clock.
  std::int64_t TriggerTime = 0;
};
DESCRIBE(FreeFlowAlert, Trigger, Complete, Delay)

struct HighlightBoxSetup {
  std::string Message;
  Direction ArrowDirection = Direction::None;
  vexa::TalkingCharacter TalkingCharacter = vexa::TalkingCharacter::None;
};
DESCRIBE(HighlightBoxSetup, Message, ArrowDirection, TalkingCharacter)

struct StaffModalSetup {
  std::string Message;
  std::string ButtonText;
  vexa::TalkingCharacter TalkingCharacter = vexa::TalkingCharacter::None;
};
DESCRIBE(StaffModalSetup, Message, ButtonText, TalkingCharacter)

/// One hint.
struct FreeFlowEntry {
  /// Names it in the saved progress. Of a page's hints, the lowest comes first.
  int FlowIndex = 0;
  /// Names it for the pages.
  std::string FreeFlowTitle;
  /// The hint that must be completed first; 0 for none.
  int EntryBindingIndex = 0;
  FreeFlowTriggers Show = FreeFlowTriggers::OnPageLoad;
  FreeFlowTriggers Complete = FreeFlowTriggers::OnPageTrigger;
  PageState Page = PageState::EMPTY;
  FreeFlowEntryStatus Status = FreeFlowEntryStatus::NotShown;
  FreeFlowEntryType Type = FreeFlowEntryType::OnPage;
  FreeFlowAlert Alert;
  /// Of a pop-up that comes with its page, the texts are terms below "FreeFlow/".
  StaffModalSetup StaffModalSettings;
  HighlightBoxSetup HighlightSettings;
};
DESCRIBE(FreeFlowEntry, FlowIndex, FreeFlowTitle, EntryBindingIndex, Show, Complete, Page, Type, Alert,
         StaffModalSettings, HighlightSettings)

}  // namespace vexa
