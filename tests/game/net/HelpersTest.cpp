#include <gtest/gtest.h>

#include "game/net/DataAccessObject.h"
#include "game/net/Extensions.h"
#include "game/net/JsonUtility.h"
#include "game/net/MD5Helper.h"

namespace vexa {
namespace {

TEST(JsonUtility, OnlyMissingKeysAndNullAreAbsent) {
  const SharedJson reply = ParseJson(R"({"null":null,"flag":false,"zero":0,"text":"","list":[],"object":{}})");
  for (const char* key : {"flag", "zero", "text", "list", "object"})
    EXPECT_TRUE(JsonUtility::NotNull(*reply, key)) << key;
  for (const char* key : {"null", "missing"}) EXPECT_TRUE(JsonUtility::IsNull(*reply, key)) << key;
  EXPECT_FALSE(JsonUtility::NotNull(Member(*reply, "text"), "inside a text"));
  EXPECT_FALSE(JsonUtility::NotNull(SharedJson()));
}

TEST(DataAccessObject, ReadsThroughTheRecordItWasGiven) {
  struct CountDTO : DataTransferObject {
    int count = 0;
  };
  static_assert(!std::equality_comparable<CountDTO>, "an inherited == would see none of the fields");
  const auto record = std::make_shared<CountDTO>();
  const DataAccessObject<CountDTO> access(record);
  record->count = 3;
  EXPECT_EQ(access.GetDataTransferObject().count, 3);
  EXPECT_EQ(DataAccessObject<CountDTO>(nullptr).GetDataTransferObject().count, 0);
}

TEST(MD5Helper, GivesTheStandardDigest) {
  EXPECT_EQ(MD5Helper::MD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(MD5Helper::MD5Hash("a"), "0cc175b9c0f1b6a831c399e269772661");
}

TEST(Extensions, RotatesCounterClockwise) {
  const Vec2 turned = Extensions::Rotate({2, 1}, 90);
  EXPECT_NEAR(turned.x, -1, 1e-6);
  EXPECT_NEAR(turned.y, 2, 1e-6);
}

TEST(Extensions, ForEachCountsFromZero) {
  std::string seen;
  Extensions::ForEach(std::string("abc"),
                      [&](char letter, int position) { seen += letter + std::to_string(position); });
  Extensions::ForEach(std::string("de"), [&](char letter) { seen += letter; });
  EXPECT_EQ(seen, "a0b1c2de");
}

}  // namespace
}  // namespace vexa
