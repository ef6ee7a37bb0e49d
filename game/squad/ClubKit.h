#pragma once

#include "game/Engine.h"

namespace vexa {

/// The colours (hexadecimal RGB) and patterns of a club's shirt, shorts and socks, as a message from that club has
/// them.
struct ClubKit {
  /// All white and plain.
  static ClubKit CreateDefault();
  /// Never fails: a value of the wrong kind ends the reading, and the later fields stay as in the default kit.
  static ClubKit FromJToken(const Json& token);
  static ClubKit CreateRandom(bool isGK);
  /// The name of a pattern for a goalkeeper or an outfield player.
  static std::string RandomPattern(bool isGK);

  std::string shirt_color_1;
  std::string shirt_color_2;
  std::string shirt_color_3;
  std::string shirt_pattern;
  bool polo_collar = false;
  std::string shorts_color_1;
  std::string shorts_color_2;
  std::string shorts_color_3;
  std::string shorts_pattern;
  std::string socks_color_1;
  std::string socks_color_2;
  std::string socks_color_3;
  std::string socks_pattern;
  std::string single_color;
  std::string two_colors_1;
  std::string two_colors_2;
};
DESCRIBE(ClubKit, shirt_color_1, shirt_color_2, shirt_color_3, shirt_pattern, polo_collar, shorts_color_1,
         shorts_color_2, shorts_color_3, shorts_pattern, socks_color_1, socks_color_2, socks_color_3, socks_pattern,
         single_color, two_colors_1, two_colors_2)

}  // namespace vexa
