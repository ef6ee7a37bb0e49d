/*
 * Describes a weapon's sounds and picks one at random from a list of them, through the shared
 * generator.
 */
#include "game/viewer/clips/weapons/SOWeaponAudio.h"

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE(ThirdPersonFire, near, distant)
DESCRIBE(WeaponAudioSetup, firstPersonFire, myTeamFire, otherTeamFire, draw, clipIn, clipOut, clipHit, insertShells,
         pumpBack, pumpForward, boltBack, boltForward, slideBack, slideforward, slideReleases, zoomTrigger, zoomIn,
         zoomOut)

DESCRIBE_COMPONENT(SOWeaponAudio, Component, setup)

Ref<SoundClip> SOWeaponAudio::GetRandomClip(const SoundClips& clips) {
  // An empty list gives null, so a caller has to expect that a sound may be missing.
  if (clips.empty()) return nullptr;
  return clips[Random::Shared().Range(0, static_cast<int>(clips.size()))];
}

}  // namespace vexa
