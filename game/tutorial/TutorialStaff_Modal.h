#pragma once

#include <string>

#include "game/ui/toolkit/MainButton.h"

namespace vexa {

ENUM(TalkingCharacter, None, Coach, Finance, SportsDirector);

/// A member of the staff says something, above all else on the screen. Whoever made the copy destroys it.
class TutorialStaff_Modal : public Component {
  COMPONENT(TutorialStaff_Modal)

 public:
  /// `onContinue` runs when the pop-up has flown into the top bar's help button.
  void Init(std::string message, TalkingCharacter character, std::string_view buttonText, Callback<> onContinue);

 private:
  void SetStaffImage(TalkingCharacter character);
  void IntroAnimation();
  void OnCloseClickEvent();

  Needed<Object> UIHolder, closeEffectHolder, closeEffectAnimObject;
  Needed<Object> staffImageAnimationObject, coachImage, financeImage, sportsImage;
  Needed<Label> messageTxt;
  Needed<CanvasGroup> textCanvasGroup;
  Needed<MainButton> continueBtn;

  Callback<> ContinueCallback;
};

}  // namespace vexa
