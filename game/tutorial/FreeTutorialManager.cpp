#include "game/tutorial/FreeTutorialManager.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(FreeTutorialManager, Component)

namespace {

bool IsDue(const FreeFlowAlert& alert) {
  const std::int64_t localNow = Clock::UnixSeconds() + Clock::LocalOffset(Clock::UnixSeconds());
  return alert.IsActive && !alert.IsCompleted && alert.TriggerTime + alert.Delay < localNow;
}

bool ComesUpWith(const FreeFlowEntry& entry, PageState page) {
  return entry.Page == page && entry.Show == FreeFlowTriggers::OnPageLoad &&
         entry.Status == FreeFlowEntryStatus::NotShown;
}

}  // namespace

bool FreeTutorialManager::AreHintsActive() const {
  return !FreeFlowTutorials.empty() && !TutorialManager::Instance()->CheckForForcedTutorial();
}

void FreeTutorialManager::ShowFirstOnPageLoad() {
  const PageState page = PageManager::Instance()->CurrentPageInfo().pageState;
  FreeFlowEntry* first = nullptr;
  for (FreeFlowEntry& entry : FreeFlowTutorials)
    if (ComesUpWith(entry, page) && (!first || entry.FlowIndex < first->FlowIndex)) first = &entry;
  if (!first) return;
  first->Status = FreeFlowEntryStatus::Shown;
  OnEntryShown.Raise(FreeFlowEntry(*first));
}

std::vector<PageState> FreeTutorialManager::GetFreeFlowAlerts() const {
  std::vector<PageState> pages;
  for (const FreeFlowEntry& entry : FreeFlowTutorials)
    if (IsDue(entry.Alert) && !std::ranges::count(pages, entry.Page)) pages.push_back(entry.Page);
  return pages;
}

}  // namespace vexa
