/*
 * Maps each moment of a training to its particle system; `Done` first stops the start effect,
 * while `LevelUp` leaves the other two as they are.
 */
#include "game/gameroom/training/TrainingEffectElement.h"

#include "engine/draw/ParticleSystem.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainingEffectElement, Component, startEffectParticle, doneEffectParticle, levelupEffectParticle)

void TrainingEffectElement::PlayEffect(EffectToPlay effect) {
  switch (effect) {
    case EffectToPlay::Start: return startEffectParticle->Play();
    case EffectToPlay::Done: startEffectParticle->Stop(); return doneEffectParticle->Play();
    case EffectToPlay::LevelUp: return levelupEffectParticle->Play();
  }
}

}  // namespace vexa
