#include "game/ui/framework/loading/LoadSpinner.h"

#include <algorithm>
#include <numeric>

#include "engine/core/Random.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/Memory.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RectMask.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/backgrounds/BackgroundPicture.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/BombTimer.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(LoadSpinner, Component, canvas, c4Parent, vsParent, titleParent, titleBackground, tip, group,
                   homeBtnGroup, cover, belowTopBar, waitingSigns, bomb, helpTextTxt, joiningTxt, leftLogo, rightLogo,
                   background, allBlackBGSprite, PagesWithAllBlackLoading, PagesWithoutHomeButton, LoadingTimeout,
                   GoHome)

constexpr int kTipCount = 21;
constexpr int kPulsesPerTip = 12;
constexpr float kSignsDelay = 0.35f;
constexpr float kSignsFadeInSeconds = 0.15f;
constexpr float kFirstTipDelay = 0.5f;
constexpr float kDotSeconds = 0.35f;
constexpr float kFadeOutSeconds = 0.25f;
constexpr float kHomeFadeOutSeconds = 0.15f;
constexpr double kHomeDeafSeconds = 1;

void LoadSpinner::Wake() { bomb->OnPulse.Add(this, &LoadSpinner::CountPulse); }

void LoadSpinner::Update() {
  LetConnectingPageShow();
  // A dialog may still be closing when this opens, or come up over the bar later.
  const bool barIsInSight = PageManager::Instance()->topBar->IsInSight();
  if (!barIsInSight || cover->Alpha() == 0) belowTopBar->SetEnabled(barIsInSight);
  if (!loadStartTime || Clock::GameTime() <= *loadStartTime + LoadingTimeout) return;
  loadStartTime.reset();
  timeoutReached = true;
  PageManager::Instance()->errorMessageManager->PopTimeout();
}

void LoadSpinner::Show() {
  StartClock();
  ShowWithoutTimeout();
}

void LoadSpinner::ShowWithoutTimeout() {
  shown = true;
  Open(false);
  bomb->Restart();

  tipNumbers.resize(kTipCount);
  std::iota(tipNumbers.begin(), tipNumbers.end(), 1);
  Random::Shared().Shuffle(tipNumbers);
  tipsShown = 0;
  firstTip = Tween::Call(this, kFirstTipDelay, {this, &LoadSpinner::ShowNextTip});
}

void LoadSpinner::ShowWithVS(Ref<Texture> leftLogoTexture, Ref<Texture> rightLogoTexture, bool timeout) {
  if (timeout) StartClock();
  Open(true);
  leftLogo->SetTexture(std::move(leftLogoTexture));
  rightLogo->SetTexture(std::move(rightLogoTexture));
  vsParent->StartTask(AnimateJoiningText());
}

void LoadSpinner::ShowInfinite() {
  dontAllowHide = true;
  Show();
}

void LoadSpinner::HoldFor(Ref<Component> newHolder) {
  holder = std::move(newHolder);
  if (IsLoadScreenShown() && !IsFadingOut()) return;
  ShowWithoutTimeout();
  wanted = false;
}

void LoadSpinner::LetGo(const Component* formerHolder) {
  if (holder != formerHolder) return;
  holder = nullptr;
  if (!wanted) Hide();
}

void LoadSpinner::NoteWanted() {
  ++timesWanted;
  wanted = true;
}

void LoadSpinner::StartClock() {
  loadStartTime = Clock::GameTime();
  timeoutReached = false;
}

void LoadSpinner::Open(bool versus) {
  NoteWanted();
  if (!IsLoadScreenShown()) {
    frameOfOpening = Clock::Frame();
    cover->SetAlpha(0);
    waitingSigns->SetAlpha(0);
  }
  StopAnimations();
  // Most deeds are done and most pages come sooner than this, and the screen would only flash up in between.
  coverFadeIn = Tween::Alpha(cover, 1, kSignsFadeInSeconds).After(kSignsDelay);
  signsFadeIn = Tween::Alpha(waitingSigns, 1, kSignsFadeInSeconds).After(kSignsDelay);
  Tween::Cancel(fadeOut);
  Tween::Cancel(homeFadeOut);
  const PageState page = PageManager::Instance()->DestinationPageState();
  const bool title = !versus && (page == PageState::LOADING || page == PageState::CONNECTING);
  titleParent->SetActive(title);
  c4Parent->SetActive(!versus && !title);
  vsParent->SetActive(versus);
  group->SetAlpha(1);
  canvas->SetActive(true);
  DecideOnHomeButton();
}

void LoadSpinner::CoverPageChange(bool nextHasTopBar) {
  Tween::Cancel(coverFadeIn);
  cover->SetAlpha(1);
  // The connecting page would else stand a moment before the next one's background.
  titleBackground->SetActive(true);
  belowTopBar->SetEnabled(nextHasTopBar && PageManager::Instance()->topBar->IsInSight());
}

bool LoadSpinner::CoversThePage() const { return IsLoadScreenShown() && cover->Alpha() == 1; }

void LoadSpinner::LetConnectingPageShow() {
  titleBackground->SetActive(PageManager::Instance()->CurrentPageInfo().pageState != PageState::CONNECTING);
}

void LoadSpinner::Hide(bool instant) {
  if (dontAllowHide) return;
  if (std::exchange(timeoutReached, false)) PageManager::Instance()->errorMessageManager->CloseTimeout();
  loadStartTime.reset();
  wanted = false;
  if (holder) return;
  if (std::exchange(canClickHomeBtn, false)) homeFadeOut = Tween::Alpha(homeBtnGroup, 0, kHomeFadeOutSeconds);
  StopAnimations();

  if (instant) return Close();
  if (!IsLoadScreenShown() || Tween::IsRunning(fadeOut)) return;
  if (frameOfOpening == Clock::Frame() || (c4Parent->IsActive() && cover->Alpha() == 0)) {
    Close();
    Tween::Call(this, 0, {this, &LoadSpinner::TellTutorial});
    return;
  }
  Memory::GiveBackUnseen();
  fadeOut = Tween::Alpha(group, 0, kFadeOutSeconds).Then({this, &LoadSpinner::FinishFading});
}

void LoadSpinner::FinishFading() {
  Close();
  TellTutorial();
}

void LoadSpinner::TellTutorial() {
  if (IsLoadScreenShown()) return;
  if (TutorialManager::IsRunning()) TutorialManager::Instance()->FinshedLoading();
}

void LoadSpinner::StopAnimations() {
  bomb->Stop();
  vsParent->StopAllTasks();
  Tween::Cancel(coverFadeIn);
  Tween::Cancel(signsFadeIn);
  Tween::Cancel(firstTip);
  tip->SetActive(false);
}

void LoadSpinner::Close() {
  Tween::Cancel(fadeOut);
  canvas->SetActive(false);
  leftLogo->SetTexture(nullptr);
  rightLogo->SetTexture(nullptr);
  shown = wanted = false;
}

void LoadSpinner::DecideOnHomeButton() {
  if (!IsLoadScreenShown() || Tween::IsRunning(fadeOut)) return;
  canClickHomeBtn = c4Parent->IsActive() && !TutorialManager::IsRunning() &&
                    !std::ranges::count(PagesWithoutHomeButton, PageManager::Instance()->DestinationPageState());
  homeBtnGroup->SetAlpha(canClickHomeBtn ? 1 : 0);
  homeBtnGroup->SetBlocksInput(canClickHomeBtn);
}

void LoadSpinner::GoHome() {
  const bool tooEarly = loadStartTime && Clock::GameTime() <= *loadStartTime + kHomeDeafSeconds;
  // Until it is seen, a tap was meant for what lies below it.
  const bool isSeen = waitingSigns->Alpha() > 0;
  if (canClickHomeBtn && isSeen && !tooEarly) LeaveForHome();
}

void LoadSpinner::LeaveForHome() {
  StopInfiniteTest();
  Hide(true);
  ModalManager::Instance()->CloseAllButCrates();
  const Ref<PageManager> pages = PageManager::Instance();
  pages->CurrentPageInfo().pageState == PageState::HOME ? pages->ReloadPage() : pages->ShowPage(PageState::HOME);
}

void LoadSpinner::MatchBackground(Ref<Sprite> sprite, PageState pageState) {
  if (std::ranges::count(PagesWithAllBlackLoading, pageState)) return background->Show(allBlackBGSprite);
  if (sprite->Name() != "background_clear" && sprite->Name() != "background_standard") background->Show(sprite);
}

void LoadSpinner::CountPulse() {
  if (tip->IsActive() && ++pulsesOfTip >= kPulsesPerTip) ShowNextTip();
}

void LoadSpinner::ShowNextTip() {
  pulsesOfTip = 0;
  helpTextTxt->SetText(LocalizeHelper::Get("Help/load/txt" + std::to_string(tipNumbers[tipsShown++ % kTipCount])));
  tip->SetActive(true);
}

Task LoadSpinner::AnimateJoiningText() {
  const std::string text = LocalizeHelper::Get("Game/Players Are Joining The Server");
  // The label is as wide as the longest form, so that the words stand still while the dots come.
  joiningTxt->SetText(text + "....");
  joiningTxt->GetObject().SetWidth(joiningTxt->PreferredWidth() + 1);
  for (;;)
    for (const char* dots : {"", ".", "..", "...", "...."}) {
      joiningTxt->SetText(text + dots);
      co_await Seconds(kDotSeconds);
    }
}

}  // namespace vexa
