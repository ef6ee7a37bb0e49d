#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/platform/SoundSource.h"
#include "game/app/Singleton.h"

namespace vexa {

/// Owns the music, the other sound sources and the device's mute switch. It plays nothing by itself: who wants music
/// plays `musicSource` and asks for a fade.
class SoundManager : public Singleton<SoundManager> {
  COMPONENT(SoundManager)

 public:
  static constexpr const char* PLAYER_PREFS_SOUND_MUTED = "Mute";

  /// Made from its template at first use.
  static Ref<SoundManager> Instance();

  bool SoundMuted() const { return soundMuted; }
  /// Remembered on the device. Volumes and fades aren't touched.
  void SetSoundMuted(bool value);
  void ToggleSoundMuted() { SetSoundMuted(!soundMuted); }
  void SetMasterVolume(float volumeInDecibel);

  // A fade neither starts nor stops the music, and cancels no earlier fade.
  void FadeOutMusicNow(float fadeDuration) { AlterMusicVolume(fadeDuration, 0); }
  void FadeInMusicNow(float fadeDuration) { AlterMusicVolume(fadeDuration, kMusicVolume); }
  void AlterMusicVolume(float fadeOutTime, float fadeToThisLevel);

  void StopMusicPlayback() { musicSource->Stop(); }
  void StopSoundPlayback();
  void StopAllPlayback();

  Needed<SoundSource> musicSource;

 private:
  static constexpr float kMusicVolume = 0.5f;

  void WakeAsInstance() override;
  void WakeAsSurplus() override { GetObject().Destroy(); }

  std::vector<Needed<SoundSource>> soundSources;
  bool soundMuted = false;
  TweenId musicFadeTweenId = 0;
};

}  // namespace vexa
