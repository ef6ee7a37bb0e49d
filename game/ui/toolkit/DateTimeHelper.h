#pragma once

#include <chrono>
#include <cstdint>
#include <string>

namespace vexa {

/// Between the server's times, seconds since 1970, and moments in UTC.
class DateTimeHelper {
 public:
  using DateTime = std::chrono::sys_time<std::chrono::duration<double>>;

  static constexpr DateTime Epoch{};

  /// The fraction is cut off.
  static constexpr std::int64_t ConvertToTimestamp(DateTime dateTime) {
    return std::chrono::duration_cast<std::chrono::seconds>(dateTime - Epoch).count();
  }
  static constexpr DateTime ConvertFromTimestamp(std::int64_t timestamp) {
    return Epoch + std::chrono::seconds(timestamp);
  }

  /// For logs and reports, never for players: the timestamp as it stands, in a pattern of `strftime`.
  static std::string Write(std::int64_t timestamp, const char* pattern);
};

}  // namespace vexa
