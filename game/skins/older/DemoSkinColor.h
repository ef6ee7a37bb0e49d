#pragma once

#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

/// The colour of a skin's name in the prototypes, whose rarities run from 0 to 3; black for any other.
inline Color GetSkinTextColor(int index) {
  constexpr std::string_view kColors[] = {"#999999", "#39B54A", "#B538DE", "#FBB03B"};
  return index >= 0 && index < std::ssize(kColors) ? UtilityFunctions::HexToColor(kColors[index]) : Color::Black();
}

}  // namespace vexa
