#pragma once

#include <string>

#include "engine/motion/Animator.h"
#include "game/Engine.h"

namespace vexa {

/// A hand that shows a gesture, over and over.
class TutorialHandController : public Component {
  COMPONENT(TutorialHandController)

 public:
  MEMBER_ENUM(TutorialHandState, CLICK, SWIPE_RIGHT, SWIPE_LEFT, LONG_PRESS_ON_TACTICS, LONG_PRESS_TWEEN_TACTICS);

  void SetupHand(TutorialHandState tutorialHandState);

 private:
  Needed<Animator> animator;
  std::string stateName = "handClickAnimation";
};

using TutorialHandState = TutorialHandController::TutorialHandState;

}  // namespace vexa
