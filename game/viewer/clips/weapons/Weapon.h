#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Material.h"
#include "game/viewer/clips/weapons/SOWeaponAttributes.h"

namespace engine {
class Camera;
class Renderer;
class SoundSource;
}  // namespace engine

namespace vexa {

class MuzzleFlashController;
class SOWeaponAudio;
class WeaponControl;

ENUM(EquipmentLocationType, MainHand, Offhand);

/// A gun, a knife or the bomb in a clip. It sounds, flashes and kicks; whether a shot hits is the encounter's affair.
class Weapon : public Component {
  COMPONENT(Weapon)

 public:
  /// The one on a template's root. Throws when there is none.
  static const Weapon& Of(const Template& weaponTemplate);

  WeaponId GetWeaponId() const { return Attributes().weaponId; }

  /// A gun shoots if it is ready and loaded, and answers whether it did. The bomb is laid, and a knife does nothing.
  bool Fire();
  /// Asks only the time, not the magazine.
  bool CanFire() const;
  double GetNextFireTime() const { return nextFire; }
  float GetTotalBaseDamage() const { return Attributes().damage * Attributes().bullets; }
  int AmmoInMag() const { return _ammoInMag; }
  void SetAmmoInMag(int shots) { _ammoInMag = shots; }
  /// Fills the magazine from the reserve.
  void Reload();
  /// Unseen, and from nowhere.
  void FillMagazine() { _ammoInMag = Attributes().clipSize; }

  bool CanUseScope() const { return Attributes().zoomFov1 > 0 || Attributes().zoomFov2 > 0; }
  float GetFieldOfVieWhenScoped() const { return Attributes().zoomFov1; }

  bool IsKnife() const { return Is(WeaponType::Knife); }
  bool IsPistol() const { return Is(WeaponType::Pistol); }
  bool IsShotgun() const { return Is(WeaponType::Shotgun); }
  bool IsSMG() const { return Is(WeaponType::SMG); }
  bool IsAutomaticRifle() const { return Is(WeaponType::AutomaticRifle); }
  bool IsLMG() const { return Is(WeaponType::LMG); }
  bool IsSniperRifle() const { return Is(WeaponType::SiperRifle); }
  bool IsBombC4() const { return Is(WeaponType::BombC4); }
  bool IsPrimaryWeapon() const { return IsShotgun() || IsSniperRifle() || IsAutomaticRifle() || IsLMG() || IsSMG(); }
  bool IsShootingWeapon() const { return IsPistol() || IsPrimaryWeapon(); }
  bool IsEquippedInMainHand() const { return _equippedLocation == EquipmentLocationType::MainHand; }

  Ref<Renderer> GetRenderer() const;
  void SetMaterial(const Ref<Material>& material);
  /// Lets it show through walls in its holder's colour.
  void SetOutlineMaterial();

  /// The eye that its shots kick; only a first-person weapon has one.
  const Ref<Object>& EnvironemntCamTransform() const { return _environemntCamTransform; }
  void SetEnvironemntCamTransform(Ref<Object> camera) { _environemntCamTransform = std::move(camera); }

  /// None for one that nobody holds.
  Ref<WeaponControl> weaponControl;

 private:
  void Start() override;

  const WeaponAttributes& Attributes() const { return _weaponAttributes->weaponAttributes; }
  bool Is(WeaponType type) const { return Attributes().weaponType == type; }
  bool IsSeenFromOutside() const;
  void Shoot();
  void PlayFireSound();
  Task Kick();
  void LayBomb();

  Needed<SOWeaponAttributes> _weaponAttributes;
  EquipmentLocationType _equippedLocation = EquipmentLocationType::MainHand;
  /// Has the `SOWeaponAudio`.
  Optional<Template> _weaponAudio;
  Needed<SoundSource> _audioSource;
  Optional<MuzzleFlashController> _muzzleFlashController;
  Ref<Object> _environemntCamTransform;
  Needed<Material> ctOutlineMaterial, tOutlineMaterial;
  bool isTerrorist = false;
  double nextFire = -10000;
  int _ammoInMag = 0;
  int ammoLeft = 100;
};

}  // namespace vexa
