#pragma once

#include <string>

#include "engine/assets/Template.h"
#include "engine/motion/Tween.h"
#include "game/tutorial/steps/TutorialTypeData.h"
#include "game/tutorial/views/HighlightTextBox.h"

namespace vexa {

/// A step in which a member of the staff points at the one button that the mask leaves free.
class HighlightTextBox_TTD : public TutorialTypeData {
  COMPONENT(HighlightTextBox_TTD)

 public:
  void InitializeTutorialStep() override;
  void StartTutorialStep() override;
  /// The callback runs when the box has gone.
  void CloseTutorialStep(Callback<> callback) override;
  void HideBeforeClosing() override;
  void CompleteTutorialStep() override;
  void OnMaskPressed() override;

 private:
  void ShowBox();
  void RoundUpTutorialCompletion();
  void CleanUp() override;
  bool BoxIsHidden() const { return !TextBox || TextBox->IsHidden; }

  /// A term below "Tutorial/".
  std::string TextTranslationPath;
  TalkingCharacter Character = TalkingCharacter::Coach;
  Direction ArrowDirection = Direction::None;
  /// The slide's length, in hundredths of a second.
  float TextBoxSpeed = 4;
  /// From the box's place beside the button; without one, from the middle of the screen.
  Vec2 SpawnPosition{0}, ShowPosition{0};
  /// The button that stays free: see `TutorialTarget`. Empty for no mask.
  std::string ScreenMask;
  /// What the box speaks of, which isn't dimmed. It may be empty.
  std::string Spotlight;
  /// How long the player sees the page before the box comes.
  float ShowDelay = 0;
  Needed<Template> HighlightTextBox_;

  Ref<HighlightTextBox> TextBox;
  TweenId pendingShow = 0;
  bool IsCompleted = false;
  Callback<> OnCloseCallback;
};

}  // namespace vexa
