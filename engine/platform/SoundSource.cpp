/*
 * Turns the component's fields and calls into requests to the mixer, which holds the voices. The
 * source keeps no playing state of its own, and counts its voices there instead.
 */
#include "engine/platform/SoundSource.h"

#include <cmath>

#include "engine/platform/Mixer.h"

namespace engine {

DESCRIBE_COMPONENT(SoundSource, Component, clip_, loop_, playOnEnable_, mute_, volume_, Play, Stop)

void SoundSource::Enable() {
  if (playOnEnable_) Play();
}

void SoundSource::Play() {
  // False spares the one-shots; only the source's own clip is stopped, so that playing again
  // restarts it instead of doubling it.
  Mixer::Current().Stop(*this, false);
  if (clip_ && IsActiveAndEnabled()) Mixer::Current().Play({.source = this, .clip = clip_, .loops = loop_});
}

void SoundSource::Stop() { Mixer::Current().Stop(*this, true); }

bool SoundSource::IsPlaying() const { return Mixer::Current().CountVoices(*this, false) > 0; }

void SoundSource::PlayOneShot(const Ref<SoundClip>& clip, float volumeScale) {
  if (!clip || !IsActiveAndEnabled()) return;
  Mixer::Current().Play({.source = this, .clip = clip, .oneShot = true, .volumeScale = volumeScale});
}

int SoundSource::OneShotCount() const { return Mixer::Current().CountVoices(*this, true); }

void SoundSource::SetVolume(float volume) {
  volume_ = Clamp01(volume);
  FieldsChanged();
}

void SoundSource::SetMuted(bool mute) {
  mute_ = mute;
  FieldsChanged();
}

float SoundSource::Loudness() const {
  constexpr float kSilentDecibels = -80;
  const Mixer& mixer = Mixer::Current();
  if (mute_ || !mixer.IsListening() || mixer.MasterDecibels() <= kSilentDecibels) return 0;
  // Every 20 decibels are a factor of ten: volume 0.5 at -20 decibels gives 0.5 * 0.1 = 0.05.
  return volume_ * std::pow(10.f, mixer.MasterDecibels() / 20);
}

void SoundSource::FieldsChanged() { Mixer::Current().ApplyVolumes(); }

}  // namespace engine
