/*
 * Checks how the appearance record is read from JSON and written back: absent keys keep their
 * defaults, bad text gives no record, and no key the server sends is left unread.
 */
#include "game/character/CharacterAppearanceSettings.h"

#include "engine/core/Json.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::ElementsAre;

TEST(AppearanceRecord, IsSound) { ExpectSoundRecord<CharacterAppearanceSettings>(); }

TEST(AppearanceRecord, KeysOverwriteAFreshOne) {
  const auto looks = CharacterAppearanceSettings::Parse(R"({"blendShapeSettings": {"bodyBlendShapeWeights": [1, 2]}})");
  EXPECT_EQ(looks->version, 1);
  EXPECT_EQ(looks->heightModifier, 1);
  // The head weights are not in the text and stay at twelve zeros, while the body weights given
  // are taken as a whole.
  EXPECT_EQ(looks->blendShapeSettings.headBlendShapeWeights, std::vector<float>(12));
  EXPECT_THAT(looks->blendShapeSettings.bodyBlendShapeWeights, ElementsAre(1, 2));
  EXPECT_THAT(ToJsonText(*looks), testing::EndsWith(R"("shirtData":null,"logoJSON":null,"teamID":0,"playerID":0})"));
}

TEST(AppearanceRecord, UnreadableOrInfiniteValuesGiveNone) {
  // 1e39 fits a double but not a float, whose limit is about 3.4e38, and -1e999 fits neither. Both
  // would become infinite.
  for (const char* text : {"", "null", "{", "7", R"({"heightModifier": 1e39})", R"({"heightModifier": NaN})",
                           R"({"blendShapeSettings": {"headBlendShapeWeights": [-1e999]}})"})
    EXPECT_FALSE(CharacterAppearanceSettings::Parse(text)) << text;
}

using AppearanceReplies = ReplyTest;

TEST_F(AppearanceReplies, EveryKeyOfTheServersTextIsRead) {
  // The appearance is a text inside the reply that holds JSON itself, hence the second parse.
  const SharedJson sent = ParseJson(TextOf(Fetch("player/get-players").at("players").at(0).at("appearance")));
  EXPECT_THAT(UnreadKeys(*sent, [](const Json& data) { Read<CharacterAppearanceSettings>(data); }), ElementsAre());
}

}  // namespace

}  // namespace vexa
