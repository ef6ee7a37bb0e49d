/*
 * Starts one system by its index; -1, an index past the end or an empty entry starts none.
 */
#include "game/ui/effects/ParticleTrigger.h"

namespace vexa {

DESCRIBE_COMPONENT(ParticleTrigger, Component, systems, TriggerParticles)

void ParticleTrigger::TriggerParticles(int index) {
  if (index >= 0 && index < std::ssize(systems) && systems[index]) systems[index]->Play();
}

}  // namespace vexa
