#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class ParticleSystem;
}

namespace vexa {

/// The sparks around one seat of the room, as a training starts, ends, or raises the level.
class TrainingEffectElement : public Component {
  COMPONENT(TrainingEffectElement)

 public:
  MEMBER_ENUM(EffectToPlay, Start, Done, LevelUp);

  /// `Start` goes on until `Done`.
  void PlayEffect(EffectToPlay effect);

 private:
  Needed<ParticleSystem> startEffectParticle, doneEffectParticle, levelupEffectParticle;
};

}  // namespace vexa
