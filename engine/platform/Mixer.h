#pragma once

#include <vector>

#include "engine/core/Ref.h"

namespace engine {

class SoundClip;
class SoundSource;

/// All that sounds in the app. Without a device, and in a stepped app, it is silent but keeps the same books.
class Mixer : public Entity {
 public:
  static Mixer& Current();

  Mixer();
  ~Mixer() override;

  /// 0 leaves the sources as they are; -80 and less is silence.
  float MasterDecibels() const { return masterDecibels_; }
  void SetMasterDecibels(float decibels);
  /// False while the scene has listeners and all of them are off.
  bool IsListening() const;
  bool HasDevice() const { return hasDevice_; }

 private:
  friend class SoundListener;
  friend class SoundSource;

  /// One clip that is being played.
  struct Voice {
    Ref<SoundSource> source;
    Ref<SoundClip> clip;
    bool loops = false;
    bool oneShot = false;
    float volumeScale = 1;
    double startedAt = 0;
    bool awaitsClip = false;  // which is still being decoded
    int channel = -1;         // the device's, if it has one
  };

  /// What is left of a voice that was stopped.
  struct FadingOut {
    Ref<SoundClip> clip;
    int channel;
  };

  /// Never waits: a clip that is still being decoded is heard once it is ready.
  void Play(Voice voice);
  void Stop(const SoundSource& source, bool alsoOneShots);
  int CountVoices(const SoundSource& source, bool oneShots) const;
  void BeginFrame();
  void Begin(Voice& voice);
  void ApplyVolumes() const;
  int FreeChannel() const;
  void Pause(bool paused);

  std::vector<Voice> voices_;
  std::vector<FadingOut> fadingOut_;
  float masterDecibels_ = 0;
  int listeners_ = 0;
  int enabledListeners_ = 0;
  bool hasDevice_ = false;
};

}  // namespace engine
