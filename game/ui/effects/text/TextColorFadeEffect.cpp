/*
 * Moves the reveal on by one place per frame up to the label's current character count, and
 * redraws even after that.
 */
#include "game/ui/effects/text/TextColorFadeEffect.h"

namespace vexa {

DESCRIBE_COMPONENT(TextColorFadeEffect, TextRevealEffect)

void TextColorFadeEffect::FadeEffectLoop() {
  if (characterIndex < label->CharacterCount()) ++characterIndex;
  Redraw();
}

void TextColorFadeEffect::Draft(CharacterQuad& character, int index) const {
  if (index <= characterIndex) character.colors.fill(Revealed(1));
}

}  // namespace vexa
