#pragma once

#include "engine/core/Component.h"
#include "engine/platform/SoundClip.h"

namespace engine {

/// Plays its clip, and any number of one-shots beside it. Turning it off stops them all, and nothing starts while it is
/// off.
class SoundSource : public Component {
  COMPONENT(SoundSource)

 public:
  /// From the beginning; without a clip nothing happens.
  void Play();
  /// Stops the one-shots too.
  void Stop();
  /// Whether its own clip is playing, heard or not.
  bool IsPlaying() const;
  void PlayOneShot(const Ref<SoundClip>& clip, float volumeScale = 1);
  int OneShotCount() const;

  // These two count from the next Play().
  Ref<SoundClip> Clip() const { return clip_; }
  void SetClip(Ref<SoundClip> clip) { clip_ = std::move(clip); }
  void SetLooping(bool loop) { loop_ = loop; }

  /// 0 to 1. Muting leaves it as it is.
  float Volume() const { return volume_; }
  void SetVolume(float volume);
  bool IsMuted() const { return mute_; }
  void SetMuted(bool mute);
  /// The share that reaches the ear, after muting, the master volume and the listeners.
  float Loudness() const;

  void FieldsChanged() override;

 private:
  void Enable() override;
  void Disable() override { Stop(); }

  Optional<SoundClip> clip_;
  bool loop_ = false;
  bool playOnEnable_ = false;
  bool mute_ = false;
  float volume_ = 1;
};

}  // namespace engine
