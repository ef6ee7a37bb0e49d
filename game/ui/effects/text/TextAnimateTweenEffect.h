#pragma once

#include "game/ui/effects/text/TextRevealEffect.h"

namespace vexa {

/// Characters fade in, slide to their places and wobble for as long as the reveal lasts.
class TextAnimateTweenEffect : public TextRevealEffect {
  COMPONENT(TextAnimateTweenEffect)

 private:
  static Vec3 wobble(double phase);

  void Enable() override;
  void Draft(CharacterQuad& character, int index) const override;
  void WobbleVerts(CharacterQuad& character, int index) const;
  // `age` is the number of reveal steps since the character's own.
  void AnimateVerts(CharacterQuad& character, int age) const;
  void GradientColorFade(CharacterQuad& character, int age) const;
  void StandardFade(CharacterQuad& character) const;

  float TweenTime = 10;
  bool UseWobbleEffect = true;
  float WobbleMagnitude = 1;
  bool UseAnimateEffect = true;
  /// Where a character starts from.
  Vec3 Offset;
  /// In reveal steps, at least 1.
  int AnimationLenght = 2;
  bool UseGradientFade = true;
  /// In reveal steps, at least 1.
  int FadeLenght = 2;
};

}  // namespace vexa
