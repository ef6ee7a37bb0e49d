#include "engine/platform/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <span>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/SoundSource.h"

namespace engine {
namespace {

constexpr int kChannels = 32;
constexpr double kFadeSeconds = 0.03;
/// A noise that comes later than this no longer belongs to what the player sees.
constexpr double kLatestOneShot = 0.1;

/// What a volume may move by from one sample to the next, those of both ears counted.
float volumeStep = 0;

struct Volume {
  std::atomic<float> wanted;
  std::atomic<float> heard;  // follows on the device's thread
};
std::array<Volume, kChannels> volumes;

/// The device takes some 20 ms at a time, and one volume for them. Only a ramp within them doesn't click.
void FollowVolume(int channel, void* stream, int bytes, void*) {
  const float wanted = volumes[channel].wanted;
  float heard = volumes[channel].heard;
  for (std::int16_t& sample : std::span(static_cast<std::int16_t*>(stream), bytes / sizeof(std::int16_t))) {
    heard = std::clamp(wanted, heard - volumeStep, heard + volumeStep);
    sample = static_cast<std::int16_t>(sample * heard);
  }
  volumes[channel].heard = heard;
}

/// In the background a clip fades out first and then stands still.
void HoldSilentChannels() {
  for (int channel = 0; channel < kChannels; ++channel)
    if (volumes[channel].heard == 0) Mix_Pause(channel);
}

/// Clips are decoded side by side, but the libraries set themselves up at first use and don't guard that.
void PrepareDecoding() {
  Mix_Init(MIX_INIT_OGG);
  SDL_AudioCVT conversion;
  SDL_BuildAudioCVT(&conversion, AUDIO_S16SYS, 2, 44100, AUDIO_S16SYS, 2, 44100);
}

bool OpenDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) {
    Log::Info(std::string("No sound: ") + SDL_GetError());
    return false;
  }
  PrepareDecoding();
  // The device may have chosen its own rate.
  int samplesPerSecond = 0, ears = 0;
  Mix_QuerySpec(&samplesPerSecond, nullptr, &ears);
  volumeStep = static_cast<float>(1 / (kFadeSeconds * samplesPerSecond * ears));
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
  App::Current().At(Phase::Platform).Add(this, &Mixer::BeginFrame);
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
  voice.awaitsClip = voice.clip->samples_.valid();
  Begin(voices_.emplace_back(std::move(voice)));
}

void Mixer::Begin(Voice& voice) {
  if (!voice.awaitsClip || !voice.clip->IsReady()) return;
  voice.awaitsClip = false;
  Mix_Chunk* const samples = voice.clip->samples_.get().get();
  if (samples) voice.channel = FreeChannel();
  if (voice.channel < 0) return;
  ApplyVolumes();
  // An empty clip, which the device refuses, leaves its effect behind.
  Mix_UnregisterAllEffects(voice.channel);
  Mix_RegisterEffect(voice.channel, FollowVolume, nullptr, nullptr);
  volumes[voice.channel].heard = volumes[voice.channel].wanted.load();
  Mix_PlayChannel(voice.channel, samples, voice.loops ? -1 : 0);
}

void Mixer::Stop(const SoundSource& source, bool alsoOneShots) {
  std::erase_if(voices_, [&](const Voice& voice) {
    // A source that is being destroyed already tests as none.
    const bool stops = !voice.source || (voice.source == &source && (alsoOneShots || !voice.oneShot));
    if (stops && voice.channel >= 0) {
      fadingOut_.push_back({voice.clip, voice.channel});
      volumes[voice.channel].wanted = 0;
    }
    return stops;
  });
}

int Mixer::CountVoices(const SoundSource& source, bool oneShots) const {
  return std::ranges::count_if(
      voices_, [&](const Voice& voice) { return voice.source == &source && voice.oneShot == oneShots; });
}

void Mixer::BeginFrame() {
  std::erase_if(fadingOut_, [](const FadingOut& last) {
    if (Mix_Playing(last.channel) && volumes[last.channel].heard > 0) return false;
    Mix_HaltChannel(last.channel);
    return true;
  });
  std::erase_if(voices_, [](const Voice& voice) {
    const double seconds = Clock::GameTime() - voice.startedAt;
    if (voice.awaitsClip) return voice.oneShot && seconds > kLatestOneShot;
    if (voice.channel >= 0) return !Mix_Playing(voice.channel);
    return !voice.loops && seconds >= voice.clip->Length();
  });
  if (App::Current().IsPaused()) return HoldSilentChannels();
  for (Voice& voice : voices_) Begin(voice);
}

void Mixer::ApplyVolumes() const {
  const bool paused = App::Current().IsPaused();
  for (const Voice& voice : voices_) {
    if (voice.channel < 0 || !voice.source) continue;
    volumes[voice.channel].wanted = paused ? 0 : Clamp01(voice.source->Loudness() * voice.volumeScale);
  }
}

int Mixer::FreeChannel() const {
  for (int channel = 0; channel < kChannels; ++channel)
    if (std::ranges::find(voices_, channel, &Voice::channel) == voices_.end() &&
        std::ranges::find(fadingOut_, channel, &FadingOut::channel) == fadingOut_.end())
      return channel;
  return -1;
}

void Mixer::Pause(bool paused) {
  ApplyVolumes();
  if (hasDevice_ && !paused) Mix_Resume(-1);
}

}  // namespace engine
