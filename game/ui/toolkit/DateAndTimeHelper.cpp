/*
 * Writes server times as text in one of several layouts, and counts the days since a moment.
 * TimeConverter limits the number to the calendar, shifts it to local time, splits it into a
 * CalendarTime and lets Written choose the layout. Month names and several of the date patterns
 * come from the language's terms. DaysLapsedSinceDate shares the limit and the split, but stays in
 * UTC.
 */
#include "game/ui/toolkit/DateAndTimeHelper.h"

#include <algorithm>
#include <chrono>

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

constexpr std::string_view kMonthTerms[] = {
    "Misc/Time/Months/January", "Misc/Time/Months/February", "Misc/Time/Months/March",
    "Misc/Time/Months/April",   "Misc/Time/Months/May",      "Misc/Time/Months/June",
    "Misc/Time/Months/July",    "Misc/Time/Months/August",   "Misc/Time/Months/September",
    "Misc/Time/Months/October", "Misc/Time/Months/November", "Misc/Time/Months/December"};

/// The server may send any number; the calendar holds the years 1 to 9999.
std::int64_t WithinCalendar(std::int64_t seconds) {
  // The limits are the first second of year 1 and the last second of year 9999, in UTC.
  return std::clamp<std::int64_t>(seconds, -62'135'596'800, 253'402'300'799);
}

// Knows no time zone: it splits the seconds as they are given, so a caller who wants local time
// must add the offset first.
struct CalendarTime {
  explicit CalendarTime(std::int64_t seconds) {
    const std::chrono::sys_seconds moment{std::chrono::seconds(seconds)};
    // Rounds towards the past, also before 1970: -1 second belongs to 31 December 1969 at 23:59.
    // Cutting towards zero would give 1 January 1970 and a negative time of day.
    const auto midnight = std::chrono::floor<std::chrono::days>(moment);
    const std::chrono::year_month_day date(midnight);
    const std::chrono::hh_mm_ss time(moment - midnight);
    year = static_cast<int>(date.year());
    month = static_cast<unsigned>(date.month());
    day = static_cast<unsigned>(date.day());
    hour = time.hours().count();
    minute = time.minutes().count();
  }

  std::string HourAndMinute() const { return FormatPadded(hour, 2) + ":" + FormatPadded(minute, 2); }
  // Months count from 1 and the table from 0, so March, month 3, takes entry 2.
  std::string Month() const { return LocalizeHelper::Get(kMonthTerms[month - 1]); }
  std::string ShortMonth() const { return LocalizeHelper::Get(Format("{0}.abbr", kMonthTerms[month - 1])); }
  // The term is itself a pattern that receives the day and the month, which leaves their order to
  // the language.
  std::string DayAndMonth() const { return Format(LocalizeHelper::Get("Misc/Time/Day And Month"), day, Month()); }
  std::string DayAndShortMonth() const {
    return Format(LocalizeHelper::Get("Misc/Time/Day And Month.abbr"), day, ShortMonth());
  }
  // Padded, so that 2007 gives 07 and not 7.
  std::string ShortYear() const { return FormatPadded(year % 100, 2); }

  int year, month, day, hour, minute;
};

std::string Written(const CalendarTime& time, DateAndTimeHelper::TimeConvertOptionsEnum option) {
  using enum DateAndTimeHelper::TimeConvertOptionsEnum;
  switch (option) {
    case TimeToday: return time.HourAndMinute();
    case DayNumber: return std::to_string(time.day);
    case MonthOnly: return time.Month();
    case MonthAbbrOnly: return time.ShortMonth();
    case DateMonth: return time.DayAndMonth();
    case DateMonthAbbr: return time.DayAndShortMonth();
    case DateMonthAbbrYear: return Format("{0} {1}", time.DayAndShortMonth(), time.year);
    case DateMonthAbbrYearAbbar: return Format("{0} {1}", time.DayAndShortMonth(), time.ShortYear());
    case HourMinuteDateMonthYear:
      return Format("{0} - {1} 20{2}", time.HourAndMinute(), time.DayAndShortMonth(), time.ShortYear());
    case DateMonthNumbers: return Format("{0}/{1}", time.day, time.month);
    case DateMonthYearNumbers:
      return Format(LocalizeHelper::Get("Misc/Time/Date In Numbers"), time.day, time.month, time.year);
  }
  // Reached only by a value outside the enumeration, since every option returns above.
  return "";
}

}  // namespace

std::int64_t DateAndTimeHelper::CurrentDateTimeInSeconds() { return Clock::UnixSeconds(); }

int DateAndTimeHelper::DaysLapsedSinceDate(std::int64_t firstDateInSeconds, bool checkIfNextDay) {
  const std::int64_t then = WithinCalendar(firstDateInSeconds);
  // The cast cuts towards zero: 47 hours ago gives 1, and 5 hours ahead gives 0.
  const int days = static_cast<int>((Clock::Utc() - then) / DAY_IN_SECONDS);
  if (days > 0 || !checkIfNextDay) return days;
  // At 00:10, a moment at 23:50 the evening before counts as 1, though only 20 minutes have
  // passed.
  return CalendarTime(Clock::UnixSeconds()).day != CalendarTime(then).day ? 1 : days;
}

std::string DateAndTimeHelper::TimeConverter(std::int64_t seconds, TimeConvertOptionsEnum option,
                                             bool capitalizeMonthLetters) {
  const std::int64_t utc = WithinCalendar(seconds);
  // The offset is asked for the moment that is shown, not for now, as summer time can make the two
  // differ.
  const std::string text = Written(CalendarTime(utc + Clock::LocalOffset(utc)), option);
  if (!capitalizeMonthLetters) return text;
  // A text that starts with a digit ends up without a capital: "7. March" becomes "7. march".
  return ToUpper(Substring(text, 0, 1)) + ToLower(Substring(text, 1, Length(text)));
}

}  // namespace vexa
