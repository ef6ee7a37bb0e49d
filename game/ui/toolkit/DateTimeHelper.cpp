/*
 * Formats a timestamp in UTC through a buffer of fixed size.
 */
#include "game/ui/toolkit/DateTimeHelper.h"

#include <ctime>

namespace vexa {

std::string DateTimeHelper::Write(std::int64_t timestamp, const char* pattern) {
  const std::time_t time = timestamp;
  std::tm parts{};
  gmtime_r(&time, &parts);
  char text[64];
  // A result that does not fit makes `strftime` return 0, which gives an empty text.
  return {text, std::strftime(text, sizeof text, pattern, &parts)};
}

}  // namespace vexa
