/*
 * Checks how kits and clubs are read from JSON, written back and drawn at random, using literal
 * texts as well as replies fetched through the shared fixture. KitOf and ClubOf turn a text into
 * the record under test. One rule runs through the cases: a member of the wrong kind ends the
 * reading without an error, what was read before it stays, and the rest keeps its default.
 */
#include "game/squad/Club.h"

#include <regex>

#include "engine/core/Json.h"
#include "engine/core/Random.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using ClubTest = ReplyTest;
using testing::FieldsAre;

ClubKit KitOf(std::string_view text) { return ClubKit::FromJToken(*ParseJson(text)); }
Club ClubOf(std::string_view text) { return Club::ClubFromToken(*ParseJson(text)); }

TEST(ClubKitRecord, IsSound) { ExpectSoundRecord<ClubKit>(); }

TEST_F(ClubTest, AKitFallsBackToItsShirtAndStopsAtAWrongKind) {
  EXPECT_EQ(ToJsonText(KitOf("{}")), ToJsonText(ClubKit::CreateDefault()));

  // two_colors_1 keeps its own C, while the colours left out come from the shirt: single_color
  // takes A from shirt_color_1 and two_colors_2 takes B from shirt_color_2.
  const ClubKit kit = KitOf(R"({"shirt_color_1": "A", "shirt_color_2": "B", "two_colors_1": "C"})");
  EXPECT_THAT(std::tie(kit.single_color, kit.two_colors_1, kit.two_colors_2), FieldsAre("A", "C", "B"));

  // The array under polo_collar ends the reading, so the socks stay at FFFFFF. The fallback is
  // skipped too: single_color is FFFFFF although shirt_color_1 was already read as A.
  const ClubKit cut = KitOf(R"({"shirt_color_1": "A", "polo_collar": [], "socks_color_1": "B"})");
  EXPECT_THAT(std::tie(cut.shirt_color_1, cut.socks_color_1, cut.single_color), FieldsAre("A", "FFFFFF", "FFFFFF"));
}

TEST_F(ClubTest, RandomKitsNameColoursAndPatternsThatExist) {
  // The fixed seed makes the run repeatable. 1000 rounds draw 2000 outfield patterns, enough for
  // all 87 names to turn up.
  Random::Shared().Seed(1);
  std::set<std::string> outfield, goalkeeper;
  const std::regex color("#[0-9A-F]{6}");
  for (int round = 0; round < 1000; ++round) {
    const ClubKit kit = ClubKit::CreateRandom(true);
    goalkeeper.insert(kit.shirt_pattern);
    outfield.insert({kit.shorts_pattern, kit.socks_pattern});
    ASSERT_TRUE(std::regex_match(kit.two_colors_2, color)) << kit.two_colors_2;
  }
  EXPECT_THAT(goalkeeper,
              testing::ElementsAre("Goalkeeper_Color_PT00", "Goalkeeper_Color_PT01", "Goalkeeper_Color_PT02"));
  // The set is sorted, so 87 entries running from PT00 to PT86 leave no number out.
  EXPECT_THAT(std::tuple(outfield.size(), *outfield.begin(), *outfield.rbegin()),
              FieldsAre(87, "FPlayer_Color_PT00", "FPlayer_Color_PT86"));
}

TEST_F(ClubTest, AMessageFromAnotherTeamCarriesItsKit) {
  const Json sent = Fetch("message/get-messages", {{"limit", "20"}, {"offset", "0"}}).at("messages").at(2).at("shirt");
  const Json read = *ParseJson(ToJsonText(ClubKit::FromJToken(sent)));
  // The loop runs over the keys that were sent, so the kit may write further ones without failing
  // here.
  for (const auto& [key, value] : sent.items()) EXPECT_EQ(Member(read, key), value) << key;
  EXPECT_TRUE(Fetch("message/get-messages", {{"limit", "20"}, {"offset", "35"}}).at("messages").empty());
}

constexpr const char* kClub = R"({"id": 5000000000, "name_medium": "Owls", "league_type": "sl", "division": 3,
    "kit": {"shirt_color_1": "A"}, "team_strength": {"a": 1, "m": 2, "d": 3, "g": 4, "s": 5},
    "manager_level": {"next": {"level": 8, "xp": 900}, "available_boosters": 2}, "reputation_next_level": [10, 20],
    "ranks": {"global": 12, "club": 3, "franchise": 4}, "club_form": [3, null, 0], "league_info": {"goals_against": 6}})";

TEST_F(ClubTest, ReadsNestedRecordsAndTheirSecondNames) {
  const Club club = ClubOf(kClub);
  using enum Club::Outcome;
  EXPECT_THAT(std::tie(club.ID, club.NameMed, club.HasLeagueType, club.league_division),
              FieldsAre(5'000'000'000, "Owls", true, 3));
  EXPECT_EQ(club.Kit->single_color, "A");
  // The matcher follows the order of the fields, not of the text: g, d, m, a, s.
  EXPECT_THAT(*club.Strengths, FieldsAre(4, 3, 2, 1, 5));
  EXPECT_THAT(*club.manager_level, FieldsAre(0, FieldsAre(0, 0), FieldsAre(8, 900), 0, 0, 2));
  EXPECT_THAT(*club.reputationNextLevel, FieldsAre(10, 20));
  EXPECT_THAT(*club.ranks, FieldsAre(12, 0, 3, 0));
  // A 3 is a win and a 0 a loss. The null and the two places the list doesn't reach read as na.
  EXPECT_THAT(club.club_form, FieldsAre(win, na, loss, na, na));
  EXPECT_EQ(club.league_info->goals_against, 6);
}

TEST_F(ClubTest, KeepsWhatCameBeforeAWrongKindAndNeverFails) {
  // The null, the empty object and the 4 yield no club. The fourth entry does, with its id of 1,
  // but its fans stay 0 because the array under name ended the reading first.
  const auto clubs = Club::ClubsFromToken(*ParseJson(R"([null, {}, 4, {"id": 1, "name": [], "fans": 9}, {"id": 2}])"));
  ASSERT_EQ(clubs.size(), 2u);
  EXPECT_THAT(std::tie(clubs[0].ID, clubs[0].Fans, clubs[1].ID), FieldsAre(1, 0, 2));
  ExpectDamageSurvived(*ParseJson(kClub), [](const Json& data) { EXPECT_NO_THROW(Club::ClubFromToken(data)); }, 500);
}

TEST(ClubLeagues, GoByAbbreviationAndDivision) {
  using enum Club::LeaguelLevelType;
  const std::tuple<const char*, int, Club::LeaguelLevelType, const char*> cases[] = {{"sl", 3, SILVER, "sl"},
                                                                                     {"sl", 4, BRONZE, "sl"},
                                                                                     {"pd", 1, GOLD, "pd"},
                                                                                     {"ll", 1, NORMAL, "ll"},
                                                                                     {"?", 1, NORMAL, "ll"}};
  for (const auto& [abbreviation, division, type, written] : cases) {
    EXPECT_EQ(Club::GetLeagueLevelType(abbreviation, division), type);
    // Writing loses the division: SILVER and BRONZE both give "sl". The unknown "?" became NORMAL
    // and so comes out as "ll".
    EXPECT_EQ(Club::GetLeagueLevelString(type), written);
  }
}

}  // namespace

}  // namespace vexa
