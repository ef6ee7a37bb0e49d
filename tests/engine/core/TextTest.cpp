#include "engine/core/Text.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"

namespace engine {
namespace {

TEST(TextTest, NumbersRoundHalvesAwayFromZeroOnTheDecimalValue) {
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

TEST(TextTest, CountsCharactersAndKnowsOtherAlphabets) {
  EXPECT_EQ(Length("Привет"), 6);
  EXPECT_EQ(Substring("Привет", 4, 9), "ет");
  EXPECT_EQ(ToUpper("straße и"), "STRASSE И");
  EXPECT_EQ(Decode("a\xFF"), U"a\uFFFD");
  EXPECT_LT(Collate("Österreich", "Polen", "de"), 0);
}

TEST(TextTest, PathsThatLeaveTheirFolderAreUnsafe) {
  EXPECT_TRUE(IsSafeRelativePath("Flags/a..b c.png"));
  for (std::string_view path : {"", "/etc/passwd", "../x", "a/../x", "a//b", "a/", "./a", "a\\b", "a\nb"})
    EXPECT_FALSE(IsSafeRelativePath(path)) << path;
  EXPECT_FALSE(Assets::Read("../CMakeLists.txt"));
}

}  // namespace
}  // namespace engine
