#include <set>

#include "game/youth/YouthData.h"
#include "game/youth/YouthPageV2Data.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::ElementsAre;
using testing::FieldsAre;

YouthPageV2Data PageOf(std::string_view text) { return YouthPageV2Data::YouthPageDataFromToken(*ParseJson(text)); }

TEST(YouthRecords, ChipsCountWholeTenthsAndAnEmptyColumnKeepsItsPlace) {
  const auto page = PageOf(R"({"current_spin": [[{"v1": 5}, null], [{"s1": 3, "v1": 9, "r": 1},
      {"s1": 4, "v1": 25, "r": 2, "stop": true}, {"s1": 5, "v1": -15, "r": 0}]]})");
  EXPECT_THAT(page.currentSpin,
              ElementsAre(ElementsAre(), ElementsAre(FieldsAre(3, 0, 1, false), FieldsAre(4, 2, 2, true),
                                                     FieldsAre(5, -1, 0, false))));
}

TEST(YouthRecords, AnUpdateKeepsNumbersClearsFlagsAndPrefersTheNewSpin) {
  auto page = PageOf(R"({"tokens": 9, "spin_cost": 2, "spin_ready": true, "spinner_columns": 3, "player": {"id": 7}})");
  YouthPageV2Data::UpdateYouthPageDataFromToken(*ParseJson(R"({"spin_cost": 4, "spinner_columns": 5,
      "spin": [[], []], "current_spin": [[]]})"),
                                                page);
  EXPECT_THAT(std::tuple(page.tokens, page.spinCost, page.spinReady, page.collumnAmount, page.youth->playerID(),
                         page.currentSpin.size()),
              FieldsAre(9, 4, false, 3, 7, 2));
}

TEST(YouthRecords, AnUnreadableUpdateChangesNothing) {
  auto page = PageOf(R"({"tokens": 9, "current_spin": [[], [], []]})");
  const auto update = [&] {
    YouthPageV2Data::UpdateYouthPageDataFromToken(*ParseJson(R"({"tokens": 1, "spin": [[{"s1": 1, "v1": 10}]]})"),
                                                  page);
  };
  EXPECT_THAT(update, testing::ThrowsMessage<JsonError>(testing::StartsWith("spin[0][0].r: ")));
  EXPECT_THAT(std::tuple(page.tokens, page.currentSpin.size()), FieldsAre(9, 3));
}

using YouthReplies = ReplyTest;

TEST_F(YouthReplies, FillerChipsShowEverySkillAndAreNeverEmpty) {
  std::set<int> skills, values, rarities;
  for (int drawn = 0; drawn < 1000; ++drawn) {
    const SlotRowData chip = SlotRowData::GetRandomSlotRowData();
    skills.insert(chip.skillType);
    values.insert(chip.value);
    rarities.insert(chip.rarity);
  }
  EXPECT_THAT(skills, ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12));
  EXPECT_THAT(values, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_EQ(rarities, values);
}

TEST_F(YouthReplies, TheAcademyIsAsTheServerKnowsIt) {
  server.Change([](server::World& world) {
    server::Academy& academy = world.teams[0].academy;
    academy.spin.assign(3, {});
    academy.spin[1][2] = {.skill = 10, .tenths = 37, .rarity = 4};
    academy.nextSpinAt = static_cast<server::Time>(kStartUtc) + 90;
  });
  const Json data = Fetch("youth/get");
  const auto page = YouthPageV2Data::YouthPageDataFromToken(data);
  const server::Academy known = HomeTeam().academy;
  EXPECT_THAT(std::tie(page.acceptedSpins, page.maxSpins, page.collumnAmount, page.nextSpinIn),
              FieldsAre(known.acceptedSpins, server::Academy::kSpins, 3, 90));
  EXPECT_THAT(std::tie(page.spinReady, page.respinReady, page.canBuySpinTimerReset, page.canBuyNewYouthTimerReset),
              FieldsAre(false, true, true, false));
  EXPECT_THAT(page.currentSpin.at(1).at(2), FieldsAre(10, 3, 4, false));

  const YouthData youth = YouthData::YouthFromToken(data.at("player"));
  EXPECT_THAT(std::tie(youth.id, youth.nickname), FieldsAre(known.youth.id, known.youth.nickname));
  EXPECT_EQ(youth.age.at("years"), std::to_string(page.youth->ageYears()));
  for (int index = 1; index <= 12; ++index)
    EXPECT_EQ(youth.skills.at(std::to_string(index)), page.youth->skills.GetSkillFromIndex(index));
}

}  // namespace

}  // namespace vexa
