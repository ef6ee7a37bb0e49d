/*
 * Checks the squad's rules for texts, ranks, slots and line-ups, mostly by calling them directly
 * with tables of inputs and results chosen at the limits. The last two tests need widgets instead:
 * they log in, put a template under the page holder and read its texts back through the driver.
 */
#include "engine/assets/Template.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollBar.h"
#include "game/squad/LoadoutRank.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/older/TopSkillsElement.h"
#include "game/squad/onboarding/IntroLineUp.h"
#include "game/squad/player/Loadout.h"
#include "game/squad/player/Player_Page.h"
#include "game/squad/roles/PlayerRolesElement.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using enum RoleSkillTypes;

class SquadRulesTest : public GameTest {};

// Builds a player from a bare record. Roles left out at the end of the braces count as 0.
Player WithRoles(int id, PlayerRoleSkillSum roles, bool onTeam = true) {
  PlayerDTO record;
  record.id = id;
  record.on_team = onTeam;
  record.roles = {{}, roles.rifler, roles.awper, roles.support, roles.igl, roles.streamer};
  return Player(std::move(record));
}

TEST_F(SquadRulesTest, WritesFigures) {
  // 0.09 would round to 0.1 but reads +0, so small gains are dropped before rounding, and so are
  // losses. 2.25 is exact in binary and tests a true half: it goes up to 2.3, where rounding to
  // even would give 2.2.
  const std::pair<float, const char*> gains[] = {
      {0.1f, "+0.1"}, {0.09f, "+0"}, {-2, "+0"}, {2.25f, "+2.3"}, {1234.56f, "+1,234.6"}};
  for (const auto& [gain, text] : gains) EXPECT_EQ(SquadTexts::GetSkillOrRoleUpString(gain, false), text);
  // The flag turns a gain that would read +0 into no text.
  EXPECT_EQ(SquadTexts::GetSkillOrRoleUpString(0.09f, true), "");
  EXPECT_EQ(SquadTexts::Money(9'999'999), "9,999,999");
  EXPECT_EQ(SquadTexts::Money(12'345'678), "12M");

  // Figures are cut, not rounded, and the colour changes at 50 and 75 by the same uncut value. So
  // 49.9 shows a white 49 and never a white 50.
  const std::pair<float, const char*> skills[] = {{49.9f, "<color=white>49</color>"},
                                                  {50, "<color=#6fff00>50</color>"},
                                                  {74.99f, "<color=#6fff00>74</color>"},
                                                  {75, "<color=green>75</color>"}};
  for (const auto& [value, text] : skills) EXPECT_EQ(Player_Page::GetColorByValue(value), text);
}

TEST_F(SquadRulesTest, RanksAndPlacesALoadout) {
  // The smaller the percentage, the higher the rarity. A limit belongs to the better known side:
  // 50 still gives 1, and 49.9 gives 2.
  const std::pair<float, int> ranks[] = {{50, 1}, {49.9f, 2}, {22, 2}, {8, 3}, {1, 4}, {0.5f, 5}};
  for (const auto& [percent, rarity] : ranks) EXPECT_EQ(RarityOfTopPercent(percent), rarity) << percent;

  // The slot depends on category and weapon together, the pose on the category alone. That is why
  // an AK47 listed under "sni" gets slot 0 but still pose 4.
  const std::tuple<const char*, const char*, int, int> slots[] = {{"sub", "P90", 11, 3},
                                                                  {"smg", "UMP", 9, 3},
                                                                  {"glo", "Goalkeeper", 1, 0},
                                                                  {"kni", "Karambit", 0, 0},
                                                                  {"rif", "M4A1-S", 14, 2},
                                                                  {"sni", "AK47", 0, 4},
                                                                  {"", "", 0, 0}};
  for (const auto& [category, weapon, slot, pose] : slots) {
    EXPECT_EQ(Loadout::GetWeaponCategoryName(category, weapon), slot) << weapon;
    EXPECT_EQ(Loadout::GetPoseAnim(category), pose) << weapon;
  }

  using Places = std::pair<size_t, size_t>;
  // The result is two places in the list, the highest value's first. Of equal values the earlier
  // wins, so three fives give 0 and 1. Values of 0 or less don't count, and a place not filled
  // stays 0, as in 10 and 0.
  const std::pair<std::vector<std::int64_t>, Places> hands[] = {
      {{3, 10}, {1, 0}}, {{10, 0}, {0, 0}}, {{5, 5, 5}, {0, 1}}, {{1, 9, 4, 7}, {1, 3}}, {{0, -1}, {0, 0}}};
  for (const auto& [values, places] : hands) EXPECT_EQ(Loadout::TwoHighestIDs(values), places);
}

TEST_F(SquadRulesTest, TheIntroStageFollowsTheStarsRole) {
  const auto lineUp = [](PlayerRoleSkillSum star) {
    // Player 5 has the highest figure of all but isn't on the team, so he may appear neither as
    // the star nor among the others. That leaves player 4's 80 ahead of player 3's 70.
    return IntroLineUp({WithRoles(1, {50, 0, 10, 20, 0}), WithRoles(2, {50, 0, 20, 10, 0}), WithRoles(3, {60, 0, 70}),
                        WithRoles(4, star), WithRoles(5, {99}, false)});
  };
  const auto order = [](const IntroLineUp& stage) {
    std::vector<int> ids;
    for (const Player& player : stage.others) ids.push_back(player.playerID());
    return ids;
  };

  // Each star ties at 80, so the role depends on how ties are broken: figures two and three give
  // Sniper here, three and four give Rifle, and one, four and five give Support.
  const IntroLineUp sniper = lineUp({60, 80, 80, 70, 50});
  EXPECT_EQ(sniper.star->playerID(), 4);
  EXPECT_EQ(sniper.starRole, Sniper);
  EXPECT_THAT(order(sniper), ElementsAre(3, 2, 1));
  EXPECT_THAT(sniper.roles, ElementsAre(Leader, Rifle, Rifle));

  const IntroLineUp leader = lineUp({60, 70, 80, 80, 50});
  EXPECT_EQ(leader.starRole, Rifle);
  // Players 1 and 2 change places against the line-up above, so the order of the others depends on
  // the star too.
  EXPECT_THAT(order(leader), ElementsAre(3, 1, 2));
  EXPECT_EQ(lineUp({80, 70, 70, 80, 80}).starRole, Support);
}

TEST_F(SquadRulesTest, TheRoleWidgetPicksOutOneRoleByItsUnroundedValue) {
  LogIn();
  const auto widget =
      Template::Load("Controls/PlayerRoles")->Instantiate<PlayerRolesElement>(PageManager::Instance()->pageHolder);
  const auto sizes = [&] {
    std::vector<float> found;
    for (const Ref<Label>& label : widget->GetObject().GetAllBelow<Label>()) found.push_back(label->FontSize());
    return found;
  };
  // Both of the first two read 70, but 70.9 is higher and gets the large type.
  widget->SetData({70.4f, 70.9f, 1, 2, 3});
  EXPECT_EQ(driver.Text("PlayerRoles"), "70 70 1 2 3");
  EXPECT_THAT(sizes(), ElementsAre(18, 24, 18, 18, 18));
  // The old label must shrink back to 18, and of three equal values the first is picked out.
  widget->SetData({1, 2, 80, 80, 80});
  EXPECT_THAT(sizes(), ElementsAre(18, 18, 24, 18, 18));
}

TEST_F(SquadRulesTest, TheOlderWidgetsRankRolesAndFollowTheirBar) {
  LogIn();
  const Ref<Object> holder = PageManager::Instance()->pageHolder;
  const auto ranking = Template::Load("Rows/squad/older/TopSkillsElement")->Instantiate<TopSkillsElement>(holder);
  const Player player = WithRoles(1, {10, 40.5f, 30, 40.5f, 20});
  ranking->SetData(&player);
  // A null player must leave the ranking as it stands, as the text read next shows.
  ranking->SetData(nullptr);
  EXPECT_EQ(driver.Text("TopSkillsElement"), "40.5 40.5 30 20 10");
  EXPECT_EQ(ranking->GetObject().Find("SkillIconsList 0")->Get<Image>()->GetSprite(), ranking->GetSkillIcon("Support"));

  const Ref<Object> rig = Template::Load("Rows/squad/older/ScrollCamera")->Instantiate(holder);
  rig->GetBelow<ScrollBar>()->SetValue(0.5f);
  EXPECT_NE(rig->GetBelow<Camera>()->LensShift().y, 0);
}

}  // namespace
}  // namespace vexa
