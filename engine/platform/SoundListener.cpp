/*
 * Passes each change in the number of listeners to the mixer's counts, then has the volumes
 * applied anew.
 */
#include "engine/platform/SoundListener.h"

#include "engine/platform/Mixer.h"

namespace engine {

DESCRIBE_COMPONENT(SoundListener, Component)

void SoundListener::Count(int listeners, int enabled) {
  Mixer& mixer = Mixer::Current();
  mixer.listeners_ += listeners;
  mixer.enabledListeners_ += enabled;
  mixer.ApplyVolumes();
}

}  // namespace engine
