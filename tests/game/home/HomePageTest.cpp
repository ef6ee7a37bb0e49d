#include <algorithm>

#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::Contains;

class HomePageTest : public GameTest {
 protected:
  HomePageTest() { LogIn(); }

  void PickLanguage(const std::string& name) {
    driver.Tap("languageBtn");
    driver.Wait(1);
    driver.Tap("text:" + name);
    driver.Wait(1);
  }
};

TEST_F(HomePageTest, ShowsTheTeamAndThoseWhoPlay) {
  server::World world = server.Snapshot();
  const server::Team& team = *world.FindTeam(DataManager::Instance().GetUser().id);
  EXPECT_EQ(driver.Text("teamName"), team.name);
  EXPECT_EQ(driver.Text("tierPoints"), Format("{0}/100", team.ladder.PointsInTier()));
  const std::vector<std::string> squad = driver.Texts("squad");
  for (const server::Player& player : team.players)
    EXPECT_EQ(std::ranges::count(squad, player.nickname), player.onTeam) << player.nickname;
  for (int row = 0; row < 5; ++row) EXPECT_NE(driver.Text(Format("lineUp {0}/role", row)), "");
}

TEST_F(HomePageTest, TilesLeadToTheirPages) {
  const std::pair<const char*, PageState> tiles[] = {{"playersTile", PageState::PLAYERSOVERVIEW},
                                                     {"tournamentsTile", PageState::TOURNAMENTS_OVERVIEW},
                                                     {"tacticsTile", PageState::MAPTACTICS},
                                                     {"skinsTile", PageState::PLAYER_INVENTORY},
                                                     {"playLadderBtn", PageState::TOURNAMENTS_LADDER}};
  for (const auto& [tile, page] : tiles) {
    driver.Tap(tile);
    WaitForPage(page);
    driver.Key("escape");
    WaitForPage(PageState::HOME);
  }
}

TEST_F(HomePageTest, EveryLabelFollowsAChangeOfLanguageWithoutARestart) {
  const std::vector<std::string> english = driver.Texts("Home_Page");
  PickLanguage("Русский");
  EXPECT_EQ(server.Requests("settings/set-language").at(0).Field("language"), DataManager::Instance().LANGUAGE());

  // Names and figures are all that may stay.
  std::vector<std::string> names;
  for (const char* path : {"teamName", "managerName", "nickname", "fullName"})
    for (const Ref<Object>& label : driver.FindAll(path)) names.push_back(label->Get<Label>()->Text());
  for (const server::Team& team : server.Snapshot().teams) names.push_back(team.name);
  const auto isLatin = [](char letter) { return (letter | 32) >= 'a' && (letter | 32) <= 'z'; };
  driver.Tap("buttonMainMenu");
  driver.Wait(1);
  for (const std::string& text : driver.Texts())
    if (std::ranges::any_of(text, isLatin)) EXPECT_THAT(names, Contains(text));
  driver.Tap("closeBtn");
  driver.WaitUntilGone("modalHolder/closeBtn");

  PickLanguage("English");
  EXPECT_EQ(driver.Texts("Home_Page"), english);
  EXPECT_FALSE(PageManager::Instance()->HistoryExists());
}

TEST_F(HomePageTest, PickingTheSameLanguageOnlyClosesThePicker) {
  server.ForgetRequests();
  PickLanguage("English");
  EXPECT_FALSE(driver.Sees("scroller"));
  EXPECT_EQ(server.Requests().size(), 1);
}

TEST_F(HomePageTest, TheAccountsLanguageCanBePickedWhenTheDeviceShowsAnother) {
  server.Answer("settings/set-language", server::Fault::Drop());
  PickLanguage("Deutsch");
  Restart();
  LogIn();
  EXPECT_EQ(driver.Text("pageNameTxt"), "Start");
  PickLanguage("English");
  EXPECT_EQ(driver.Text("pageNameTxt"), "Home");
}

}  // namespace
}  // namespace vexa
