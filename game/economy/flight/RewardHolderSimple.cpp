/*
 * Puts a sprite and an amount on a small reward view, with the number formatted by the
 * localization and an x after it.
 */
#include "game/economy/flight/RewardHolderSimple.h"

#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardHolderSimple, Component, icon, amountTxt)

void RewardHolderSimple::Init(Ref<Sprite> sprite, int amount) {
  icon->SetSprite(std::move(sprite));
  amountTxt->SetText(Localization::Instance().FormatNumber(amount) + "x");
}

}  // namespace vexa
