#pragma once

#include <string>
#include <string_view>

namespace vexa {

/// Preferences that belong to one team, so that several teams can be played on one device.
class PlayerPrefHelper {
 public:
  /// The logged-in user's id as these keys hold it: cut to 32 bits.
  static int OwnTeamId();

  /// "1234:key"
  static std::string GetKey(int teamId, std::string_view key);
  static void SetInt(int teamId, std::string_view key, int value);
  static int GetInt(int teamId, std::string_view key, int defaultValue = 0);
};

}  // namespace vexa
