#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// A small icon with an amount.
class RewardHolderSimple : public Component {
  COMPONENT(RewardHolderSimple)

 public:
  void Init(Ref<Sprite> sprite, int amount);

  Needed<Image> icon;
  Needed<Label> amountTxt;
};

}  // namespace vexa
