#include "game/ui/effects/text/TextRevealEffect.h"

#include <cmath>

namespace vexa {

DESCRIBE_COMPONENT(TextRevealEffect, Component, label)

void TextRevealEffect::Wake() { baseColor = label->GetColor(); }

void TextRevealEffect::Enable() {
  label->SetColor(Revealed(0));
  label->ForceMeshUpdate();
  characterIndex = 0;
}

void TextRevealEffect::TweenEffect(float seconds, int overrun) {
  // Counted as it runs: a new row or dialog is enabled before its maker has given it its text.
  TweenID = Tween::Value(this, 0.f, 1.f, seconds, [this, overrun](float share) {
    characterIndex = std::lrint(share * (label->CharacterCount() + overrun));
    Redraw();
  });
}

void TextRevealEffect::Redraw() {
  label->ForceMeshUpdate();
  const std::span<CharacterQuad> characters = label->Characters();
  for (int index = 0; index < std::ssize(characters); ++index)
    if (characters[index].visible) Draft(characters[index], index);
}

}  // namespace vexa
