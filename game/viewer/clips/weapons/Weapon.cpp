/*
 * Runs one weapon of a clip: its trigger, cooldown, magazine, sound, flash and camera kick, and
 * the laying of the bomb. Fire lets Shoot run only for a gun that is past nextFire and has a round
 * left; Shoot then moves nextFire on and takes the round. Reload uses the same nextFire to hold
 * the trigger back. The holder in weaponControl decides whether the weapon is seen from outside,
 * which picks the sounds, the volume, the flash size and the outline, so it has to be set by the
 * time Start runs.
 */
#include "game/viewer/clips/weapons/Weapon.h"

#include <algorithm>
#include <numbers>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics.h"
#include "game/app/SoundManager.h"
#include "game/app/preferences/PlayerPrefsBool.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "game/viewer/clips/weapons/MuzzleFlashController.h"
#include "game/viewer/clips/weapons/SOWeaponAudio.h"
#include "game/viewer/clips/weapons/WeaponControl.h"

namespace vexa {

DESCRIBE_COMPONENT(Weapon, Component, _weaponAttributes, _equippedLocation, _weaponAudio, _audioSource,
                   _muzzleFlashController, ctOutlineMaterial, tOutlineMaterial, isTerrorist)

namespace {

constexpr float kOthersVolume = 0.25f;
/// A flash of the true size is a speck from across a yard.
constexpr float kOthersFlashScale = 2.6f;
constexpr float kRecoveryShare = 0.125f;
constexpr float kKick = 0.025f * 0.25f;
constexpr float kBombRayLead = 0.15f;

}  // namespace

const Weapon& Weapon::Of(const Template& weaponTemplate) {
  const Weapon* weapon = weaponTemplate.Get<Weapon>();
  if (!weapon) throw std::invalid_argument(weaponTemplate.Path() + " is no weapon");
  return *weapon;
}

void Weapon::Start() {
  FillMagazine();
  if (!IsSeenFromOutside()) return;
  // Copied from the holder before SetOutlineMaterial, which picks the material by this flag.
  isTerrorist = weaponControl->isTerrorist;
  SetOutlineMaterial();
  if (!_muzzleFlashController) return;
  Object& flashes = _muzzleFlashController->GetObject();
  flashes.SetLocalScale(flashes.LocalScale() * kOthersFlashScale);
}

// A weapon that nobody holds counts as first-person here, so it plays the first-person sounds at
// full volume.
bool Weapon::IsSeenFromOutside() const { return weaponControl && !weaponControl->isFirstPerson; }

// The tolerance lets a shot through when game time falls a hair short of nextFire. As nextFire
// starts far in the past, a new weapon is ready at once.
bool Weapon::CanFire() const { return Clock::GameTime() + Clock::kTolerance >= nextFire; }

bool Weapon::Fire() {
  // The bomb is no shooting weapon, so the next test returns false even when it has just been
  // laid.
  if (IsBombC4()) LayBomb();
  if (!IsShootingWeapon() || !CanFire() || _ammoInMag == 0) return false;
  Shoot();
  return true;
}

void Weapon::Shoot() {
  PlayFireSound();
  if (_muzzleFlashController) _muzzleFlashController->HandleMuzzleFlash();
  // With a cycle of 0.1 and a standing recovery of 0.4, the next shot is ready after 0.1 + 0.4 *
  // 0.125 = 0.15 seconds.
  nextFire = Clock::GameTime() + Attributes().cycleTime + Attributes().recoveryTimeStand * kRecoveryShare;
  if (_environemntCamTransform) StartTask(Kick());
  if (weaponControl) weaponControl->ShowShot();
  --_ammoInMag;
}

void Weapon::PlayFireSound() {
  if (!_weaponAudio) return;
  // The clip is drawn also while muted, so that a seeded run is the same with and without sound.
  const SOWeaponAudio& audio = *_weaponAudio->Get<SOWeaponAudio>();
  const bool isOthers = IsSeenFromOutside();
  const Ref<SoundClip> clip =
      isOthers ? audio.GetRandomThirdPersonFireClip(false) : audio.GetRandomFirstPersonFireClip();
  // Read anew at each shot, so a changed setting holds from the next one on.
  _audioSource->SetMuted(PlayerPrefsBool::GetBool(SoundManager::PLAYER_PREFS_SOUND_MUTED));
  if (clip) _audioSource->PlayOneShot(clip, isOthers ? kOthersVolume : 1);
}

Task Weapon::Kick() {
  // Camera, direction and duration are kept in locals, since the task runs over many frames and
  // the weapon may be given another camera meanwhile.
  const Ref<Object> camera = _environemntCamTransform;
  const Vec3 forward = camera->Forward();
  const Vec3 direction = -(forward + camera->Up()) * kKick;
  const float seconds = Attributes().cycleTime;
  for (float time = 0; time <= seconds; time += Clock::DeltaTime()) {
    // The factor sin + 1 goes from 1 up to 2 halfway through the cycle and back to 1, so the view
    // tilts at once, tilts further and returns part of the way.
    camera->SetRotation(LookRotation(forward + direction * (std::sin(std::numbers::pi_v<float> * time / seconds) + 1)));
    co_await NextFrame();
  }
  // The curve ends at 1 and not at 0, so this takes out the tilt that is left. It takes zero local
  // angles as the camera's rest pose.
  camera->SetLocalEuler(Vec3(0));
}

void Weapon::LayBomb() {
  const Ref<Camera> camera = weaponControl ? weaponControl->Eye() : nullptr;
  if (!camera) return;
  Object& bomb = GetObject();
  const Object& eye = camera->GetObject();
  const std::optional<RayHit> hit = Physics::Raycast({eye.Position() + bomb.Forward() * kBombRayLead, eye.Forward()},
                                                     LayerMask::Of({ClipLayers::kScenery}));
  // With no scenery in the line of sight the bomb stays in the hand.
  if (!hit) return;
  weaponControl->PutDown();
  bomb.SetPosition(hit->point);
  bomb.SetRotation(Quat(Vec3(0, 1, 0), hit->normal));
  bomb.Rotate({0, 1, 0}, -90);
}

void Weapon::Reload() {
  // With a clip of 30, 12 rounds loaded and 10 in reserve, clamp(18, 0, 10) moves 10, which leaves
  // 22 and 0. The lower bound covers a magazine that SetAmmoInMag filled beyond the clip size.
  const int shots = std::clamp(Attributes().clipSize - _ammoInMag, 0, ammoLeft);
  _ammoInMag += shots;
  ammoLeft -= shots;
  nextFire = Clock::GameTime() + Attributes().reloadFireReady;
  Log::Info(Format("reloading. new ammo in mag: {0}, ammoLeft: {1}", _ammoInMag, ammoLeft));
}

Ref<Renderer> Weapon::GetRenderer() const { return GetObject().GetBelow<Renderer>(); }

void Weapon::SetMaterial(const Ref<Material>& material) { GetRenderer()->SetMaterial(material); }

void Weapon::SetOutlineMaterial() { GetRenderer()->SetMaterial(isTerrorist ? tOutlineMaterial : ctOutlineMaterial, 1); }

}  // namespace vexa
