#pragma once

#include <span>

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// The base of the effects that bring a label's text in character by character, anew at every enable. The label's own
/// colour stays transparent, so a text that is changed after the reveal shows only with the next one.
class TextRevealEffect : public Component {
  COMPONENT(TextRevealEffect)

 protected:
  void Wake() override;
  /// Hides the text. An effect that overrides it calls it first.
  void Enable() override;
  void Disable() override { Tween::Cancel(TweenID); }

  /// Moves `characterIndex` evenly to `overrun` places past the last character, and redraws at each step.
  void TweenEffect(float seconds, int overrun);
  /// Puts the characters back, all transparent, and drafts each that is visible.
  void Redraw();
  virtual void Draft(CharacterQuad& character, int index) const = 0;
  /// The text's colour, with this much of its opacity.
  Color Revealed(float share) const { return baseColor.WithAlpha(Clamp01(share)); }

  Needed<Label> label;
  /// The character that is being revealed.
  int characterIndex = 0;

 private:
  Color baseColor;
  TweenId TweenID = 0;
};

}  // namespace vexa
