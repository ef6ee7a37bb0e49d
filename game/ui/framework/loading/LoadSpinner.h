#pragma once

#include <optional>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/ui/framework/PageState.h"

namespace engine {
class CanvasGroup;
class Label;
class RawImage;
class RectMask;
class Sprite;
class Texture;
}  // namespace engine

namespace vexa {

class BackgroundPicture;
class BombTimer;

/// The load screen, reached through `PageManager::loadingSpinner`: a ticking bomb over changing tips, or two logos
/// before a match. It takes every touch at once, but a page that stays is covered only when the bomb comes. When it
/// outlasts its time-out it raises the page-load error.
class LoadSpinner : public Component {
  COMPONENT(LoadSpinner)

 public:
  void Show();
  void ShowWithoutTimeout();
  void ShowWithVS(Ref<Texture> leftLogoTexture, Ref<Texture> rightLogoTexture, bool timeout = true);
  /// Shows it and ignores every `Hide` until `StopInfiniteTest`.
  void ShowInfinite();
  void StopInfiniteTest() { dontAllowHide = false; }
  /// Keeps it up, whoever hides it, until `newHolder` lets go: what it covers isn't there yet.
  void HoldFor(Ref<Component> newHolder);
  /// Hides it, if it was held for this one and nobody else waits for it.
  void LetGo(const Component* formerHolder);
  /// Whether it is up for anybody but its holder.
  bool IsWanted() const { return wanted; }
  /// Then nobody has given it a time-out.
  bool IsOnlyHeld() const { return holder && !wanted; }
  /// Without a fade also when it was never seen: in the frame in which it was shown, and before it covers a page that
  /// stays.
  void Hide(bool instant = false);
  /// For who asks for it while it is up already.
  void NoteWanted();
  /// Grows whenever somebody asks for it.
  int TimesWanted() const { return timesWanted; }

  /// The Home button's action, which ignores the first second, and any tap before it is seen.
  void GoHome();
  /// Gives up on what is loading: closes itself and any dialog, and opens the home page.
  void LeaveForHome();
  /// Covers the page at once, because another one is coming.
  void CoverPageChange(bool nextHasTopBar);
  /// Offers the Home button or not, by the page that is coming.
  void DecideOnHomeButton();

  bool IsFadingOut() const { return Tween::IsRunning(fadeOut); }
  /// In any form, and until its fade has ended.
  bool IsLoadScreenShown() const { return canvas->IsActive(); }
  /// Of the bomb form alone, or of the title that stands in its place while the game starts or logs in.
  bool IsBombShown() const { return shown; }
  /// A page that stays isn't covered at once.
  bool CoversThePage() const;

  /// Takes the background of the page that is coming, unless that is a plain one or the page wants black.
  void MatchBackground(Ref<Sprite> sprite, PageState pageState);

  /// In seconds of game time, also for a request that waits without this screen.
  float LoadingTimeout = 10;

 private:
  void Wake() override;
  void Update() override;

  void StartClock();
  void Open(bool versus);
  void LetConnectingPageShow();
  void StopAnimations();
  void FinishFading();
  void TellTutorial();
  void Close();
  void CountPulse();
  void ShowNextTip();
  Task AnimateJoiningText();

  Needed<Object> canvas, c4Parent, vsParent, titleParent, titleBackground, tip;
  Needed<CanvasGroup> group, homeBtnGroup, cover, waitingSigns;
  /// Leaves the top bar in sight while it is on.
  Needed<RectMask> belowTopBar;
  Needed<BombTimer> bomb;
  Needed<Label> helpTextTxt, joiningTxt;
  Needed<RawImage> leftLogo, rightLogo;
  Needed<BackgroundPicture> background;
  Needed<Sprite> allBlackBGSprite;
  std::vector<PageState> PagesWithAllBlackLoading;
  std::vector<PageState> PagesWithoutHomeButton;

  bool shown = false;
  int timesWanted = 0;
  bool wanted = false;
  std::int64_t frameOfOpening = -1;
  bool dontAllowHide = false;
  Ref<Component> holder;
  bool canClickHomeBtn = false;
  /// In game time, while the time-out's clock runs.
  std::optional<double> loadStartTime;
  bool timeoutReached = false;
  std::vector<int> tipNumbers;
  std::size_t tipsShown = 0;
  int pulsesOfTip = 0;
  TweenId coverFadeIn = 0, signsFadeIn = 0, firstTip = 0, fadeOut = 0, homeFadeOut = 0;
};

}  // namespace vexa
