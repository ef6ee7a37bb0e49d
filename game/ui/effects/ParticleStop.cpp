/*
 * Stops one system by its index; an empty entry is passed over, like a bad index.
 */
#include "game/ui/effects/ParticleStop.h"

namespace vexa {

DESCRIBE_COMPONENT(ParticleStop, Component, systems, TriggerParticles)

void ParticleStop::TriggerParticles(int index) {
  if (index >= 0 && index < std::ssize(systems) && systems[index]) systems[index]->Stop();
}

}  // namespace vexa
