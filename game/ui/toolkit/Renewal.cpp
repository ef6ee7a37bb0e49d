#include "game/ui/toolkit/Renewal.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/platform/AppEvents.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(Renewal, Component)

namespace {

constexpr double kSecondsBeforeRetry = 30;

}  // namespace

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

void Renewal::ReloadWith(std::string path, APIRequest::SuccessCallback show, Callback<bool()> isFree) {
  newsPath = std::move(path);
  showNews = std::move(show);
  isPageFree = std::move(isFree);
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
  if (paused || Clock::RealTime() - loadedAt < kStaleSeconds) return;
  if (showNews) return ReloadWhenFree();
  if (loadAfterPause && !renewal.IsRunning()) renewal = StartTask(LoadWhenFree(loadAfterPause));
}

void Renewal::ReloadIfShown(std::initializer_list<PageState> pages) {
  const PageInfo& shown = PageManager::Instance()->CurrentPageInfo();
  if (!shown.page || !std::ranges::count(pages, shown.pageState)) return;
  const Ref<Renewal> renewal = shown.page->GetObject().GetOrAdd<Renewal>();
  renewal->GiveUpRequest();
  renewal->ReloadWhenFree();
}

void Renewal::ReloadPageWhenFree() {
  if (const Ref<GamePage>& page = PageManager::Instance()->CurrentPageInfo().page)
    page->GetObject().GetOrAdd<Renewal>()->ReloadWhenFree();
}

void Renewal::ReloadWhenFree() {
  if (renewal.IsRunning()) return;
  renewal = StartTask(showNews ? AskForNews() : LoadWhenFree([] { PageManager::Instance()->ReloadPage(); }));
}

bool Renewal::IsFree() const {
  return PageManager::PageIsInSight() && !PageManager::Instance()->topBar->PendingCurrencyReward() &&
         (!isPageFree || isPageFree());
}

Task Renewal::LoadWhenFree(Callback<> load) {
  co_await Until([this] { return IsFree(); });
  if (!TutorialManager::IsRunning()) load();
}

Task Renewal::AskForNews() {
  for (;;) {
    co_await Until([this] { return IsFree(); });
    if (TutorialManager::IsRunning()) co_return;
    GiveUpRequest();
    loadedAt = Clock::RealTime();
    APICallManager::Instance()->PostSilent(newsPath, {this, &Renewal::OnNews});
    request = APICallManager::Instance()->CurrentRequest();
    co_await Until([this] { return !request || Clock::RealTime() >= loadedAt + kSecondsBeforeRetry; });
  }
}

void Renewal::GiveUpRequest() {
  if (request) APICallManager::Instance()->GiveUp(std::exchange(request, {}));
}

/// After whatever the player has sent meanwhile, such as a claim, the answer is out of date: it would offer that once
/// more.
void Renewal::OnNews(const Json& reply) {
  if (APICallManager::Instance()->CurrentRequest() != request || !IsFree()) return request.reset();
  showNews(reply);
  renewal.Stop();
}

}  // namespace vexa
