/*
 * Passes mute, volume and stop commands on to the music source, the other sound sources and the
 * mixer. Muting is kept apart from volume: a fade moves only the music source's volume, and the
 * master volume belongs to the mixer.
 */
#include "game/app/SoundManager.h"

#include "engine/platform/Mixer.h"
#include "game/app/PrefabResourceLoader.h"
#include "game/app/preferences/PlayerPrefsBool.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(SoundManager, Component, musicSource, soundSources, ToggleSoundMuted, SetMasterVolume,
                   StopMusicPlayback, StopSoundPlayback, StopAllPlayback)

Ref<SoundManager> SoundManager::Instance() {
  // Once the copy made below has woken, it is the instance, and later calls end here.
  if (IsInstantiated()) return Singleton::Instance();
  LogUtil::Log(
      "<color=green>******************** This is the first time SoundManager is instantiated "
      "********************</color>");
  return PrefabResourceLoader::Load(PrefabResourceType::SOUND_MANAGER)->Instantiate<SoundManager>();
}

// Goes through the setter so that the sources are switched too, not just the field.
void SoundManager::WakeAsInstance() { SetSoundMuted(PlayerPrefsBool::GetBool(PLAYER_PREFS_SOUND_MUTED)); }

void SoundManager::SetSoundMuted(bool value) {
  soundMuted = value;
  musicSource->SetMuted(value);
  for (const auto& source : soundSources) source->SetMuted(value);
  PlayerPrefsBool::SetBool(PLAYER_PREFS_SOUND_MUTED, value);
}

void SoundManager::SetMasterVolume(float volumeInDecibel) { Mixer::Current().SetMasterDecibels(volumeInDecibel); }

void SoundManager::AlterMusicVolume(float fadeOutTime, float fadeToThisLevel) {
  // Starts from the volume of the moment, so a fade in begun at 0.2 runs from 0.2 to 0.5 without a
  // jump.
  musicFadeTweenId = Tween::Value(this, musicSource->Volume(), fadeToThisLevel, fadeOutTime,
                                  [this](float volume) { musicSource->SetVolume(volume); });
}

void SoundManager::StopSoundPlayback() {
  for (const auto& source : soundSources) source->Stop();
}

void SoundManager::StopAllPlayback() {
  StopMusicPlayback();
  StopSoundPlayback();
}

}  // namespace vexa
