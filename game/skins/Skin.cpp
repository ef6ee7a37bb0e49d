/*
 * Reads the two values of a skin's record that need checking first: its wear and its texture
 * names.
 */
#include "game/skins/Skin.h"

#include <algorithm>
#include <climits>
#include <cmath>

namespace vexa {

int Skin::wearAndTear() const { return static_cast<int>(std::clamp<double>(std::floor(dto->wear), INT_MIN, INT_MAX)); }

std::string Skin::TextureName(std::string_view key) const {
  if (!dto->textures || !IsObject(*dto->textures)) return "";
  return TextOf(Member(*dto->textures, key));
}

}  // namespace vexa
