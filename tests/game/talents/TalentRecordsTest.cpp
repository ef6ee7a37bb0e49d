#include "engine/core/Json.h"
#include "game/talents/LevelProgress.h"
#include "game/talents/TalentTree.h"
#include "server/world/Talents.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using TalentTree::Staff;
using TalentTree::Talent;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::Pair;

Talent TalentOf(std::string_view text) { return Talent::TalentFromToken(*ParseJson(text), 1); }

TEST(TalentRecords, HaveOneSetOfTextsForEachLevelOrNone) {
  EXPECT_THAT(TalentOf(R"({"max": 3, "text_replace": {"1": {"[b]": 5, "[a]": "x"}, "3": {"[b]": 7}, "4": {"[b]": 9}}})")
                  .replace,
              ElementsAre(FieldsAre(ElementsAre(Pair("[b]", "5"), Pair("[a]", "x"))), FieldsAre(ElementsAre()),
                          FieldsAre(ElementsAre(Pair("[b]", "7")))));
  EXPECT_EQ(TalentOf(R"({"max": 2, "text_replace": []})").replace.size(), 2u);
  EXPECT_TRUE(TalentOf(R"({"max": 3})").replace.empty());
  EXPECT_TRUE(TalentOf(R"({"max": -1, "text_replace": {}})").replace.empty());
  EXPECT_THROW(TalentOf(R"({"max": 2147483647, "text_replace": {}})"), JsonError);
}

TEST(TalentRecords, EachMemberShowsThemInAnOrderOfTheirOwn) {
  const std::pair<int, std::vector<int>> cases[] = {
      {1, {2, 4, 1, 3, 5, 9, -1}}, {2, {1, 5, 3, 4, 2, 9, -1}}, {3, {1, 2, 3, 4, 5, 9, -1}}};
  for (const auto& [staffID, shown] : cases) {
    std::vector numbers = {9, -1, 1, 2, 3, 4, 5};
    std::ranges::stable_sort(numbers, {},
                             [&](int number) { return Talent{.talent = number, .staffID = staffID}.sortOrder(); });
    EXPECT_EQ(numbers, shown);
  }
}

TEST(TalentRecords, ALevelUpSetsOneTalentsLevel) {
  Staff staff{.talents = {{.talent = 1, .level = 1, .maxLevel = 3}, {.talent = 2, .level = 1, .maxLevel = 3}}};
  staff.UpdateDataOnLevelUp(4, {.talent = 2, .level = 3});
  EXPECT_THAT(std::tie(staff.pointsAvailable, staff.talents[0].level, staff.talents[1].level), FieldsAre(4, 1, 3));
  EXPECT_TRUE(staff.talents[0].CanBeUpgraded());
  EXPECT_FALSE(staff.talents[1].CanBeUpgraded());
}

TEST(TalentRecords, TheLevelBarStaysWithinItsEnds) {
  const std::tuple<int, int, int, float> cases[] = {{150, 100, 300, 0.25f},
                                                    {900, 100, 300, 1},
                                                    {50, 100, 300, 0},
                                                    {100, 100, 100, 1},
                                                    {99, 100, 100, 0},
                                                    {150, 100, 0, 1},
                                                    {0, INT32_MIN, INT32_MAX, 0.5f}};
  for (const auto& [xp, levelXP, nextLevelXP, fill] : cases)
    EXPECT_EQ(LevelProgress(xp, levelXP, nextLevelXP).Fill(), fill) << xp;
}

using TalentReplies = ReplyTest;

TEST_F(TalentReplies, TheStaffIsAsTheServerKnowsIt) {
  const Json members = Fetch("staff/get").at("staff");
  const server::Staff known = HomeTeam().staff;
  for (int member = 0; member < server::Staff::kMembers; ++member) {
    const Staff staff = Staff::TalentTreeStaffFromToken(members.at(std::to_string(member + 1)));
    EXPECT_THAT(std::tie(staff.id, staff.points, staff.pointsAvailable),
                FieldsAre(member + 1, known.Points(member), known.UnspentPoints(member)));
    ASSERT_EQ(std::ssize(staff.talents), server::Staff::kTalents);
    for (const Talent& talent : staff.talents) {
      EXPECT_THAT(std::tie(talent.staffID, talent.level),
                  FieldsAre(staff.id, known.talents[member].at(talent.talent - 1)));
      EXPECT_EQ(talent.replace.at(2).Replace("[amount]"),
                std::to_string(server::PerkOf(member, talent.talent - 1, 2).amount));
    }
  }
}

}  // namespace

}  // namespace vexa
