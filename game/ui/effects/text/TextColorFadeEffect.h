#pragma once

#include "game/ui/effects/text/TextRevealEffect.h"

namespace vexa {

/// A typewriter: one more character in every frame.
class TextColorFadeEffect : public TextRevealEffect {
  COMPONENT(TextColorFadeEffect)

 private:
  void Update() override { FadeEffectLoop(); }
  void FadeEffectLoop();
  void Draft(CharacterQuad& character, int index) const override;
};

}  // namespace vexa
