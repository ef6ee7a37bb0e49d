#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Button;
class CanvasGroup;
class Label;
class RawImage;
class VideoPlayer;
}  // namespace engine

namespace vexa {

class MainButton;

/// The film that a new player sees first. However it ends, the page leads on to founding a team; within the tutorial
/// by completing three steps, of which the one that is logged tells whether it was left out, watched or skipped.
class IntroVideo_Page : public GamePage {
  COMPONENT(IntroVideo_Page)

 private:
  static constexpr float SKIP_BUTTON_ANIMATION_TIME = 0.2f;
  static constexpr float SKIP_BUTTON_STAY_DURATION = 3;

  void Enable() override;
  void Disable() override { CancelTweens(); }

  /// Completes the step that stands for no film, and tells whether that is what happens.
  static bool TutorialLeavesFilmOut();
  Task WatchForTimeout();
  Task ShowSoundPrompt();
  void StartVideoPlayback();
  void PlayVideo();
  void ShowSkip();
  void SkipPlayback();
  void ErrorReceived(const std::string& message);
  void LeavePage();
  void CancelTweens();

  Needed<VideoPlayer> videoPlayer;
  Needed<RawImage> rawImage;
  Needed<MainButton> skipVideo;
  Needed<Button> screenButton;
  Needed<Object> playProgressBar, playProgressBarBackground, holderSoundOn;
  Needed<CanvasGroup> canvasGroupSoundOn, loadingGroup;
  Needed<Label> labelSoundOn;

  bool isDone = false, isSkipped = false, skipButtonVisible = false;
  TweenId progressBarTweenID = 0, skipButtonTweenID = 0;
  TaskHandle timeout;
};

}  // namespace vexa
