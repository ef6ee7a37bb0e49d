/*
 * Keeps the two views of one soldier in step: weapons, skins, gait and death go to both, while
 * gloves, scope and overlay go to the first-person view alone. The point-of-view flag decides
 * which view's weapon answers when one is fired or asked about. A weapon with a skin takes two
 * steps: it is equipped in both views at once, and its material follows when the skin cache
 * delivers it.
 */
#include "game/viewer/clips/actors/RigController.h"

#include "engine/ui/Image.h"
#include "game/skins/SkinCacheManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/viewer/clips/actors/FirstPersonUIController.h"
#include "game/viewer/clips/weapons/SOGloveSkinSet.h"
#include "game/viewer/clips/weapons/SOWeaponSkins.h"

namespace vexa {

DESCRIBE_COMPONENT(RigController, Component, _firstPersonRigController, _thirdPersonRigController, _ragdollController,
                   _weaponSkins, _gloveSkins)

namespace {

// One step behind the opaque queue, so skinned weapons are drawn after ordinary opaque things.
constexpr int kSkinQueue = Material::kOpaqueQueue + 1;

}  // namespace

void RigController::SetPovMode(bool isPovModeActive) {
  FirstPerson().SetPovMode(isPovModeActive);
  ThirdPerson().SetPovMode(isPovModeActive);
  _isPovModeActive = isPovModeActive;
}

void RigController::StartFresh() {
  FirstPerson().StartFresh();
  // The first-person view resets itself as a whole; of the body, just the weapon and the gait are
  // reset here.
  ThirdPerson().Weapons().Unequip();
  SetMovementType(MovementType::Run);
}

void RigController::SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) {
  FirstPerson().SetFirstPersonCamerasRenderTexture(renderTexture);
}

void RigController::SetOverlayImages(Ref<Image> scope, Ref<Image> crosshair) {
  FirstPerson().Overlay().SetImages(std::move(scope), std::move(crosshair));
}

void RigController::EquipWeapon(WeaponId weaponId) {
  _equippedWeaponId = weaponId;
  FirstPerson().EquipWeapon(weaponId);
  ThirdPerson().EquipWeapon(weaponId);
  // The body's renderers are looked up again here, so whatever the new weapon has added below the
  // model is shown or hidden like the rest.
  ThirdPerson().SetPovMode(_isPovModeActive);
}

void RigController::EquipWeapon(const WeaponConfig& config) {
  EquipWeapon(config.weaponId);
  LogUtil::Log("has skindata:", config.skinData.has_value());
  if (!config.skinData) return LogUtil::Log("no skindata");
  // Asks the view in which he is seen, since the weapon held there becomes the owner of the
  // request below.
  if (!Weapons().Holds(config.weaponId)) return;

  // The weapon owns the answer, so a skin that comes after it was put away is never shown on another.
  SkinCacheManager::Instance().GetSkinMaterial(
      SkinCacheManager::Template(), *config.skinData,
      {Weapons().EquippedWeapon().Get(), [this](const Ref<Material>& material) {
         material->SetRenderQueue(kSkinQueue);
         SetEquippedWeaponSkin(material);
       }});
}

// Both views get the same material whichever is shown, so a later change of view needs no new
// request.
void RigController::SetEquippedWeaponSkin(const Ref<Material>& material) {
  FirstPerson().SetEquippedWeaponSkin(material);
  ThirdPerson().SetEquippedWeaponSkin(material);
}

void RigController::AssignGloveSkin(int gloveSkinId) {
  FirstPerson().SetGloveSkin(_gloveSkins->Get<SOGloveSkinSet>()->Get(gloveSkinId));
}

void RigController::AssignRandomWeaponSkin(WeaponId weaponId) {
  const Ref<Material> skin = _weaponSkins->Get<SOWeaponSkins>()->CreateRandomInstance(weaponId);
  if (!skin) return Log::Error(Format("No skins for weapon {0}", NameOf(weaponId)));
  SetEquippedWeaponSkin(skin);
}

void RigController::ActivateScope() {
  // Opening depends on the mode but closing doesn't, so a scope can still be closed after he has
  // stopped being the viewpoint.
  if (_isPovModeActive) FirstPerson().ActivateScope();
}

void RigController::SetMovementType(MovementType movementType) {
  FirstPerson().SetMovementType(movementType);
  ThirdPerson().SetMovementType(movementType);
}

void RigController::OnKilled() {
  FirstPerson().OnKilled();
  ThirdPerson().OnKilled();
}

}  // namespace vexa
