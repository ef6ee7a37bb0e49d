/*
 * Reveals text with the base's tween, which moves characterIndex and redraws. At each redraw the
 * base hands the visible characters to Draft, which shifts their corners and sets their colours
 * according to how long ago the reveal passed them.
 */
#include "game/ui/effects/text/TextAnimateTweenEffect.h"

#include <cmath>

#include "engine/core/Clock.h"

namespace vexa {
namespace {

void Shift(CharacterQuad& character, Vec3 by) {
  for (Vec3& corner : character.corners) corner += by;
}

}  // namespace

DESCRIBE_COMPONENT(TextAnimateTweenEffect, TextRevealEffect, TweenTime, UseWobbleEffect, WobbleMagnitude,
                   UseAnimateEffect, Offset, AnimationLenght, UseGradientFade, FadeLenght)

Vec3 TextAnimateTweenEffect::wobble(double phase) { return {std::sin(1.1 * phase), std::cos(0.8 * phase), 0}; }

void TextAnimateTweenEffect::Enable() {
  TextRevealEffect::Enable();
  // Running on by FadeLenght lets the last character finish its fade too.
  TweenEffect(TweenTime, FadeLenght);
}

void TextAnimateTweenEffect::Draft(CharacterQuad& character, int index) const {
  if (UseWobbleEffect) WobbleVerts(character, index);
  const int age = characterIndex - index;
  // The reveal hasn't come this far, so the character stays transparent, as Redraw left it.
  if (age < 0) return;
  if (UseAnimateEffect) AnimateVerts(character, age);
  if (UseGradientFade)
    GradientColorFade(character, age);
  else
    StandardFade(character);
}

void TextAnimateTweenEffect::WobbleVerts(CharacterQuad& character, int index) const {
  // Adding the index shifts the phase from one character to the next, so they don't move in step.
  Shift(character, wobble(Clock::GameTime() + index) * WobbleMagnitude);
}

void TextAnimateTweenEffect::AnimateVerts(CharacterQuad& character, int age) const {
  Shift(character, Lerp(Offset, Vec3(0), static_cast<float>(age) / AnimationLenght));
}

void TextAnimateTweenEffect::GradientColorFade(CharacterQuad& character, int age) const {
  // With a FadeLenght of 2, ages 0, 1 and 2 give opacities of 0, a half and 1; Revealed clamps
  // greater ages.
  character.colors.fill(Revealed(static_cast<float>(age) / FadeLenght));
}

void TextAnimateTweenEffect::StandardFade(CharacterQuad& character) const { character.colors.fill(Revealed(1)); }

}  // namespace vexa
