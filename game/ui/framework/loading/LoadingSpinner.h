#pragma once

#include "engine/motion/Tween.h"
#include "game/app/Singleton.h"

namespace engine {
class Canvas;
class CanvasGroup;
}  // namespace engine

namespace vexa {

/// The small spinner, for a wait that needn't cover the page. If nobody hides it, it goes after a minute.
class LoadingSpinner : public Singleton<LoadingSpinner> {
  COMPONENT(LoadingSpinner)

 public:
  static constexpr float CANVAS_GROUP_FADE_SPEED = 0.25f;
  static constexpr float RESET_TIMER = 60;

  /// Until its fade has ended.
  static bool LoadingSpinnerIsActive() { return IsInstantiated() && Instance()->isUp; }

  void ToggleShow(bool toggle) { toggle ? Show() : Hide(); }
  void Show();
  void Hide();

 private:
  void WakeAsInstance() override { SetUp(false); }
  void Update() override;

  void SetUp(bool up);
  Task ResetLater();

  Needed<Canvas> canvas;
  Needed<CanvasGroup> canvasGroup;
  Needed<Object> spinningBall;
  /// Degrees a second.
  float spinSpeed = 5;
  Vec3 rotationAxis{0, 0, 1};

  bool isUp = false;
  TweenId fade = 0;
};

}  // namespace vexa
