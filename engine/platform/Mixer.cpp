#include "engine/platform/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/SoundSource.h"

namespace engine {
namespace {

constexpr int kChannels = 32;

bool OpenDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) {
    Log::Info(std::string("No sound: ") + SDL_GetError());
    return false;
  }
  Mix_AllocateChannels(kChannels);
  return true;
}

/// The device stays open for the process, since clips may outlive an app.
bool NeedDevice() {
  static const bool opened = OpenDevice();
  return opened;
}

}  // namespace

Mixer& Mixer::Current() { return PerApp<Mixer>(); }

Mixer::Mixer() : hasDevice_(!App::Current().IsStepped() && NeedDevice()) {
  App::Current().At(Phase::Platform).Add(this, &Mixer::DropFinished);
  AppEvents::OnPause().Add(this, &Mixer::Pause);
}

Mixer::~Mixer() {
  if (hasDevice_) Mix_HaltChannel(-1);
}

void Mixer::SetMasterDecibels(float decibels) {
  masterDecibels_ = decibels;
  ApplyVolumes();
}

bool Mixer::IsListening() const { return listeners_ == 0 || enabledListeners_ > 0; }

void Mixer::Play(Voice voice) {
  voice.startedAt = Clock::GameTime();
  Mix_Chunk* samples = voice.clip->samples_.valid() ? voice.clip->samples_.get().get() : nullptr;
  voice.channel = samples ? FreeChannel() : -1;
  voices_.push_back(voice);
  ApplyVolumes();
  if (voice.channel >= 0) Mix_PlayChannel(voice.channel, samples, voice.loops ? -1 : 0);
}

void Mixer::Stop(const SoundSource& source, bool alsoOneShots) {
  std::erase_if(voices_, [&](const Voice& voice) {
    // A source that is being destroyed already tests as none.
    const bool stops = !voice.source || (voice.source == &source && (alsoOneShots || !voice.oneShot));
    if (stops && voice.channel >= 0) Mix_HaltChannel(voice.channel);
    return stops;
  });
}

int Mixer::CountVoices(const SoundSource& source, bool oneShots) const {
  return std::ranges::count_if(
      voices_, [&](const Voice& voice) { return voice.source == &source && voice.oneShot == oneShots; });
}

void Mixer::DropFinished() {
  std::erase_if(voices_, [](const Voice& voice) {
    if (voice.channel >= 0) return !Mix_Playing(voice.channel);
    return !voice.loops && Clock::GameTime() - voice.startedAt >= voice.clip->Length();
  });
}

void Mixer::ApplyVolumes() const {
  for (const Voice& voice : voices_) {
    if (voice.channel < 0 || !voice.source) continue;
    Mix_Volume(voice.channel, std::lround(Clamp01(voice.source->Loudness() * voice.volumeScale) * MIX_MAX_VOLUME));
  }
}

int Mixer::FreeChannel() const {
  for (int channel = 0; channel < kChannels; ++channel)
    if (std::ranges::find(voices_, channel, &Voice::channel) == voices_.end()) return channel;
  return -1;
}

void Mixer::Pause(bool paused) {
  if (hasDevice_) (paused ? Mix_Pause : Mix_Resume)(-1);
}

}  // namespace engine
