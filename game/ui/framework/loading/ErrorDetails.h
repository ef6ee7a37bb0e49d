#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

class MainButton;

/// The error pop-up's technical text, and the button that unfolds and folds it.
class ErrorDetails : public Component {
  COMPONENT(ErrorDetails)

 public:
  /// Folds at once, and offers this text; the empty text hides the button.
  void Offer(const std::string& exception);

 private:
  void Toggle();
  void Unfold();
  void Fold();
  void ShowIcon(bool unfolded);

  Needed<Object> animatingHolder, expandIcon, shrinkIcon;
  Needed<MainButton> expandButton;
  Needed<CanvasGroup> expandTextGroup;
  Needed<Label> exceptionMessageTxt;
  float normalHight = 230;
  float expandedHight = 720;

  TweenId motion = 0;
};

}  // namespace vexa
