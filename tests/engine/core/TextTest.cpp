/*
 * Checks number formatting and parsing, Unicode text and relative paths through tables of inputs
 * and exact results.
 */
#include "engine/core/Text.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"

namespace engine {
namespace {

TEST(TextTest, NumbersRoundHalvesAwayFromZeroOnTheDecimalValue) {
  // 1.005 is stored slightly below its decimal value, so rounding the stored value would give
  // 1.00. Likewise 1.15f must not be widened to a double first. A result of zero loses its minus
  // sign. An inserted "{1}" is not expanded again.
  const std::pair<std::string, std::string> cases[] = {
      {FormatFixed(2.25, 1), "2.3"},
      {FormatFixed(-2.25, 1), "-2.3"},
      {FormatFixed(1.005, 2), "1.01"},
      {FormatFixed(1.15f, 1), "1.2"},
      {FormatFixed(0.5, 0), "1"},
      {FormatFixed(-0.04, 1), "0.0"},
      {FormatFixed(0.0004, 1), "0.0"},
      {FormatFixed(0.0, 2), "0.00"},
      {FormatFixed(999999.95, 1, ".", ","), "1.000.000,0"},
      {FormatGrouped(-123456), "-123,456"},
      {FormatGeneral(100 / 3.f), "33.33333"},
      {FormatPadded(-7, 2), "-07"},
      {Format("{1}{0} {2} {x} {", "{1}", 2.5f), "2.5{1} {2} {x} {"},
  };
  for (const auto& [made, expected] : cases) EXPECT_EQ(made, expected);
}

TEST(TextTest, ANumberIsTheWholeTextOrItsBeginning) {
  const struct {
    std::string_view text;
    std::optional<double> number;
    std::string_view rest;
  } cases[] = {{"-17.5", -17.5, ""}, {"+.5", 0.5, ""},   {"1e-3", 0.001, ""},    {"0.1", 0.1, ""}, {"1.6em", 1.6, "em"},
               {"80%", 80, "%"},     {"1,5", 1, ",5"},   {"0x10", 0, "x10"},     {"5 ", 5, " "},   {" 5", {}, " 5"},
               {"+-5", {}, "+-5"},   {"nan", {}, "nan"}, {"1e999", {}, "1e999"}, {".", {}, "."},   {"", {}, ""}};
  // ParseNumber refuses whatever leaves a rest, while TakeNumber moves the view past the number.
  // On failure, as for the overflowing "1e999", the view stays as it was.
  for (const auto& [text, number, rest] : cases) {
    EXPECT_EQ(ParseNumber(text), rest.empty() ? number : std::nullopt) << text;
    std::string_view left = text;
    EXPECT_EQ(TakeNumber(left), number) << text;
    EXPECT_EQ(left, rest) << text;
  }
}

TEST(TextTest, CountsCharactersAndKnowsOtherAlphabets) {
  EXPECT_EQ(Length("Привет"), 6);
  // Counts characters, not bytes, and 9 reaches past the end and is cut off there.
  EXPECT_EQ(Substring("Привет", 4, 9), "ет");
  EXPECT_EQ(ToUpper("straße и"), "STRASSE И");
  EXPECT_EQ(Decode("a\xFF"), U"a\uFFFD");
  // By code point Ö would come after P; German order puts it with O.
  EXPECT_LT(Collate("Österreich", "Polen", "de"), 0);
}

TEST(TextTest, PathsThatLeaveTheirFolderAreUnsafe) {
  // Two dots within a name are allowed; only a whole segment of dots is refused.
  EXPECT_TRUE(IsSafeRelativePath("Flags/a..b c.png"));
  for (std::string_view path : {"", "/etc/passwd", "../x", "a/../x", "a//b", "a/", "./a", "a\\b", "a\nb"})
    EXPECT_FALSE(IsSafeRelativePath(path)) << path;
  EXPECT_FALSE(Assets::Read("../CMakeLists.txt"));
}

}  // namespace
}  // namespace engine
