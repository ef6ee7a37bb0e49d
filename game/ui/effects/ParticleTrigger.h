#pragma once

#include <vector>

#include "engine/draw/ParticleSystem.h"
#include "game/Engine.h"

namespace vexa {

/// Lets a clip or a control start a particle system, with those below it.
class ParticleTrigger : public Component {
  COMPONENT(ParticleTrigger)

 public:
  /// An index outside `systems` does nothing.
  void TriggerParticles(int index);

 private:
  std::vector<Optional<ParticleSystem>> systems;
};

}  // namespace vexa
