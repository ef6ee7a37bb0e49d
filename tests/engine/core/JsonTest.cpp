/*
 * Checks how JSON text becomes described C++ values and turns back into text. Whole inherits a
 * field from Part, has members of many kinds and can contain itself, so one type serves reading,
 * writing, defaults and refusals. Failures are compared down to the message, which leads with the
 * path to the field that could not be read.
 */
#include "engine/core/Json.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

// Defend follows Attack and so is 6, the number the writer puts out. The underscore that ends
// default_ is dropped from its name in text, as it is in the key of class_.
ENUM(Side, None, Attack = 5, Defend, default_ = -1);

struct Part {
  std::int64_t id = 0;
};
DESCRIBE(Part, id)

struct Whole : Part {
  int count = 3;
  float share = 0;
  bool class_ = false;
  std::string name;
  std::optional<int> amount;
  Side side = Side::None;
  std::vector<Part> parts;
  std::map<int, std::string> slots;
  std::shared_ptr<Whole> inner;
  Json raw;
};
DESCRIBE_FROM(Whole, Part, count, share, class_, name, amount, side, parts, slots, inner, raw)

TEST(Json, FieldByFieldReadersNameTheWholePath) {
  const SharedJson reply = ParseJson(R"({"shirts": [{"tint": {"level": 255}}, {}, {"tint": {"level": 256}}]})");
  std::vector<int> levels;
  try {
    // The second shirt has no tint, so the inner callback is not run for it, yet it counts in the
    // path: the failing one is shirts[2].
    WithElements(*reply, "shirts", [&](const Json& shirt) {
      WithMember(shirt, "tint", [&](const Json& tint) { levels.push_back(Read<std::uint8_t>(tint, "level")); });
    });
    FAIL() << "256 is no byte";
  } catch (const JsonError& error) {
    EXPECT_EQ(error.Field(), "shirts[2].tint.level");
  }
  EXPECT_EQ(levels, std::vector{255});
}

TEST(JsonTest, WritesOneTextForEverAndReadsItBack) {
  // 9007199254740993 is 2^53 + 1, which a double would round. The map puts 2 before 10 as numbers,
  // while raw keeps z before a as read.
  const std::string text =
      R"({"id":9007199254740993,"count":-2,"share":0.1,"class":true,"name":"Zoë \"\n\u0001","amount":0,"side":6,)"
      R"("parts":[{"id":1},{"id":2}],"slots":{"2":"b","10":"a"},"inner":{"id":0,"count":3,"share":2.0,"class":false,)"
      R"("name":"","amount":null,"side":0,"parts":[],"slots":{},"inner":null,"raw":null},"raw":{"z":[1.5],"a":{}}})";
  EXPECT_EQ(ToJsonText(FromJsonText<Whole>(text)), text);
  EXPECT_EQ(ToJsonText(std::vector<Part>{{1}}, JsonLayout::Indented), "[\n  {\n    \"id\": 1\n  }\n]");
}

TEST(JsonTest, MissingAndNullLeaveDefaultsAndUnknownKeysAreIgnored) {
  // 4.0 passes as a whole number and an empty list as an empty map. Keys must match by case here,
  // though "attack" still finds Attack.
  const Whole whole =
      FromJsonText<Whole>(R"({"side":"attack","other":[1],"count":null,"slots":[],"id":4.0,"NAME":"x"})");
  EXPECT_EQ(whole.count, 3);
  EXPECT_EQ(whole.id, 4);
  EXPECT_EQ(whole.side, Side::Attack);
  EXPECT_EQ(whole.name, "");
  EXPECT_FALSE(whole.amount);
  EXPECT_EQ(Read<Whole>(*ParseJson(R"({"NAME":"x"})"), Case::Ignored).name, "x");
}

TEST(JsonTest, RefusesWithTheNameOfTheField) {
  // The text that breaks off after 6 bytes is reported at byte 7, one past its end.
  const std::pair<std::string, std::string> cases[] = {
      {R"({"count":"3"})", "count: expected a whole number, found text"},
      {R"({"count":1.5})", "count: expected a whole number, found a fraction"},
      {R"({"count":2147483648})", "count: 2147483648 is out of range"},
      {R"({"id":9223372036854775808})", "id: 9223372036854775808 is out of range"},
      {R"({"id":1e30})", "id: 1e+30 is out of range"},
      {R"({"share":1e39})", "share: 1e+39 is out of range"},
      {R"({"class":1})", "class: expected true or false, found a whole number"},
      {R"({"side":"Up"})", "side: expected a member of Side, found \"Up\""},
      {R"({"slots":{"x":""}})", "slots: expected a whole number, found \"x\""},
      {R"({"inner":{"parts":[{},{"id":[]}]}})", "inner.parts[1].id: expected a whole number, found a list"},
      {"[]", "expected an object, found a list"},
      {R"({"id":)", "no valid JSON at byte 7"},
      {std::string(100'000, '['), "nested deeper than 100"},
  };
  for (const auto& [text, message] : cases)
    EXPECT_THAT([&] { FromJsonText<Whole>(text); }, testing::ThrowsMessage<JsonError>(message));
}

TEST(JsonTest, EnumerationsKnowTheirNames) {
  EXPECT_EQ(NameOf(Side::Defend), "Defend");
  EXPECT_EQ(NameOf(Side::default_), "default");
  EXPECT_EQ(NameOf(static_cast<Side>(99)), "99");
  EXPECT_EQ(ParseEnum<Side>("defend"), std::nullopt);
  EXPECT_EQ(ParseEnum<Side>("defend", Case::Ignored), Side::Defend);
}

}  // namespace
}  // namespace engine
