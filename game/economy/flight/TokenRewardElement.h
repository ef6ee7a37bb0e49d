#pragma once

#include "engine/core/Component.h"
#include "game/economy/Loot.h"
#include "game/economy/RewardDAO.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace vexa {

/// The icon of cash, credits, a key or a token. It can fly to the top bar and make its counter count up.
class TokenRewardElement : public Component {
  COMPONENT(TokenRewardElement)

 public:
  /// A reward without a picture of its own keeps the template's.
  void SetData(const RewardDAO& reward);
  void SetData(const Loot& loot);
  /// Rises, rests, and flies off. After 1.5 s it tells the top bar, and destroys its object.
  void Play();

  std::optional<RewardDAO> rewardDataAccessObject;
  Needed<Image> tokenLogo;
  bool playing = false;

 private:
  void Destroyed() override;

  Ref<Sprite> IconOf(const RewardDAO& reward) const;
  void FlyOff();
  void Arrive();

  /// Only one that flies needs these. The flight ends over the reward's counter, or else at `endPoint`; at the latter's
  /// scale either way.
  Optional<Object> animationObject, startPoint, midPoint, endPoint;
  Needed<Sprite> cashTokenSprite, youthTokenSprite, ladderTokenSprite, creditsTokenSprite, trainingTokenSprite,
      keySprite;
  std::vector<Needed<Sprite>> skinTokenSprites, tacticTokenSprites;
};

}  // namespace vexa
