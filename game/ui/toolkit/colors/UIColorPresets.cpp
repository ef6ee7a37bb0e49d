/*
 * Translates a preset into a key and looks that up in `ColorUtility` on each call, so a colour
 * replaced there shows from the next call on. A key that is missing there gives white.
 */
#include "game/ui/toolkit/colors/UIColorPresets.h"

#include <cmath>

#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {
namespace {

std::string_view KeyOf(ColorPresets preset) {
  using enum ColorPresets;
  switch (preset) {
    case BLACK: return "Black";
    case WHITE: return "FullWhite";
    case GREEN: return "PresetGreen";
    case RED: return "PresetRed";
    case YELLOW: return "PresetYellow";
    case GREY: return "Grey";
    case DARK_GREY: return "DarkGrey";
    case LIGHT_GREY: return "LightGrey";
    case PURPLE: return "PresetPurple";
    case ORANGE: return "PresetOrange";
    case LIGHTER_GREY: return "LighterGrey";
    case BLUE: return "PresetBlue";
    case TOPBAR_PAGENAME: return "TopBarPageName";
    case TOPBAR_QUENCOINS: return "TopBarQuenCoins";
    case UI_FORMS_BLUE: return "UIFormsBlue";
    // `HEADER_GREY` has no case of its own and ends here, as does a number outside the enum.
    default: return "HeaderGrey";
  }
}

}  // namespace

Color UIColorPresets::GetColor(ColorPresets preset) {
  const Color color = ColorUtility::Instance().GetColor(KeyOf(preset));
  // Clamping comes first, so a component of 1.2 gives 255 and can't leave the range of a byte.
  const auto byte = [](float component) { return static_cast<int>(std::lround(Clamp01(component) * 255)); };
  return Color::FromBytes(byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

}  // namespace vexa
