#pragma once

#include "engine/core/Component.h"
#include "game/economy/RewardDAO.h"
#include "game/ui/framework/TopBarV3.h"

namespace vexa {

/// A reward's icon and amount, which can fly to the top bar and make its counter count up.
class TokenRewardElement : public Component {
  COMPONENT(TokenRewardElement)

 public:
  /// A reward without a picture of its own keeps the template's.
  void SetData(const RewardDAO& reward);
  /// Rises, rests, and flies off. After 1.5 s it tells the top bar, and destroys its object.
  void Play();

 private:
  void FlyOff();
  void Arrive();

  Needed<Image> tokenLogo;
  Needed<Label> amountTxt;
  /// The flight ends over the reward's counter, or else at `endPoint`; at the latter's scale either way.
  Needed<Object> animationObject, startPoint, midPoint, endPoint;

  /// Credits, which the top bar ignores, for all that has no counter.
  TopBarV3::Currency currency = TopBarV3::Currency::Credits;
  int amount = 0;
};

}  // namespace vexa
