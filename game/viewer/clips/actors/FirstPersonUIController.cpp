/*
 * Shows the crosshair or the scope over the viewpoint's picture, and the defuse display in place
 * of both. The two images are handed in through SetImages and may be missing, so they are checked
 * before use. What to show is asked of the rig, which in turn calls SetScopeActive when its scope
 * changes.
 */
#include "game/viewer/clips/actors/FirstPersonUIController.h"

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/viewer/clips/actors/FirstPersonRigController.h"
#include "game/viewer/clips/actors/UIDefuseBomb.h"

namespace vexa {

DESCRIBE_COMPONENT(FirstPersonUIController, Component, _canvas, _defuseBomb, _firstPersonRigController)

void FirstPersonUIController::Start() {
  if (!_scope && !_crosshair) Log::Warning("Scope not found");
}

void FirstPersonUIController::SetImages(Ref<Image> scope, Ref<Image> crosshair) {
  _scope = std::move(scope);
  _crosshair = std::move(crosshair);
  // Brings the new images in line with the rig's present state.
  StartFresh();
}

void FirstPersonUIController::SetRenderTexture(const Ref<RenderTexture>& renderTexture) {
  _canvas->Get<Camera>()->SetTarget(renderTexture);
}

void FirstPersonUIController::StartFresh() {
  // A defuse that is stopped midway doesn't reach its own ShowDefuse(false), so the canvas and the
  // crosshair are put back here.
  StopAllTasks();
  _canvas->SetActive(false);
  if (_crosshair && _firstPersonRigController->IsActive()) _crosshair->SetActive(true);
  SetScopeActive(_firstPersonRigController->IsScoped());
}

void FirstPersonUIController::SetScopeActive(bool isActive) {
  // A rig that is off isn't the viewpoint, and leaves the images alone.
  if (!_firstPersonRigController->IsActive()) return;
  if (_scope) _scope->SetEnabled(isActive);
  if (_crosshair) _crosshair->SetEnabled(!isActive && _firstPersonRigController->HasEquippedWeaponWithCrosshair());
}

Task FirstPersonUIController::CoDefuseBomb(float defuseTimeInSeconds) {
  ShowDefuse(true);
  co_await _defuseBomb->CoDefuse(defuseTimeInSeconds);
  ShowDefuse(false);
}

void FirstPersonUIController::ShowDefuse(bool shown) {
  _canvas->SetActive(shown);
  // The crosshair has two switches: its object is off during a defuse, while its image follows
  // scope and weapon. It shows when both are on, so ending a defuse doesn't bring up a crosshair
  // that the weapon lacks.
  if (_crosshair) _crosshair->SetActive(!shown);
  if (_scope) _scope->SetEnabled(false);
}

}  // namespace vexa
