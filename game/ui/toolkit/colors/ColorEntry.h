#pragma once

#include <string>

#include "game/Engine.h"

namespace vexa {

/// A colour under its key in `ColorUtility`.
struct ColorEntry {
  std::string VaultKey;
  Color VaultValue;
};
DESCRIBE(ColorEntry, VaultKey, VaultValue)

}  // namespace vexa
