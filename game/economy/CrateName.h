#pragma once

#include "game/Engine.h"

namespace vexa {

class CrateName {
 public:
  /// The name of the 3D model for a crate of this type and rarity (1 to 5). "NA" for what is no crate, "unknown" for a
  /// crate without a model.
  static std::string GetCrateName(bool isCrate, int rarity, std::string_view type);
};

}  // namespace vexa
