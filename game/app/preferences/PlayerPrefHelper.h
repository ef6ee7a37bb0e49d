#pragma once

#include <cstdint>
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

  /// Seconds since 1970, 0 when missing. Preferences hold them in 32 bits, which last until 2106.
  static void SetTime(int teamId, std::string_view key, std::int64_t seconds);
  static std::int64_t GetTime(int teamId, std::string_view key);
};

}  // namespace vexa
