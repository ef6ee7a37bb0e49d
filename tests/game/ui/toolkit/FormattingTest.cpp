/*
 * Checks the text that helpers make of dates, money, indexes, enumerations and log values, and the
 * answers on elapsed days and watched matches. Most tests walk a table of inputs and expected
 * results. Two settings reach the helpers from outside their arguments: the language, set on the
 * shared `Localization`, and the time zone, read from the TZ variable of the process. A test
 * therefore sets what it depends on before it calls a helper, and `ScopedTimeZone` puts the zone
 * back.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <limits>

#include "engine/assets/Template.h"
#include "engine/ui/Label.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"
#include "game/ui/toolkit/DateTimeHelper.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/Localization.h"
#include "tests/engine/support/AssetTest.h"

namespace vexa {
namespace {

using Formatting = AssetTest;
using Option = DateAndTimeHelper::TimeConvertOptionsEnum;

// Day, month, hour and minute each have one digit, so the expected texts show where a zero is put
// in front: "09:05" but "7/3".
constexpr std::int64_t kMarch7 = 1'709'802'300;      // 2024-03-07 09:05 UTC
constexpr std::int64_t kNewYear = 1'735'689'600;     // 2025-01-01 00:00 UTC
constexpr std::int64_t kSummerTime = 1'711'846'800;  // 2024-03-31 01:00 UTC, when Europe's clocks go forward

// Changes the zone of the whole process until the end of the scope, so objects in nested scopes
// restore in reverse order.
class ScopedTimeZone {
 public:
  explicit ScopedTimeZone(const char* zone) {
    // The value is copied because `setenv` may invalidate the pointer that `getenv` returned.
    if (const char* current = std::getenv("TZ")) before = current;
    setenv("TZ", zone, 1);
  }
  // A variable that was unset must be unset again, since an empty TZ is not the same as none: it
  // can mean UTC instead of the system's zone.
  ~ScopedTimeZone() { before ? setenv("TZ", before->c_str(), 1) : unsetenv("TZ"); }

 private:
  std::optional<std::string> before;
};

TEST_F(Formatting, WritesADateInEachForm) {
  const ScopedTimeZone zone("UTC");
  // The position in this list is the number of the option, 0 to 12, so a value inserted into the
  // enumeration shifts the rows behind it. The first and the last number write nothing.
  const char* forms[] = {
      "",    "09:05",    "7", "March", "Mar", "7. March", "7. Mar", "7. Mar 2024", "7. Mar 24", "09:05 - 7. Mar 2024",
      "7/3", "7/3-2024", ""};
  for (int option = 0; option < std::ssize(forms); ++option)
    EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option(option)), forms[option]);

  // The last argument makes the month small in English. Russian, at the end of this test, keeps
  // its capital despite it.
  EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option::DateMonthAbbrYearAbbar, true), "7. mar 24");
  EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option(0), true), "");
  // A negative time counts back from 1970, here by one second. The largest number is held at the
  // last day of the year 9999.
  EXPECT_EQ(DateAndTimeHelper::TimeConverter(-1, Option::DateMonthYearNumbers), "31/12-1969");
  EXPECT_EQ(DateAndTimeHelper::TimeConverter(std::numeric_limits<std::int64_t>::max(), Option::DateMonthYearNumbers),
            "31/12-9999");
  Localization::Instance().SetLanguage("Russian");
  EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option::MonthAbbrOnly, true), "Мар");
}

TEST_F(Formatting, WritesADateInTheOrderOfEachLanguage) {
  const ScopedTimeZone zone("UTC");
  // Not only the order differs. Spanish and Portuguese put "de" before a full month but not before
  // a short one, and Russian and Polish inflect the month after a day, as in "марта" and "marca".
  const char* cases[][4] = {
      {"de", "7. März", "7. Mär 2024", "7.3.2024"},   {"nl", "7 maart", "7 mrt 2024", "7-3-2024"},
      {"da", "7. marts", "7. mar. 2024", "7/3-2024"}, {"fr", "7 mars", "7 mars 2024", "7/3/2024"},
      {"es", "7 de marzo", "7 mar 2024", "7/3/2024"}, {"it", "7 marzo", "7 mar 2024", "7/3/2024"},
      {"pt", "7 de março", "7 mar 2024", "7/3/2024"}, {"pl", "7 marca", "7 mar 2024", "7.3.2024"},
      {"ru", "7 марта", "7 мар 2024", "7.3.2024"},    {"tr", "7 Mart", "7 Mar 2024", "7.3.2024"},
      {"ar", "7 مارس", "7 مارس 2024", "7/3/2024"},
  };
  for (const auto& [language, inFull, shortened, inNumbers] : cases) {
    Localization::Instance().SetLanguage(language);
    EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option::DateMonth), inFull);
    EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option::DateMonthAbbrYear), shortened);
    EXPECT_EQ(DateAndTimeHelper::TimeConverter(kMarch7, Option::DateMonthYearNumbers), inNumbers);
  }
}

TEST_F(Formatting, ShowsTimesInTheDevicesZone) {
  // The rows cover a zone behind UTC that is still in the old year, an offset with minutes (5:45),
  // the offset of 14 hours, and the two sides of a clock change: one second leads from 01:59 to
  // 03:00.
  const struct {
    const char* zone;
    std::int64_t seconds;
    const char* text;
  } cases[] = {
      {"America/Los_Angeles", kNewYear, "16:00 - 31. Dec 2024"},
      {"Asia/Kathmandu", kNewYear, "05:45 - 1. Jan 2025"},
      {"Pacific/Kiritimati", kNewYear - 14 * 3600, "00:00 - 1. Jan 2025"},
      {"Europe/Copenhagen", kSummerTime - 1, "01:59 - 31. Mar 2024"},
      {"Europe/Copenhagen", kSummerTime, "03:00 - 31. Mar 2024"},
  };
  for (const auto& c : cases) {
    // Made inside the loop, so each row's zone is undone before the next one is set.
    const ScopedTimeZone zone(c.zone);
    EXPECT_EQ(DateAndTimeHelper::TimeConverter(c.seconds, Option::HourMinuteDateMonthYear), c.text) << c.zone;
  }
}

TEST(FormattingDays, CountsWholeDaysAndOnRequestMidnightInUtc) {
  // Now is 01:00 in UTC but 10:00 in Tokyo. Three hours ago is yesterday only in UTC, so a helper
  // that used the local date would fail that row.
  const ScopedTimeZone zone("Asia/Tokyo");
  const std::int64_t now = kNewYear + 3600;
  const App app({.utc = now + 0.75});
  EXPECT_EQ(DateAndTimeHelper::CurrentDateTimeInSeconds(), now);
  // The flag does not count midnights: 71 hours ago is three dates back, yet gives 2. It matters
  // when less than one whole day has passed and the UTC date differs, which gives 1. So 3 hours
  // ago turns from 0 into 1, and 49 hours ahead from -2 into 1.
  const struct {
    int hoursAgo, days, withNextDay;
  } cases[] = {{0, 0, 0}, {1, 0, 0}, {3, 0, 1}, {24, 1, 1}, {71, 2, 2}, {-5, 0, 0}, {-49, -2, 1}};
  for (const auto& c : cases) {
    EXPECT_EQ(DateAndTimeHelper::DaysLapsedSinceDate(now - c.hoursAgo * 3600, false), c.days) << c.hoursAgo;
    EXPECT_EQ(DateAndTimeHelper::DaysLapsedSinceDate(now - c.hoursAgo * 3600, true), c.withNextDay) << c.hoursAgo;
  }
  // Fractions of a second are cut off, not rounded, here as in the current time above.
  const auto almostASecondLater = DateTimeHelper::ConvertFromTimestamp(now) + std::chrono::milliseconds(999);
  EXPECT_EQ(DateTimeHelper::ConvertToTimestamp(almostASecondLater), now);
}

TEST_F(Formatting, WritesMoney) {
  // Abbreviated millions go down to the lower tenth, never to the nearest: 2,399,999 gives 2.3M
  // and -2,345,678 gives -2.4M. Amounts under a million stay written out, and billions get three
  // decimals. With only eightDigits set, whole millions are written, so 250,000 becomes 0M and 1.5
  // billion 1,500M.
  const struct {
    double cash;
    bool abbreviated, eightDigits;
    const char* text;
    const char* language = "en";
  } cases[] = {
      {999, true, false, "999"},
      {12.5, true, false, "12.5"},
      {1500.9, true, false, "1,500"},
      {999'999, true, false, "999,999"},
      {-5000, true, false, "-5000"},
      {1'000'000, true, false, "1.0M"},
      {2'399'999, true, false, "2.3M"},
      {-2'345'678, true, false, "-2.4M"},
      {999'999'999, true, false, "999.9M"},
      {1'500'000'000, true, true, "1.500B"},
      {-1e9, true, false, "-1.000B"},
      {250'000, false, true, "0M"},
      {250'000, true, true, "0.2M"},
      {1'500'000'000, false, true, "1,500M"},
      {99'999'999, false, false, "99,999,999"},
      {-1234.5, false, false, "-1,235"},
      {1'234'567, false, false, "1.234.567", "de"},
      {12.5, true, false, "12,5", "de"},
      {2'300'000, true, false, "2,3\u00A0млн", "ru"},
  };
  for (const auto& c : cases) {
    Localization::Instance().SetLanguage(c.language);
    EXPECT_EQ(UtilityFunctions::CashToString(c.cash, c.abbreviated, c.eightDigits), c.text);
  }
}

TEST_F(Formatting, NeverLosesATenthOfAMillion) {
  // Runs from 1.0M to 999.9M. Many tenths, such as 2.3, have no exact double, so cutting off after
  // a division could print one tenth too few.
  for (int tenths = 10; tenths < 10'000; ++tenths)
    ASSERT_EQ(UtilityFunctions::CashToString(tenths * 1e5, true), Format("{0}.{1}M", tenths / 10, tenths % 10));
}

TEST_F(Formatting, FillsLabelsFromIndexesAndLeavesThemForUnknownOnes) {
  using U = UtilityFunctions;
  const Ref<Label> label = Object::Create("label")->Add<Label>();
  // What an unknown index does depends on the function: weapon type 18 and map -1 leave the label,
  // rarity 9 empties it, and sort index 5 keeps the old text but still adds the direction. Weapon
  // type 9999 is a known value.
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { U::SetLabelTextFromWeaponTypeIndex(1, label); }, "Gloves"},
      {[&] { U::SetLabelTextFromWeaponTypeIndex(17, label); }, "AUG"},
      {[&] { U::SetLabelTextFromWeaponTypeIndex(9999, label); }, "All"},
      {[&] { U::SetLabelTextFromWeaponTypeIndex(18, label); }, "before"},
      {[&] { U::SetLabelTextFromSkinSortIndex(1, true, label); }, "Value (desc.)"},
      {[&] { U::SetLabelTextFromSkinSortIndex(4, false, label); }, "Name (asc.)"},
      {[&] { U::SetLabelTextFromSkinSortIndex(5, false, label); }, "before (asc.)"},
      {[&] { U::SetLabelTextFromMap(7, label); }, "Overpass"},
      {[&] { U::SetLabelTextFromMap(-1, label); }, "before"},
      {[&] { U::SetLabelTextFromWearIndex(2, label, true); }, "FT"},
      {[&] { U::SetLabelTextFromRarity(9, label); }, ""},
  };
  for (const auto& [fill, text] : cases) {
    // Tells a label left alone from one that was emptied.
    label->SetText("before");
    fill();
    EXPECT_EQ(label->Text(), text);
  }
}

TEST_F(Formatting, AnnotatesTheDecimalsOfEachLanguage) {
  Write("Figure.xml", R"(<text><RichTextAnnotator annotateAfterSeparator="true" annotateOnStart="true"
                                                  richTextAnnotations="b, size=80%"/></text>)");
  // The tags open at the decimal separator of the language, so the German thousands dot stays
  // outside, and they close in reverse order without their values. A separator with no digits
  // behind it gets no tags.
  const char* cases[][3] = {{"English", "12.5", "12<b><size=80%>.5</size></b>"},
                            {"German", "1.012,5", "1.012<b><size=80%>,5</size></b>"},
                            {"English", "12", "12"},
                            {"English", "12.", "12."},
                            {"English", "", ""}};
  for (const auto& [language, text, annotated] : cases) {
    Localization::Instance().SetLanguage(language);
    const Ref<Label> label = Template::Load("Figure")->Instantiate()->Get<Label>();
    label->SetText(text);
    // The annotator works on start, so the text has to be set before this first frame.
    app.Step();
    EXPECT_EQ(label->Text(), annotated);
    EXPECT_EQ(label->TextWithoutTags(), text);
  }
}

TEST_F(Formatting, ParsesAnEnumerationByExactNameOrNumber) {
  // The second argument of the call is the answer for text that fits nothing: a name in the wrong
  // case, a number outside the enumeration, or no text.
  const std::pair<const char*, Option> cases[] = {{"DayNumber", Option::DayNumber},
                                                  {"3", Option::MonthOnly},
                                                  {"daynumber", Option::TimeToday},
                                                  {"99", Option::TimeToday},
                                                  {"", Option::TimeToday}};
  for (const auto& [text, option] : cases)
    EXPECT_EQ(UtilityFunctions::EnumUtils::ParseNotNull(text, Option::TimeToday), option) << text;
}

TEST_F(Formatting, KeepsTheDebugLogSilent) {
  // Each value is followed by a space, also the last. Empty optionals and null pointers read
  // "null", and an enumeration gives its name.
  EXPECT_EQ(LogUtil::Line("id", 7, 0.5f, std::optional<int>(), nullptr, Option::DayNumber),
            "id 7 0.5 null null DayNumber ");
  LogUtil::LogError("not for players");
  EXPECT_THAT(TakeLog(), testing::IsEmpty());
}

TEST(WatchedMatches, CountThroughThemselvesALaterMatchOrAge) {
  const App app({.utc = kNewYear});
  const int hourAgo = kNewYear - 3600, twoDaysAgo = kNewYear - 48 * 3600;
  PlayerPrefsManager::SetMatchIsWatched("seen");
  // Marks a start time for tournament 5 only, so the rows of tournament 6 can be watched by their
  // id alone.
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(Fixture::FixtureType::Major, 5, hourAgo);

  using enum Fixture::Status;
  // The mark is compared with the actual start, so "started late" is unwatched although it was
  // scheduled before it. Age goes by the schedule instead: "old" began an hour ago but was planned
  // exactly 48 hours ago, which is enough. An unplayed match starts at 0, before the mark, and so
  // counts as watched, but not in the second answer.
  const struct {
    const char* id;
    int tournament, scheduled, started;
    Fixture::Status status;
    bool watched, watchedOrOld;
  } cases[] = {
      {"seen", 6, hourAgo, hourAgo, Played, true, true},
      {"earlier", 5, hourAgo, hourAgo - 1, Played, true, true},
      {"started late", 5, hourAgo - 1, hourAgo + 1, Played, false, false},
      {"not yet played", 5, hourAgo, 0, None, true, false},
      {"old", 6, twoDaysAgo, hourAgo, Played, false, true},
  };
  for (const auto& c : cases) {
    const Fixture fixture{.status = c.status,
                          .id = c.id,
                          .tournamentID = c.tournament,
                          .timeStart = c.scheduled,
                          .timeStarted = c.started,
                          .fixtureType = Fixture::FixtureType::Major};
    EXPECT_EQ(UtilityFunctions::IsMatchWatched(&fixture), c.watched) << c.id;
    EXPECT_EQ(UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(&fixture), c.watchedOrOld) << c.id;
  }
  EXPECT_FALSE(UtilityFunctions::IsMatchWatched(nullptr));
  EXPECT_FALSE(UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(nullptr));
}

}  // namespace
}  // namespace vexa
