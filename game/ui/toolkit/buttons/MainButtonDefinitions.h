#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(MainButtonColorPreset, WHITE_STANDARD, ORANGE_IMPORTANT, BLUE_ALTERNATIVE, PURPLE_CREDITS, GREEN_WIN, RED_LOSE,
     GREY_UNDECIDED, GREY_DISABLED);

/// The standard shape is slanted and stands on a page; the form shape is plain, for panels and dialogs.
ENUM(MainButtonSpritePreset, STANDARD, FORM);

class MainButtonDefinitions {
 public:
  /// White for a value that is no preset. The colours are read from `ColorUtility` once, at the first call.
  static Color GetColorPreset(MainButtonColorPreset preset);
};

}  // namespace vexa
