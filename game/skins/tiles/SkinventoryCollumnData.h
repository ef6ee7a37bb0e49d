#pragma once

#include "game/skins/Skin.h"

namespace vexa {

/// What a list hands to a tile.
struct SkinventoryCollumnData {
  Skin skinData;
  /// Its place in the list, or a slot's number.
  int index = 0;
};

}  // namespace vexa
