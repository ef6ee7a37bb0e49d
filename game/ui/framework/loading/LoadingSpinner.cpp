#include "game/ui/framework/loading/LoadingSpinner.h"

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace vexa {

DESCRIBE_COMPONENT(LoadingSpinner, Component, canvas, canvasGroup, spinningBall, spinSpeed, rotationAxis, ToggleShow,
                   Show, Hide)

void LoadingSpinner::Show() {
  if (isUp) return;
  SetUp(true);
  canvasGroup->SetAlpha(0);
  fade = Tween::Alpha(canvasGroup, 1, CANVAS_GROUP_FADE_SPEED).With(Ease::OutQuad);
  StartTask(ResetLater());
}

void LoadingSpinner::Hide() {
  if (!isUp) return;
  StopAllTasks();
  Tween::Cancel(fade);
  const auto finish = [this] { SetUp(false); };
  fade = Tween::Alpha(canvasGroup, 0, CANVAS_GROUP_FADE_SPEED).With(Ease::OutQuad).Then({this, finish});
}

void LoadingSpinner::Update() {
  if (isUp) spinningBall->Rotate(rotationAxis, Clock::DeltaTime() * spinSpeed);
}

void LoadingSpinner::SetUp(bool up) {
  isUp = up;
  canvas->SetEnabled(up);
  canvas->GetCamera()->SetEnabled(up);
}

Task LoadingSpinner::ResetLater() {
  co_await RealSeconds(RESET_TIMER);
  SetUp(false);
}

}  // namespace vexa
