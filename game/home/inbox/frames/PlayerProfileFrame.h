#pragma once

#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

class PhotoShootRequester;
class Player;

/// A player's photo in a frame, with a badge.
class PlayerProfileFrame : public Component {
  COMPONENT(PlayerProfileFrame)

 public:
  void Setup(const Player& player);

 private:
  Needed<Image> imageRarity, statusEffectForeground, frameImage;
  Needed<PhotoShootRequester> requester;
  Needed<Sprite> normalBackground;
};

}  // namespace vexa
