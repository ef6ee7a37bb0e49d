/*
 * Checks what PageOptions gives back for a stored value and who sees a change to it. The first
 * test reads each value of a table through the text, number and flag getters, and the second
 * changes a copy and looks at the original.
 */
#include "game/ui/framework/PageOptions.h"

#include <gtest/gtest.h>

namespace vexa {
namespace {

// Each row gives one value and what every getter must return for it. The "absent" row differs from
// the key asked for only in case, so keys are case-sensitive.
TEST(PageOptions, ReadsEachKindOfValueOrFallsBack) {
  const struct {
    const char* what;
    PageOptions options;
    std::string text;
    int number;
    std::int64_t longNumber;
    bool flag;
  } cases[] = {
      {"absent", PageOptions::GetInstance("KEY", 1), "fallback", -1, -1, false},
      {"none", PageOptions::GetInstance("key", nullptr), "", -1, -1, false},
      {"replaced", PageOptions().Add("key", 5).Add("key", 7), "7", 7, 7, false},
      {"digits", PageOptions::GetInstance("key", "12"), "12", 12, 12, false},
      {"digits and more", PageOptions::GetInstance("key", "12a"), "12a", -1, -1, false},
      {"beyond 32 bits", PageOptions::GetInstance("key", 5'000'000'000), "5000000000", -1, 5'000'000'000, false},
      {"a flag", PageOptions::GetInstance("key", true), "true", -1, -1, true},
      {"a flag's text", PageOptions::GetInstance("key", "true"), "true", -1, -1, false},
      {"a document", PageOptions::GetInstance("key", *ParseJson("31")), "31", 31, 31, false},
  };
  for (const auto& [what, options, text, number, longNumber, flag] : cases) {
    SCOPED_TRACE(what);
    // Only the row without the key expects "fallback", so the text also tells whether Has must be
    // true. A null value counts as present: its text is empty, while its numbers fall back.
    EXPECT_EQ(options.Has("key"), text != "fallback");
    EXPECT_EQ(options.GetString("key", "fallback"), text);
    // The whole text must be a number that fits: "12a" gives -1, and so does 5000000000, which
    // GetLong can still read.
    EXPECT_EQ(options.GetInt("key", -1), number);
    EXPECT_EQ(options.GetLong("key", -1), longNumber);
    EXPECT_EQ(options.GetBool("key"), flag);
  }
}

TEST(PageOptions, CopiesShareTheirRecord) {
  const PageOptions options = PageOptions().Add("players", std::vector{1, 2});
  PageOptions copy = options;
  // GetObject points at the stored vector itself, so pushing through the copy changes what the
  // original reads.
  copy.SetSlide("stats").GetObject<std::vector<int>>("players")->push_back(3);
  EXPECT_EQ(*options.GetObject<std::vector<int>>("players"), std::vector({1, 2, 3}));
  EXPECT_EQ(options.GetSlide(), "stats");
  // Asking for another type than the stored one gives null.
  EXPECT_EQ(options.GetObject<int>("players"), nullptr);
}

}  // namespace
}  // namespace vexa
