#pragma once

#include <string>

#include "game/tutorial/TalkingCharacter.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

class StaffPortrait;

/// A member of the staff says something, over pages and dialogs. Whoever made the copy destroys it.
class TutorialStaff_Modal : public Component {
  COMPONENT(TutorialStaff_Modal)

 public:
  MEMBER_ENUM(TutorialStaffModalType, Continue, YesOrNo);

  /// `onContinue` runs when the pop-up has flown into the top bar's help button.
  void Init(std::string message, TalkingCharacter character, std::string_view buttonText, Callback<> onContinue);
  void Init(std::string message, TalkingCharacter character, Callback<> onContinue);
  /// A question, whose answers run at once.
  void Init(std::string message, TalkingCharacter character, Callback<> onYes, Callback<> onNo);
  /// What the button does. A second time it does nothing.
  void Continue();

 private:
  void Fill(TutorialStaffModalType type, std::string message, TalkingCharacter character);
  void IntroAnimation();

  Needed<Object> UIHolder, closeEffectHolder, closeEffectAnimObject, staffImageAnimationObject;
  Needed<StaffPortrait> portrait;
  Needed<Label> speaker, messageTxt;
  Needed<CanvasGroup> textCanvasGroup;
  Needed<MainButton> continueBtn, yesBtn, noBtn;

  Callback<> ContinueCallback;
};

}  // namespace vexa
