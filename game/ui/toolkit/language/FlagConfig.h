#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/Engine.h"

namespace engine {
class Sprite;
}

namespace vexa {

/// The pictures of assets/Flags/, by country code.
class FlagConfig {
 public:
  /// Of a longer code the last two characters count, in any case. An unknown one gives the neutral flag.
  Ref<Sprite> GetFlagSprite(std::string_view code) const;
  /// Sorted by their names, which are the codes; the neutral one, "xx", among them.
  std::vector<Ref<Sprite>> GetAllFlagsSprites() const;
  /// The same names, without loading a picture.
  static const std::vector<std::string>& Flags();
};

}  // namespace vexa
