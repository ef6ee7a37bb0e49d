#include "game/ui/framework/PageManager.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/SoundListener.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/app/analytics/FirebaseHelper.h"
#include "game/character/PhotoShoot.h"
#include "game/character/TransferAgentShirtConfig.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/TShirtShoot.h"
#include "game/net/APICallManager.h"
#include "game/skins/SkinMaterialConfig.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/backgrounds/BackgroundConfig.h"
#include "game/ui/framework/backgrounds/BackgroundParallax.h"
#include "game/ui/framework/backgrounds/BackgroundPicture.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/loading/LoadingSpinner.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(PageManager, Component, mainCanvas, topBarCanvas, pageHolder, pageBackground,
                   mainCameraAudiolistener, loadingSpinner, errorMessageManager, topBar, photoShoot, logoShoot,
                   tShirtShoot, skinMaterialConfig, transferAgentShirtConfig, backgroundPicture, parallax)

PageManager::PageManager()
    : skinMaterialConfig(std::make_shared<SkinMaterialConfig>()),
      transferAgentShirtConfig(std::make_shared<TransferAgentShirtConfig>()) {}

Event<>& PageManager::OnPageDataUpdated() {
  struct PageDataUpdated : Event<> {};
  return PerApp<PageDataUpdated>();
}

void PageManager::ShowLoadingOverlay(bool timeout) {
  if (!IsInstantiated()) return;
  LoadSpinner& screen = *Instance()->loadingSpinner;
  if (screen.IsBombShown() && !screen.IsOnlyHeld()) return screen.NoteWanted();
  timeout ? screen.Show() : screen.ShowWithoutTimeout();
}

void PageManager::HideLoadingOverlay() {
  if (IsInstantiated()) Instance()->loadingSpinner->Hide();
}

void PageManager::ShowVSLoadingOverlay(Ref<Texture> leftLogoTexture, Ref<Texture> rightLogoTexture, bool timeout) {
  if (IsInstantiated()) Instance()->loadingSpinner->ShowWithVS(leftLogoTexture, rightLogoTexture, timeout);
}

bool PageManager::PageIsInSight() {
  return !ModalManager::Instance()->CurrentModal() && !Instance()->loadingSpinner->IsLoadScreenShown() &&
         !Instance()->errorMessageManager->IsVisible();
}

void PageManager::TestInfiniteLoadTime() { Instance()->loadingSpinner->ShowInfinite(); }

void PageManager::WakeAsInstance() {
  FirebaseHelper::InitFirebase();
  pageConfig = PageConfig::FromTemplates();
}

void PageManager::ShowPage(PageState pageState, PageOptions options, bool addHistory) {
  APICallManager::Instance()->LeavePage();
  pageChange.Stop();
  if (pending && pending->inHistory) history.TakeBackAdd();
  pending = {pageState};

  if (LoadingSpinner::LoadingSpinnerIsActive()) HideLoadingOverlay();
  const PageDefinition* definition = pageConfig.GetPageDefinition(pageState);
  if (definition) SetBackground(*definition);
  ShowLoadingOverlay();
  loadingSpinner->CoverPageChange(definition && definition->showTopAppBar);
  loadingSpinner->DecideOnHomeButton();
  pageChange = StartTask(ChangePage(pageState, options, addHistory));
}

void PageManager::ReplacePage(PageState pageState, PageOptions options) {
  history.DropCurrent();
  ShowPage(pageState, std::move(options));
}

void PageManager::ReloadPageWith(PageOptions options) {
  // Between two pages there is nothing to reload, and the next one is fresh anyway.
  if (currentPageInfo.pageState != PageState::EMPTY) ShowPage(currentPageInfo.pageState, options, false);
}

void PageManager::ReopenCurrentEntry() {
  if (const std::optional<HistoryElement>& entry = history.Current()) ShowPage(entry->pageState, entry->options, false);
}

void PageManager::SetBackground(const PageDefinition& definition) {
  const Ref<Sprite> sprite = BackgroundConfig::GetBackgroundSprite(definition.background);
  if (!sprite) return;
  backgroundPicture->Show(sprite);
  parallax->Follow(nullptr);
  loadingSpinner->MatchBackground(sprite, definition.pageState);
}

Task PageManager::ChangePage(PageState pageState, PageOptions options, bool addHistory) {
  co_await EndOfFrame();
  ClearPageHolder();
  currentPageInfo = {};
  if (addHistory) history.Add({pageState, options});
  pending->inHistory = addHistory;

  co_await EndOfFrame();
  MemoryBudget::Current().BeginScene();
  pending.reset();
  currentPageInfo.pageState = pageState;
  currentPageInfo.pageOptions = options;
  CreatePage(pageState);
  // A page that asked for another while it was enabled never starts.
  if (pending) ClearPageHolder();

  co_await EndOfFrame();
  topBar->UpdateCredits(TopBarV3::Currency::All);

  // Who leaves before the page has come would meet its hint on the next one.
  while (!PageIsInSight()) co_await EndOfFrame();
  if (FreeTutorialManager::Instance()->IsActive) FreeTutorialManager::Instance()->ShowFirstOnPageLoad();
}

void PageManager::CreatePage(PageState pageState) {
  const PageDefinition* definition = pageConfig.GetPageDefinition(pageState);
  if (!definition) return Log::Error("Page definition doesnt exist. Current State>>" + NameOf(pageState));

  topBar->ToggleVisibility(definition->showTopAppBar, false);
  topBar->ToggleMiddle(definition->showTopMiddleBar);
  const Ref<Template> page = pageConfig.LoadPagePrefab(*definition);
  if (!page) return;
  currentPageInfo.hasParallaxScrolling = page->Get<GamePage>()->enableParallaxScrolling;
  page->Instantiate(pageHolder);
}

void PageManager::ClearPageHolder() { pageHolder->DestroyChildren(); }

void PageManager::UpdatePageInfo(const PageInfo& info) {
  currentPageInfo.page = info.page;
  currentPageInfo.pageState = info.pageState;
  currentPageInfo.pageOptions = info.pageOptions;
  currentPageInfo.slideScripts = info.slideScripts;
  if (currentPageInfo.hasParallaxScrolling && info.page) parallax->Follow(info.page->scrollRect);
  // A slide that fails must not keep the page from finishing its start.
  Guard("Announcing the page", [] { OnPageDataUpdated().Raise(); });
}

void PageManager::HistoryGoBack() {
  if (!history.Exists() || errorMessageManager->IsVisible()) return;
  const HistoryElement entry = history.Pop();
  ShowPage(entry.pageState, entry.options);
}

void PageManager::AddOptionsToCurrentPageHistory(PageOptions options) {
  history.ReplaceCurrent({currentPageInfo.pageState, options});
}

void PageManager::ShowConfetti() { topBar->ShowConfetti(); }

}  // namespace vexa
