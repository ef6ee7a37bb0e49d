#pragma once

#include "game/ui/effects/text/TextRevealEffect.h"

namespace vexa {

/// A soft edge runs through the text: each character's right side is as opaque as the next one's left.
class TextColorFadeTweenEffect : public TextRevealEffect {
  COMPONENT(TextColorFadeTweenEffect)

 private:
  void Enable() override;
  void Draft(CharacterQuad& character, int index) const override;
  void GradientColorFade(CharacterQuad& character, int index) const;
  void StandardColorFade(CharacterQuad& character) const;
  /// How far the character's left side has come.
  double GetStartDelta(int index) const;
  double GetEndDelta(int index) const { return GetStartDelta(index + 1); }
  Color GetLerpColor(double delta) const;

  float tweenTime = 10;
  bool GradientFade = true;
  /// The edge is one character wider than this.
  int FadeLenght = 2;
  bool UseClampingIncrements = true;
  /// The decimal places to which an opacity is rounded, 0 to 15.
  int ClampingIncrement = 1;
};

}  // namespace vexa
