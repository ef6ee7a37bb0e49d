#pragma once

#include <vector>

#include "engine/draw/ParticleSystem.h"
#include "game/Engine.h"

namespace vexa {

/// Lets a clip or a control end the emission of a particle system and of those below it. What is out flies on.
class ParticleStop : public Component {
  COMPONENT(ParticleStop)

 public:
  /// An index outside `systems` does nothing.
  void TriggerParticles(int index);

 private:
  std::vector<Optional<ParticleSystem>> systems;
};

}  // namespace vexa
