#include "game/economy/flight/RewardHolderSimple.h"

#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardHolderSimple, Component, icon, amountTxt)

void RewardHolderSimple::Init(Ref<Sprite> sprite, int amount) {
  icon->SetSprite(std::move(sprite));
  amountTxt->SetText(Format("{0}x", amount));
}

}  // namespace vexa
