/*
 * Fades a feed row in and tells the side of a name by the colour code written in its text.
 */
#include "game/viewer/feed/FeedRowLook.h"

#include "engine/core/Text.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedRowLook, Component, CTColor, TColor, SuccessColor, FailureColor, CritSuccessColor,
                   CritFailureColor, NeutralColor, group, backgroundImage)

void FeedRowLook::Appear(bool isBackground, Ease ease) {
  Tween::Alpha(group, 1, 0.5f).With(ease);
  backgroundImage->SetEnabled(isBackground);
}

std::string FeedRowLook::SideHexOf(std::string_view name) const {
  const std::string CTColorHex = "#" + CTColor.Hex();
  // A name without the defenders' code, even one with no colour at all, gets the attackers'
  // colour.
  return Contains(name, CTColorHex) ? CTColorHex : "#" + TColor.Hex();
}

}  // namespace vexa
