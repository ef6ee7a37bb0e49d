/*
 * Drives what the viewpoint is shown: the world camera, the gun camera, the hands with their
 * weapon, and the overlay. SetPovMode switches these parts together. The scope's state lives here:
 * opening it changes the world camera's field of view, hides the gun camera's picture and tells
 * the overlay, and closing it undoes all three. A fresh start, a change of weapon and a defuse
 * each close it.
 */
#include "game/viewer/clips/actors/FirstPersonRigController.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"
#include "engine/motion/Animator.h"
#include "engine/navigation/NavMeshAgent.h"
#include "game/viewer/clips/actors/FirstPersonUIController.h"

namespace vexa {

DESCRIBE_COMPONENT(FirstPersonRigController, Component, _environmentCamera, _gunCamera, _hands, _animator,
                   _firstPersonUIController, _firstPersonWeaponControl, _gloveMesh)

void FirstPersonRigController::Wake() { _navMeshAgent = GetObject().GetInParents<NavMeshAgent>(); }

void FirstPersonRigController::Update() {
  // Both are optional: the agent is looked for among the parents in Wake, and may not be there.
  if (_animator && _navMeshAgent) _animator->SetFloat("Velocity", glm::length(_navMeshAgent->Velocity()));
}

void FirstPersonRigController::Disable() { _gunCamera->SetActive(false); }

FirstPersonUIController& FirstPersonRigController::Overlay() const { return *_firstPersonUIController; }

void FirstPersonRigController::SetPovMode(bool isPovModeActive) {
  _gunCamera->SetActive(isPovModeActive);
  _environmentCamera->SetActive(isPovModeActive);
  _hands->SetActive(isPovModeActive);
  SetActive(isPovModeActive);
}

void FirstPersonRigController::StartFresh() {
  Weapons().Unequip();
  DeactivateScope();
  // The overlay comes last, since it asks this rig whether a scope is open and whether the weapon
  // has a crosshair. Any earlier, it would show the state of the last clip.
  Overlay().StartFresh();
}

void FirstPersonRigController::SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) {
  // World, hands and overlay have to go to the same texture to make up one picture.
  _environmentCamera->SetTarget(renderTexture);
  _gunCamera->SetTarget(renderTexture);
  Overlay().SetRenderTexture(renderTexture);
}

void FirstPersonRigController::SetMovementType(MovementType movementType) {
  if (_animator) _animator->SetBool("Crouching", movementType == MovementType::Crouch);
}

void FirstPersonRigController::SetGloveSkin(const Ref<Material>& material) {
  if (_gloveMesh) _gloveMesh->SetMaterial(material);
}

void FirstPersonRigController::OnKilled() {
  _hands->SetActive(false);
  Weapons().StopAllTasks();
  Overlay().StartFresh();
}

void FirstPersonRigController::EquipWeapon(WeaponId weaponId) {
  // Asking for the weapon that he already holds changes nothing, so an open scope stays open.
  if (Weapons().Holds(weaponId)) return;
  Object& camera = _environmentCamera->GetObject();
  Weapons().EquipWeapon(weaponId);
  Weapons().SetFirstPersonEnvironmentCamTransform(&camera);
  // The old weapon may have gone in the middle of its kick.
  camera.SetLocalEuler(Vec3(0));
  // This has to follow the change of weapon, because the overlay shows or hides the crosshair by
  // the weapon that is now in hand.
  DeactivateScope();
}

void FirstPersonRigController::DoWeaponFlurish() {
  if (_animator) _animator->SetTrigger("WeaponFlourish");
}

void FirstPersonRigController::DefuseBomb(float difuseTimeInSeconds) {
  DeactivateScope();
  Overlay().RunDefuseBomb(difuseTimeInSeconds);
}

void FirstPersonRigController::ActivateScope() {
  if (!CanUseScope()) return;
  // The normal field of view is stored only as the scope goes from closed to open. If it is 60 and
  // the scope's is 15, a second call while open would otherwise store 15, and closing would no
  // longer lead back to 60.
  if (!std::exchange(_isScoped, true)) _defaultCameraFieldOfView = _environmentCamera->FieldOfView();
  _environmentCamera->SetFieldOfView(Weapons().GetFieldOfViewWhenScoped());
  // This switches the camera component and not its object, which belongs to SetPovMode, so that
  // neither switch undoes the other.
  _gunCamera->SetEnabled(false);
  Overlay().SetScopeActive(true);
}

void FirstPersonRigController::DeactivateScope() {
  // Before the first opening the stored value is still 0, so it is put back only if a scope was
  // open. The lines below are harmless to repeat.
  if (std::exchange(_isScoped, false)) _environmentCamera->SetFieldOfView(_defaultCameraFieldOfView);
  _gunCamera->SetEnabled(true);
  Overlay().SetScopeActive(false);
}

}  // namespace vexa
