#include "game/tutorial/intro/IntroVideo_Page.h"

#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/RawImage.h"
#include "engine/video/VideoPlayer.h"
#include "game/app/Config.h"
#include "game/app/SoundManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(IntroVideo_Page, GamePage, videoPlayer, rawImage, skipVideo, screenButton, playProgressBar,
                   playProgressBarBackground, holderSoundOn, canvasGroupSoundOn, loadingGroup, labelSoundOn)

namespace {

constexpr const char* kFilmPath = "/videos/intro_480p.mp4";
/// Noted in the page's options, which the time-out's Reload hands back.
constexpr const char* kBegunOption = "filmHasBegun";
constexpr double kTimeoutSeconds = 10;
constexpr float kSkipShownY = -254, kSkipHiddenY = -600;

}  // namespace

void IntroVideo_Page::Enable() {
  PageOptions options = PageManager::Instance()->GetPageOptions();
  if (options.GetBool(kBegunOption)) return ErrorReceived("the film didn't come in time");
  options.Add(kBegunOption, true);
  if (TutorialLeavesFilmOut()) return LeavePage();

  timeout = StartTask(WatchForTimeout());
  SoundManager::Instance()->FadeOutMusicNow(1);
  videoPlayer->onPrepared.Add(this, &IntroVideo_Page::PlayVideo);
  videoPlayer->onEnd.Add(this, &IntroVideo_Page::LeavePage);
  videoPlayer->onError.Add(this, &IntroVideo_Page::ErrorReceived);
  playProgressBarBackground->SetActive(false);
  rawImage->SetAlpha(0);
  StartTask(ShowSoundPrompt());
  PageManager::HideLoadingOverlay();
}

bool IntroVideo_Page::TutorialLeavesFilmOut() {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  if (!TutorialManager::IsRunning()) return false;
  const bool isLeftOut = tutorial->CurrentStep->LogOnComplete;
  tutorial->CompleteTutorialStep();
  if (isLeftOut) tutorial->DeactivateStepLogging();
  return isLeftOut;
}

Task IntroVideo_Page::WatchForTimeout() {
  co_await Seconds(kTimeoutSeconds);
  PageManager::Instance()->errorMessageManager->PopTimeout();
}

Task IntroVideo_Page::ShowSoundPrompt() {
  canvasGroupSoundOn->SetAlpha(0);
  holderSoundOn->SetActive(true);
  labelSoundOn->SetText(LocalizeHelper::Get("Game/Sound on"));
  co_await Tween::Alpha(canvasGroupSoundOn, 1, 0.5f).After(0.25f).With(Ease::InQuad);
  co_await Tween::Alpha(canvasGroupSoundOn, 0, 0.5f).After(2).With(Ease::OutQuad);
  StartVideoPlayback();
}

void IntroVideo_Page::StartVideoPlayback() {
  holderSoundOn->SetActive(false);
  skipVideo->Setup("Misc/Skip", MainButtonColorPreset::ORANGE_IMPORTANT, {this, &IntroVideo_Page::SkipPlayback});
  const Ref<SoundManager> sound = SoundManager::Instance();
  sound->StopMusicPlayback();
  sound->AlterMusicVolume(0, 0.5f);
  sound->SetSoundMuted(false);
  videoPlayer->soundSource = sound->musicSource;
  videoPlayer->Prepare(Config::CDN_URL() + kFilmPath);
}

void IntroVideo_Page::PlayVideo() {
  timeout.Stop();
  PageManager::Instance()->errorMessageManager->CloseTimeout();
  Tween::Alpha(loadingGroup, 0, 1).Then({this, [this] { loadingGroup->SetActive(false); }});
  screenButton->onClick.Add(this, &IntroVideo_Page::ShowSkip);
  rawImage->SetColor(Color::White());
  rawImage->SetTexture(videoPlayer->GetTexture());

  playProgressBarBackground->SetActive(true);
  playProgressBar->SetWidth(0);
  progressBarTweenID = Tween::Resize(playProgressBar, Axis::X, playProgressBarBackground->Width(),
                                     static_cast<float>(videoPlayer->Length()));
  videoPlayer->Play();
}

void IntroVideo_Page::ShowSkip() {
  if (std::exchange(skipButtonVisible, true)) return;
  const auto slideBack = [this] {
    skipButtonTweenID = Tween::MoveLocal(skipVideo, Axis::Y, kSkipHiddenY, SKIP_BUTTON_ANIMATION_TIME)
                            .After(SKIP_BUTTON_STAY_DURATION)
                            .With(Ease::InQuad)
                            .Then({this, [this] { skipButtonVisible = false; }});
  };
  skipButtonTweenID = Tween::MoveLocal(skipVideo, Axis::Y, kSkipShownY, SKIP_BUTTON_ANIMATION_TIME)
                          .With(Ease::OutExpo)
                          .Then({this, slideBack});
}

void IntroVideo_Page::SkipPlayback() {
  if (isDone) return;
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  tutorial->DeactivateStepLogging();
  tutorial->CompleteTutorialStep();
  isSkipped = true;
  LeavePage();
}

void IntroVideo_Page::ErrorReceived(const std::string& message) {
  LogUtil::LogError("Intro video playback error: " + message);
  // Only here: where the film is left out, the time-out is the load screen's.
  PageManager::Instance()->errorMessageManager->CloseTimeout();
  LeavePage();
}

void IntroVideo_Page::LeavePage() {
  if (std::exchange(isDone, true)) return;
  timeout.Stop();
  videoPlayer->Stop();
  const Ref<SoundManager> sound = SoundManager::Instance();
  sound->musicSource->SetVolume(0);
  sound->musicSource->Play();
  sound->FadeInMusicNow(1);
  CancelTweens();

  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  if (!TutorialManager::IsRunning())
    return PageManager::Instance()->ShowPage(Config::ADMIN() ? PageState::Test : PageState::LOGOCREATOR, false);
  tutorial->CompleteTutorialStep();
  if (isSkipped) return;
  tutorial->DeactivateStepLogging();
  tutorial->CompleteTutorialStep();
}

void IntroVideo_Page::CancelTweens() {
  Tween::Cancel(progressBarTweenID);
  Tween::Cancel(skipButtonTweenID);
}

}  // namespace vexa
