#pragma once

#include <cstdint>
#include <string>

#include "game/Engine.h"

namespace vexa {

/// The server's times, seconds since 1970 in UTC, as the player reads them; the examples are English.
class DateAndTimeHelper {
 public:
  static constexpr int MINUTE_IN_SECONDS = 60;
  static constexpr int HOUR_IN_SECONDS = 3600;
  static constexpr int DAY_IN_SECONDS = 86400;

  MEMBER_ENUM(TimeConvertOptionsEnum,
              TimeToday = 1,            // 09:05
              DayNumber,                // 7
              MonthOnly,                // March
              MonthAbbrOnly,            // Mar
              DateMonth,                // 7. March
              DateMonthAbbr,            // 7. Mar
              DateMonthAbbrYear,        // 7. Mar 2024
              DateMonthAbbrYearAbbar,   // 7. Mar 24
              HourMinuteDateMonthYear,  // 09:05 - 7. Mar 2024
              DateMonthNumbers,         // 7/3
              DateMonthYearNumbers      // 7/3-2024
  );

  static std::int64_t CurrentDateTimeInSeconds();
  /// A match that started earlier counts as seen. Whether one of this very second does, differs from screen to screen.
  static std::int64_t TwoDaysAgo() { return CurrentDateTimeInSeconds() - 2 * DAY_IN_SECONDS; }
  /// Whole days until now; negative for a time to come. With `checkIfNextDay`, less than a day counts as 1 when the
  /// day of the month (in UTC) is another.
  static int DaysLapsedSinceDate(std::int64_t firstDateInSeconds, bool checkIfNextDay = false);
  /// In the device's time zone. `capitalizeMonthLetters` leaves only the text's first character a capital.
  static std::string TimeConverter(std::int64_t seconds, TimeConvertOptionsEnum option,
                                   bool capitalizeMonthLetters = false);
};

}  // namespace vexa
