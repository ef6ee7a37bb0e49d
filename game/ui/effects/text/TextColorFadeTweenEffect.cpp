/*
 * Lets the base's tween move characterIndex, and colours the characters up to it at each redraw.
 * With GradientFade, the two sides of a character get their own opacities, worked out from its
 * distance to the reveal.
 */
#include "game/ui/effects/text/TextColorFadeTweenEffect.h"

#include <algorithm>
#include <cmath>

namespace vexa {

DESCRIBE_COMPONENT(TextColorFadeTweenEffect, TextRevealEffect, tweenTime, GradientFade, FadeLenght,
                   UseClampingIncrements, ClampingIncrement)

void TextColorFadeTweenEffect::Enable() {
  TextRevealEffect::Enable();
  TweenEffect(tweenTime, FadeLenght);
}

void TextColorFadeTweenEffect::Draft(CharacterQuad& character, int index) const {
  if (index > characterIndex) return;
  if (GradientFade)
    GradientColorFade(character, index);
  else
    StandardColorFade(character);
}

void TextColorFadeTweenEffect::GradientColorFade(CharacterQuad& character, int index) const {
  // The order of the corners matters: the first two are the left side, the last two the right.
  const Color left = GetLerpColor(GetStartDelta(index)), right = GetLerpColor(GetEndDelta(index));
  character.colors = {left, left, right, right};
}

void TextColorFadeTweenEffect::StandardColorFade(CharacterQuad& character) const { character.colors.fill(Revealed(1)); }

double TextColorFadeTweenEffect::GetStartDelta(int index) const {
  // The text's outer left side has no character before it to fade from.
  if (index == 0) return 1;
  // Also keeps the division below from meeting a characterIndex of 0.
  if (index >= characterIndex) return 0;
  // At first the edge is squeezed into the characters that there are behind the reveal.
  const double edgeWidth = std::min(characterIndex, FadeLenght + 1);
  // With characterIndex 10 and FadeLenght 2 the edge is 3 wide: the left sides of characters 9, 8
  // and 7 get 1/3, 2/3 and 1.
  return std::min((characterIndex - index) / edgeWidth, 1.0);
}

Color TextColorFadeTweenEffect::GetLerpColor(double delta) const {
  if (!UseClampingIncrements) return Revealed(delta);
  const double steps = std::pow(10.0, ClampingIncrement);
  // With a ClampingIncrement of 1, 1/3 becomes 0.3, so opacity moves in steps of a tenth.
  return Revealed(std::rint(delta * steps) / steps);
}

}  // namespace vexa
