#pragma once

#include "engine/motion/Animator.h"
#include "game/tutorial/pointers/FreeFlowObject.h"

namespace vexa {

/// A hand that shows one gesture, over and over. Which one is up to its template.
class FFHand : public FreeFlowObject {
  COMPONENT(FFHand)

 public:
  /// Begins the gesture anew.
  void ActivateAndShow();
  void DeactivateAndHide();
  void Initialize();
  /// Lets it finish the gesture first.
  void HideHand() { HideOnEnd = true; }

 private:
  void OnFinishedClosing();

  Needed<Animator> handAnimator;
  bool HideOnEnd = false;
};

}  // namespace vexa
