#pragma once

#include <string>
#include <string_view>

namespace engine {

/// What whoever starts the app may choose, such as a server's address: texts by names like "api-url". The first of
/// these that has the name holds:
///   1. Set(), which the command line and tests use;
///   2. the environment, once a prefix is named: with "GAME_", "api-url" is GAME_API_URL;
///   3. the lines `name = value` of settings.txt in the data folder ("#" begins a line of comment).
class Settings {
 public:
  static bool Has(std::string_view name);
  static std::string Text(std::string_view name, std::string_view fallback = {});
  /// True for "1", "true", "yes" and "on".
  static bool IsOn(std::string_view name);

  static void Set(std::string_view name, std::string_view value);
  static void UseEnvironment(std::string_view prefix);
};

}  // namespace engine
