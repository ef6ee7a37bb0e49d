/*
 * Moves the object it stands on towards the selected player while the panels fade out.
 * MakeSelection stores the index and the offset, and StartTweening then plays the model's
 * animation, two fades and the move side by side, each of the three tweens with its own callback.
 * The position saved on Enable is the base for the move and for the reset, so a repeated move
 * doesn't add up.
 */
#include "game/squad/onboarding/StarPlayerCameraTween.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/platform/Input.h"

namespace vexa {

DESCRIBE_COMPONENT(StarPlayerCameraTween, Component, canvasGroups, Presets, InitWithStandardPresets, ActivateTestMode)

void StarPlayerCameraTween::Enable() {
  StartPos = GetObject().LocalPosition();
  if (InitWithStandardPresets) SetStandardPreset();
}

void StarPlayerCameraTween::MakeSelection(int selection) {
  SelectionIndex = selection;
  // Selections 0, 1 and 2 shift x by -0.3, 0 and 0.3, with the same rise and approach. Others get
  // no offset, so the camera stays where it started.
  DeltaPos = selection >= 0 && selection <= 2 ? Vec3(0.3f * (selection - 1), 0.05f, 0.55f) : Vec3(0);
}

void StarPlayerCameraTween::StartTweening(const StartPlayerCameraTweenPreset& preset, Callback<> onTweenFinished,
                                          Callback<> onFadeFinished, Callback<> onExtendedFadeFinished) {
  Presets = preset;
  StartTweening(std::move(onTweenFinished), std::move(onFadeFinished), std::move(onExtendedFadeFinished));
}

void StarPlayerCameraTween::StartTweening(Callback<> onTweenFinished, Callback<> onFadeFinished,
                                          Callback<> onExtendedFadeFinished) {
  isTweening = true;
  // A negative selection has become a huge unsigned index, so this test covers it as well as
  // missing models.
  if (SelectionIndex < characterModels.size())
    characterModels[SelectionIndex]->Get<Animator>()->Play("man_idle_standing_fidget_004");
  Fade(false, Presets.FadeTime, std::move(onFadeFinished));
  Fade(true, Presets.ExtendedFadeTime(), std::move(onExtendedFadeFinished));
  Tween::MoveLocal(this, StartPos + DeltaPos, Presets.TweenTime).Then({this, [this, onTweenFinished] {
                                                                         // Cleared before the callback, which thus finds the
                                                                         // move finished.
                                                                         isTweening = false;
                                                                         onTweenFinished();
                                                                       }});
}

void StarPlayerCameraTween::Fade(bool chosen, float seconds, Callback<> onFinished) {
  const auto setAlpha = [this, chosen](float alpha) {
    // With selection 1 and four groups, the chosen fade sets group 1 and the other one sets 0, 2
    // and 3. The index is read at each step, so a new selection during a fade changes which groups
    // it touches.
    for (size_t place = 0; place < canvasGroups.size(); ++place)
      if ((place == SelectionIndex) == chosen) canvasGroups[place]->SetAlpha(alpha);
  };
  Tween::Value(this, 1.f, 0.f, seconds, {this, setAlpha}).Then(std::move(onFinished));
}

void StarPlayerCameraTween::ResetUIAlpha() {
  for (const Ref<CanvasGroup>& group : canvasGroups) group->SetAlpha(1);
}

void StarPlayerCameraTween::ResetPostion() {
  GetObject().SetLocalPosition(StartPos);
  isTweening = false;
}

void StarPlayerCameraTween::Update() {
  // The keys are ignored during a move, so a test can't be restarted or reset halfway.
  if (!ActivateTestMode || isTweening) return;
  if (Input::KeyDown("t")) return StartTweening({}, {}, {});
  if (!Input::KeyDown("r")) return;
  ResetUIAlpha();
  ResetPostion();
}

}  // namespace vexa
