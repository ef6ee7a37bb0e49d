#include "game/ui/toolkit/Renewal.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/platform/AppEvents.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(Renewal, Component)

void Renewal::Wake() { AppEvents::OnPause().Add(this, &Renewal::OnPause); }

void Renewal::NoteLoad() {
  loadedAt = Clock::RealTime();
  renewal.Stop();
}

void Renewal::Renew(Callback<> load) {
  if (!renewal.IsRunning()) renewal = StartTask(LoadWhenRested(std::move(load)));
}

Task Renewal::LoadWhenRested(Callback<> load) {
  co_await Until([this] { return Clock::RealTime() >= loadedAt + kRestSeconds; });
  load();
}

void Renewal::RenewAfterPause(Callback<> load, Callback<bool()> isFree) {
  loadAfterPause = std::move(load);
  isPageFree = std::move(isFree);
}

void Renewal::ReopenAfterPause() {
  NoteLoad();
  RenewAfterPause([] { PageManager::Instance()->ReopenCurrentEntry(); });
}

void Renewal::OnPause(bool paused) {
  const bool isStale = Clock::RealTime() - loadedAt >= kStaleSeconds;
  if (!paused && isStale && loadAfterPause && !renewal.IsRunning()) renewal = StartTask(LoadWhenFree(loadAfterPause));
}

void Renewal::ReloadIfShown(std::initializer_list<PageState> pages) {
  const PageInfo& shown = PageManager::Instance()->CurrentPageInfo();
  if (shown.page && std::ranges::count(pages, shown.pageState))
    shown.page->GetObject().GetOrAdd<Renewal>()->ReloadPageWhenFree();
}

void Renewal::ReloadPageWhenFree() {
  const Callback<> openAnew = [] { PageManager::Instance()->ReloadPage(); };
  if (!renewal.IsRunning()) renewal = StartTask(LoadWhenFree(reload ? reload : openAnew));
}

Task Renewal::LoadWhenFree(Callback<> load) {
  co_await Until([this] {
    return PageManager::PageIsInSight() && !PageManager::Instance()->topBar->PendingCurrencyReward() &&
           (!isPageFree || isPageFree());
  });
  if (!TutorialManager::IsRunning()) load();
}

}  // namespace vexa
