#pragma once

#include <string>

namespace vexa {

/// The fixed rewards of the developers' page, as the server would send them.
struct DemoRewards {
  /// One group with ladder tokens.
  static std::string Token();
  /// One group with cash, credits and two kinds of token.
  static std::string Tokens();
  /// Two equal crates with two skins each, and a group with cash alone.
  static std::string Crates();
};

}  // namespace vexa
