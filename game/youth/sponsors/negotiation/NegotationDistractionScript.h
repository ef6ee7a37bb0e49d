#pragma once

#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

/// A thing in the boardroom that bounces and blinks until it is tapped.
class NegotationDistractionScript : public Component {
  COMPONENT(NegotationDistractionScript)

 public:
  void ActivateDistraction();
  /// Without telling anybody.
  void StopDistraction();
  /// What a tap does.
  void DeactivateDistraction();

  bool isDistracting = false;
  Callback<> DistractionDisabled;

 private:
  Task Blink();

  Needed<Animator> animator;
  Needed<Image> glow;
  Color distractingActiveColor{1, 0.27f, 0, 1};
  Color distractingInActiveColor{0, 0.62f, 1, 1};

  /// Two a blink. They are not given back: a distraction blinks 20 times in all.
  int colorChangesLeft = 40;
  TaskHandle blinking;
};

}  // namespace vexa
