#pragma once

#include <memory>
#include <optional>
#include <string>

#include "game/app/Singleton.h"
#include "game/ui/framework/PageConfig.h"
#include "game/ui/framework/PageHistory.h"
#include "game/ui/framework/PageInfo.h"
#include "game/ui/toolkit/language/FlagConfig.h"

namespace engine {
class Canvas;
class Image;
class SoundListener;
class Texture;
}  // namespace engine

namespace vexa {

class BackgroundParallax;
class BackgroundPicture;
class ErrorMessageManager;
class LoadSpinner;
class LogoShoot;
class PhotoShoot;
class TShirtShoot;
class TopBarV3;
struct SkinMaterialConfig;
struct TransferAgentShirtConfig;

/// Owns the one page on screen and the way back, and is where the rest of the app finds the scene's shared parts.
class PageManager : public Singleton<PageManager> {
  COMPONENT(PageManager)

 public:
  PageManager();

  /// Raised whenever a page announces itself.
  static Event<>& OnPageDataUpdated();

  // These three do nothing before the scene is up.
  /// Ignored while the load screen is up or fading out.
  static void ShowLoadingOverlay(bool timeout = true);
  static void HideLoadingOverlay();
  static void ShowVSLoadingOverlay(Ref<Texture> leftLogoTexture, Ref<Texture> rightLogoTexture, bool timeout = true);
  /// Shows a load screen that no page can hide.
  static void TestInfiniteLoadTime();

  /// Shows the load screen, clears the old page at the end of this frame and creates the new one at the end of the
  /// next. The new page hides the load screen when it has its data. Of requests that overlap, the newest wins.
  void ShowPage(PageState pageState, PageOptions options, bool addHistory = true);
  void ShowPage(PageState pageState, bool addHistory = true) { ShowPage(pageState, PageOptions(), addHistory); }
  /// Opens a page in place of the one on screen, which is over: a played match, a sold player. Back passes over it.
  void ReplacePage(PageState pageState, PageOptions options = {});
  /// Opens the current page again without history, and **with empty options**.
  void ReloadPage() { ReloadPageWith(PageOptions()); }
  void ReloadPageAndSlide() { ReloadPage(); }
  void ReloadPageWith(PageOptions options);
  /// Opens anew what the player opened last, such as the redirect that led to the current page.
  void ReopenCurrentEntry();
  /// Destroys whatever page there is.
  void ClearPageHolder();

  /// Does nothing while the error pop-up is open.
  void HistoryGoBack();
  bool HistoryExists() const { return history.Exists(); }
  void HistoryClear() { history.Clear(); }
  /// Going back to the current page will open it with these options.
  void AddOptionsToCurrentPageHistory(PageOptions options);
  std::string GetHistoryString(int elementCount) const { return history.Describe(elementCount); }

  /// Its state is EMPTY for one frame between two pages.
  const PageInfo& CurrentPageInfo() const { return currentPageInfo; }
  PageOptions GetPageOptions() const { return currentPageInfo.pageOptions; }
  /// The page that is on its way, or else the one on screen.
  PageState DestinationPageState() const { return pending ? pending->pageState : currentPageInfo.pageState; }
  /// Whether neither a dialog nor the load screen or an error lies over the page.
  static bool PageIsInSight();
  /// How a page announces itself.
  void UpdatePageInfo(const PageInfo& info);
  PageConfig& GetPageConfig() { return pageConfig; }

  void ShowConfetti();

  Needed<Canvas> mainCanvas;
  /// A parent for overlays that must stay above pages.
  Needed<Canvas> topBarCanvas;
  Needed<Object> pageHolder;
  /// Pages may replace or hide it; the next page change brings back a picture, but not the colour.
  Needed<Image> pageBackground;
  Needed<SoundListener> mainCameraAudiolistener;
  Needed<LoadSpinner> loadingSpinner;
  Needed<ErrorMessageManager> errorMessageManager;
  Needed<TopBarV3> topBar;
  Needed<PhotoShoot> photoShoot;
  Needed<LogoShoot> logoShoot;
  Needed<TShirtShoot> tShirtShoot;
  FlagConfig flagConfig;
  // Never null: held by pointer so that the features can change them without every page being rebuilt.
  std::shared_ptr<SkinMaterialConfig> skinMaterialConfig;
  std::shared_ptr<TransferAgentShirtConfig> transferAgentShirtConfig;

 private:
  /// A request whose page isn't created yet.
  struct PendingPage {
    PageState pageState;
    bool inHistory = false;
  };

  void WakeAsInstance() override;

  Task ChangePage(PageState pageState, PageOptions options, bool addHistory);
  void CreatePage(PageState pageState);
  void SetBackground(const PageDefinition& definition);

  Needed<BackgroundPicture> backgroundPicture;
  Needed<BackgroundParallax> parallax;

  PageConfig pageConfig;
  PageInfo currentPageInfo;
  PageHistory history;
  std::optional<PendingPage> pending;
  TaskHandle pageChange;
};

}  // namespace vexa
