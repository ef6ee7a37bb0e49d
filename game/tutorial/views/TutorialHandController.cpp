/*
 * Translates a gesture into the name of an animation state and plays it. The names must match the
 * states of the animator, and a new gesture needs its own case, or the state chosen last plays
 * again.
 */
#include "game/tutorial/views/TutorialHandController.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialHandController, Component, animator)

void TutorialHandController::SetupHand(TutorialHandState tutorialHandState) {
  using enum TutorialHandState;
  switch (tutorialHandState) {
    case CLICK: stateName = "handClickAnimation"; break;
    case SWIPE_RIGHT: stateName = "handSwipeRightAnimation"; break;
    case SWIPE_LEFT: stateName = "handSwipeLeftAnimation"; break;
    case LONG_PRESS_ON_TACTICS: stateName = "handLongPressAnimation"; break;
    case LONG_PRESS_TWEEN_TACTICS: stateName = "LongPressTweenAnimation"; break;
  }
  animator->Play(stateName);
}

}  // namespace vexa
