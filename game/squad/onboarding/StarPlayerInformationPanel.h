#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class Animator;
class CanvasGroup;
class Image;
class Label;
}  // namespace engine

namespace vexa {

class MainButton;
class Player;

/// What one candidate for the star brings to the team, and the button that hires him.
class StarPlayerInformationPanel : public Component {
  COMPONENT(StarPlayerInformationPanel)

 public:
  void Initialize(const Player& playerData, Callback<> onButtonPressedCallback);
  void Reveal();
  /// Its clip calls this.
  void OnRevealEnd() { OnPanelRevealAnimationEnd.Raise(); }

  StarPlayerInformationPanel& SetFadeValue(float alpha, float duration);
  StarPlayerInformationPanel& SetInteractable(bool toggle);
  void DisableMainButton();
  void EnableMainButton();
  /// The description slides into the button's place.
  void HideHireButtonAndCollapse();

  Event<> OnPanelRevealAnimationEnd;

 private:
  void Disable() override { Tween::Cancel(tweenIDs); }

  Needed<CanvasGroup> _canvasGroup;
  Needed<Animator> _animator;
  Needed<Image> roleImage, roleImageShadow;
  Needed<Label> nameText, roleText, bonusText, descriptionText;
  Needed<MainButton> mainButton;
  std::string triggerName;

  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
