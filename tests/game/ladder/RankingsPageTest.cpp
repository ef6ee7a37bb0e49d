#include <nlohmann/json.hpp>

#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/ladder/rankings/RankingPlacementElement.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

namespace {

using testing::ElementsAre;

class RankingsPageTest : public GameTest {
 protected:
  RankingsPageTest() { LogIn(); }

  static Json Run(std::vector<int> ranks) {
    Json run = Json::array();
    for (const int rank : ranks)
      run.push_back({{"global_rank", rank}, {"country_rank", rank + 100}, {"team", {{"id", 1000 + rank}}}});
    return run;
  }
  void OpenWith(const Json& data) {
    server.Answer("ladder/get-rank", server::Fault::Reply(200, Json{{"data", data}}.dump()), 1);
    Open(PageState::LADDER_RANKINGS);
  }
  /// The places from the top down, with "|" for the splitter.
  std::string Places(const std::string& list) {
    std::vector<std::string> places;
    for (const Ref<Object>& row : driver.Get(list + "/content")->Children())
      if (row->IsActive())
        places.push_back(row->Name() == "splitter" ? "|" : row->FindBelow("placementTxt")->Get<Label>()->Text());
    return Join(places, " ");
  }
};

TEST_F(RankingsPageTest, TheSplitterStandsAfterTheTopRunAndSpareEntriesAreLeftOut) {
  OpenWith({{"global_top", Run({1, 2})}, {"global_bottom", Run({30, 31})}, {"country_top", Run({1, 2, 3})}});
  EXPECT_EQ(Places("rankingList_World"), "1 2 | 30 31");
  EXPECT_EQ(Places("rankingList_National"), "101 102 103");

  OpenWith({{"global_top", Run({1, 2, 3, 4, 5, 6, 7, 8, 9})}, {"global_bottom", Run({11, 12, 13})}});
  EXPECT_EQ(Places("rankingList_World"), "1 2 3 4 5 6 7 8 9 | 11");
  EXPECT_EQ(Places("rankingList_National"), "");
}

TEST_F(RankingsPageTest, TheOwnPlaceIsInSightWithoutScrolling) {
  for (const int points : {0, 800, 9'000}) {
    server.Change([points](server::World& world) { world.teams.front().ladder.points = points; });
    Open(PageState::LADDER_RANKINGS);
    driver.Wait(1);
    EXPECT_TRUE(driver.Sees("rankingList_World/backgroundYou"));
    const Ref<ScrollView> list = driver.Get("rankingList_World/scroller")->Get<ScrollView>();
    EXPECT_LE(list->Content()->Height(), list->Viewport()->Height()) << points;
  }
}

TEST_F(RankingsPageTest, PlacesHaveTheirColours) {
  OpenWith({{"global_top", Run({1, 3, 4, 10, 11, 30, 31})}});
  std::size_t row = 0;
  for (const char* rarity : {"Legendary", "Exceptional", "Rare", "Rare", "Uncommon", "Uncommon", "Common"})
    EXPECT_EQ(driver.FindAll("placementGlow").at(row++)->Get<Image>()->GetColor(),
              ColorUtility::Instance().GetColor(Format("Rarity{0}", rarity), 0.3f));
}

TEST_F(RankingsPageTest, ARowOpensItsTeamsRoomUnlessItHasNoTeam) {
  Json top = Run({1, 2});
  top[0].erase("team");
  OpenWith({{"global_top", top}});
  EXPECT_FALSE(driver.Sees("rankingPlacementElements 0/teamFlag") ||
               driver.Sees("rankingPlacementElements 0/teamLogo"));
  driver.Tap(driver.PointOf("rankingPlacementElements 0"));
  EXPECT_EQ(PageManager::Instance()->DestinationPageState(), PageState::LADDER_RANKINGS);
  server.Answer("team/get-game-room", server::Fault::Never());
  driver.Tap("rankingPlacementElements 1");
  driver.WaitFrames(3);
  EXPECT_EQ(CurrentPage(), PageState::GAMEROOM);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("teamID"), 1002);
}

TEST_F(RankingsPageTest, AReloadAfterAFailureListsEachTeamOnce) {
  for (const auto& fault : {server::Fault::Status(500), server::Fault::Garbage(), server::Fault::Reply(200, "{}")}) {
    server.Answer("ladder/get-rank", fault, 1);
    PageManager::Instance()->ShowPage(PageState::LADDER_RANKINGS);
    driver.Wait(1.5);
    driver.Tap("text:Reload");
    driver.Wait(1.5);
    EXPECT_EQ(Places("rankingList_National"), "1 2 3 4");
    EXPECT_EQ(driver.FindAll("backgroundYou").size(), 2);
    TakeErrors();
  }
}

TEST_F(RankingsPageTest, TheDemosHeadersFollowTheirLists) {
  const auto show = [&](const char* demo) {
    PageManager::Instance()->ClearPageHolder();
    const Ref<Object> copy =
        Template::Load(Format("Samples/older/{0}", demo))->Instantiate(PageManager::Instance()->pageHolder);
    for (const auto& row : copy->GetAllBelow<RankingPlacementElement>(Inactive::Include)) row->SetData({}, 1);
    driver.Wait(1);
  };
  const auto fling = [&](float by) {
    driver.Swipe(Vec2(640, 340), {0, by}, 0.1);
    driver.Wait(2);
  };
  show("RankingsMenuDemo");
  EXPECT_NEAR(driver.Get("mainScrollRect")->Get<ScrollView>()->VerticalPosition(), 0.5, 0.01);

  show("RankingsMenuDemo2");
  fling(200);
  EXPECT_EQ(driver.Get("overObjectReference")->LocalPosition().y, 278);

  show("RankingsMenuDemo3");
  EXPECT_TRUE(driver.Sees("scrollHeader") && !driver.Sees("staticHeader"));
  fling(200);
  EXPECT_TRUE(!driver.Sees("scrollHeader") && driver.Sees("staticHeader"));
}

}  // namespace

}  // namespace vexa
