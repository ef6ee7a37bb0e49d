#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/Engine.h"

namespace vexa {

/// The game's colours by key ("ButtonOrange"). It holds those of assets/styles.xml from its first use on, so no control
/// can ask too early. An instance is safe on any thread; `Instance` itself is for the frame loop.
class ColorUtility {
 public:
  static ColorUtility& Instance();

  ColorUtility();

  void AddOrReplaceColor(std::string_view keyName, Color colorValue);
  /// A missing key gives the fallback, or white. `alpha` replaces the alpha of either.
  Color GetColor(std::string_view keyName, std::optional<float> alpha = {},
                 std::optional<Color> fallbackColor = {}) const;
  /// The same as "rrggbbaa", for a colour tag.
  std::string GetColorHex(std::string_view keyName, std::optional<float> alpha = {},
                          std::optional<Color> fallbackColor = {}) const;
  std::vector<std::string> GetKeys() const;

  /// "#RRGGBB" or "#RRGGBBAA", the "#" optional. Anything else is white.
  static Color HexToColor(std::string_view hex);
  static Color HexToColor(std::string_view hex, float alpha);

 private:
  mutable std::mutex mutex;
  std::map<std::string, Color, std::less<>> colors;
};

}  // namespace vexa
