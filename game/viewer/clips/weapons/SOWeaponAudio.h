#pragma once

#include "engine/core/Component.h"
#include "engine/platform/SoundClip.h"
#include "game/Engine.h"

namespace vexa {

using SoundClips = std::vector<Optional<SoundClip>>;

struct ThirdPersonFire {
  SoundClips near, distant;
};

/// Clips only play shots; the rest has its place for a weapon that is handled.
struct WeaponAudioSetup {
  SoundClips firstPersonFire;
  ThirdPersonFire myTeamFire, otherTeamFire;
  Optional<SoundClip> draw, clipIn, clipOut, clipHit;
  SoundClips insertShells;
  Optional<SoundClip> pumpBack, pumpForward, boltBack, boltForward, slideBack, slideforward, slideReleases;
  Optional<SoundClip> zoomTrigger, zoomIn, zoomOut;
};

/// The sounds of one kind of weapon. Each pick is one draw of the shared generator.
class SOWeaponAudio : public Component {
  COMPONENT(SOWeaponAudio)

 public:
  /// None, and no draw, for an empty list.
  static Ref<SoundClip> GetRandomClip(const SoundClips& clips);

  Ref<SoundClip> GetRandomFirstPersonFireClip() const { return GetRandomClip(setup.firstPersonFire); }
  Ref<SoundClip> GetRandomThirdPersonFireClip(bool isMyTeam) const {
    return GetRandomClip((isMyTeam ? setup.myTeamFire : setup.otherTeamFire).near);
  }

  WeaponAudioSetup setup;
};

}  // namespace vexa
