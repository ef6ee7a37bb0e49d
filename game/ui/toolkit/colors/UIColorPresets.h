#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(ColorPresets, HEADER_GREY = 0, BLACK = 100, WHITE, GREEN, RED, YELLOW, GREY, DARK_GREY, LIGHT_GREY, PURPLE, ORANGE,
     LIGHTER_GREY, BLUE, TOPBAR_PAGENAME = 200, TOPBAR_QUENCOINS, UI_FORMS_BLUE = 300);

class UIColorPresets {
 public:
  /// The preset's colour from `ColorUtility`, rounded to 8 bits a component.
  static Color GetColor(ColorPresets preset);
};

}  // namespace vexa
