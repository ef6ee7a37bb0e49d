#pragma once

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/squad/Player.h"

namespace engine {
class CanvasGroup;
class Image;
class Label;
}  // namespace engine

namespace vexa {

class MainButton;

/// The base of the overview's rows: the stripe, the button to the player's page, his flag and his age.
class PlayerHolderElement : public Component {
  COMPONENT(PlayerHolderElement)

 public:
  int PlayerID() const { return playerData.playerID(); }
  void ChangeIndex(int newIndex);
  /// Each row a little later than the one above. -1 takes the row's own position.
  void SwitchTabFadeIn(int overrideIndex);

 protected:
  void ShowPlayer(const Player& player, int position);
  /// A row that overrides it calls it too.
  void Disable() override { Tween::Cancel(staggerTweenID); }

  Player playerData;

 private:
  Needed<CanvasGroup> fadeGroup;
  Needed<Object> background;
  Needed<MainButton> playerBtn;
  Needed<Image> playerNationality;
  Needed<Label> playerAgeText;
  /// Marks the five who play.
  Needed<Object> mainTeamMark;

  int index = 0;
  TweenId staggerTweenID = 0;
};

}  // namespace vexa
