#include <nlohmann/json.hpp>

#include "engine/core/Scene.h"
#include "engine/core/Text.h"
#include "game/economy/cards/Card_Viewer.h"
#include "game/matchday/tactics/AutoSetPlayerClass.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::ElementsAre;

constexpr const char *kLoad = "tactics/get-tactics", *kSave = "tactics/save-tactics",
                     *kSwap = "tactics/set-card-active";

std::vector<int> PlacedIds(const std::vector<std::vector<float>>& strengths) {
  std::vector<AutoSetPlayerClass> candidates;
  for (int position = 0; position < std::ssize(strengths); ++position)
    for (int player = 0; player < std::ssize(strengths[position]); ++player)
      candidates.push_back({player, position, strengths[position][player]});
  std::vector<int> ids;
  for (const AutoSetPlayerClass& placed : AutoSetPlayerClass::PlaceGreedily(candidates)) ids.push_back(placed.playerID);
  return ids;
}

TEST(AutoSetPlacement, TakesTheStrongestFirstAndOfEqualOnesTheEarliest) {
  EXPECT_THAT(PlacedIds({{90, 80, 70, 60, 50},
                         {95, 60, 65, 40, 30},
                         {50, 85, 60, 55, 45},
                         {40, 30, 75, 70, 20},
                         {30, 20, 10, 65, 60}}),
              ElementsAre(4, 0, 1, 2, 3));
  EXPECT_THAT(PlacedIds({{1, 9, 9}, {1, 9, 2}, {1, 1, 1}}), ElementsAre(1, 2, 0));
}

class MapTacticsTest : public GameTest {
 protected:
  void SetUp() override { LogInWithoutMatches(); }

  server::MapTactics Mirage() { return OwnTeam().tactics[server::MapIndex("mirage")]; }
  static std::string Named(const char* name, int index) { return Format("{0} {1}", name, index); }
  void Tap(const char* name, int index) {
    driver.Tap(Named(name, index));
    driver.Wait(0.6);
  }
  std::string Nickname(int position) { return driver.Text(Named("terroristPlayerButtons", position) + "/buttonLabel"); }
  std::string CardStates() {
    std::string states;
    for (int index = 0; driver.Sees(Named("activateCardButtons", index)); ++index)
      states += driver.Text(Named("activateCardButtons", index))[0];
    return states;
  }
  /// Swaps the first card for the last, and gives the states that follow from it.
  std::string SwapCards() {
    std::string states = CardStates();
    std::swap(states.front(), states.back());
    Tap("activateCardButtons", 0);
    Tap("activateCardButtons", static_cast<int>(states.size()) - 1);
    driver.Wait(1);
    return states;
  }
  void Leave() {
    Open(PageState::BANMAPS);
    driver.Wait(0.2);
  }
  /// Answers the next load with the server's own reply, changed.
  void LoadChanged(const std::function<void(Json&)>& change) {
    Json data = Ask(kLoad);
    change(data);
    AnswerWith(kLoad, data);
  }
};

TEST_F(MapTacticsTest, ASwapIsSavedWhenTheAppGoesToTheBackgroundAndWhenItIsClosed) {
  const auto before = Mirage().attackers;
  auto swapped = before;
  std::swap(swapped[1], swapped[3]);
  Open(PageState::MAPTACTICS);
  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  driver.PauseFor(60);
  EXPECT_EQ(Mirage().attackers, swapped);

  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  Reopen();
  LogInWithoutMatches();
  EXPECT_EQ(Mirage().attackers, before);
}

TEST_F(MapTacticsTest, SwapsAndMapControlAreSavedOnLeavingAndOutlastARestart) {
  server::MapTactics expected = Mirage();
  Open(PageState::MAPTACTICS);
  const std::string second = Nickname(1), total = driver.Text("terroristTotalStrengthAmountTxt");
  for (const int position : {0, 0, 1, 3}) Tap("terroristPlayerButtons", position);
  std::swap(expected.attackers[1], expected.attackers[3]);
  EXPECT_EQ(Nickname(3), second);
  EXPECT_NE(driver.Text("terroristTotalStrengthAmountTxt"), total);
  const std::string cards = SwapCards();
  EXPECT_EQ(CardStates(), cards);

  // A tap on the other side ends this selection.
  Tap("terroristPlayerButtons", 0);
  driver.TurnWheel("terroristPanel", -30);
  driver.Wait(1);
  for (const int position : {2, 4}) Tap("counterPlayerButtons", position);
  std::swap(expected.defenders[2], expected.defenders[4]);
  expected.mapControl = expected.mapControl % 3 + 1;
  Tap("counterMapControlToggles", expected.mapControl - 1);
  EXPECT_FALSE(driver.Sees("content/selectionGlow"));
  EXPECT_THAT(server.Requests(kSave), testing::IsEmpty());

  Leave();
  EXPECT_THAT(Mirage(), testing::FieldsAre(true, expected.attackers, expected.defenders, expected.mapControl));
  Reopen();
  LogInWithoutMatches();
  Open(PageState::MAPTACTICS);
  EXPECT_EQ(Nickname(3), second);
  EXPECT_EQ(CardStates(), cards);
}

TEST_F(MapTacticsTest, ASaveThatStaysUnansweredIsOfferedAgainAfterThePageHasGone) {
  auto swapped = Mirage().attackers;
  std::swap(swapped[1], swapped[3]);
  Open(PageState::MAPTACTICS);
  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  server.Answer(kSave, Fault::Never(), 1);
  Leave();
  driver.Wait(11);
  driver.Tap("text:Reload");
  driver.Wait(1);
  EXPECT_EQ(Mirage().attackers, swapped);
}

TEST_F(MapTacticsTest, ASaveThatWasLostUndoesNoNewerOne) {
  const auto before = Mirage().attackers;
  Open(PageState::MAPTACTICS);
  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  server.Answer(kSave, Fault::Drop().After(3), 1);
  // A stay in the background saves, as does leaving.
  driver.PauseFor(1);
  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  Leave();
  driver.Wait(5);
  EXPECT_EQ(Mirage().attackers, before);
}

TEST_F(MapTacticsTest, APageThatIsOpenedAnewWaitsForItsSaveAndDoesNotUndoIt) {
  auto swapped = Mirage().attackers;
  std::swap(swapped[1], swapped[3]);
  Open(PageState::MAPTACTICS);
  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  server.Answer(kSave, Fault::Drop().After(2), 1);
  Leave();
  Open(PageState::MAPTACTICS);
  Leave();
  driver.Wait(3);
  EXPECT_EQ(Mirage().attackers, swapped);
}

TEST_F(MapTacticsTest, NoPageWaitsForASaveThatThePlayerHasGivenUp) {
  Open(PageState::MAPTACTICS);
  for (const int position : {1, 3}) Tap("terroristPlayerButtons", position);
  server.Answer(kSave, Fault::Status(500), 2);
  Leave();
  for (const char* button : {"text:Reload", "overallErrorHolder/homeButton"}) {
    driver.WaitFor(button);
    driver.Wait(0.6);
    driver.Tap(button);
  }
  WaitForPage(PageState::HOME);
  TakeErrors();
  const std::size_t loads = server.Requests(kLoad).size();
  Open(PageState::MAPTACTICS);
  driver.Wait(1);
  EXPECT_EQ(server.Requests(kLoad).size(), loads + 1);
}

TEST_F(MapTacticsTest, AutoSetKeepsItsTabAndIsNotOverwrittenByLeavingBeforeItsReload) {
  Open(PageState::MAPTACTICS);
  Tap("tabs", 2);
  EXPECT_EQ(server.Requests(kSave).at(0).Field("map"), "mirage");
  const int before = std::stoi(driver.Text("terroristTotalStrengthAmountTxt"));
  driver.Tap("terroristAutoSetBtn");
  driver.Wait(3);
  EXPECT_TRUE(driver.Sees("mapTacticsSubMenus 2"));
  EXPECT_GT(std::stoi(driver.Text("terroristTotalStrengthAmountTxt")), before);

  Tap("tabs", 1);
  const auto old = Mirage().attackers;
  server.Answer(kLoad, Fault::Never());
  driver.Tap("terroristAutoSetBtn");
  driver.Wait(3);
  Leave();
  EXPECT_EQ(server.Requests(kSave).back().Field("autoset"), "1");
  EXPECT_NE(Mirage().attackers, old);
}

TEST_F(MapTacticsTest, TheMapThatWasLeftIsOpenOnTheWayBackAlone) {
  for (int visit = 0; visit < 2; ++visit) {
    Open(PageState::MAPTACTICS);
    EXPECT_TRUE(driver.Sees("mapTacticsSubMenus 1"));
    Tap("tabs", 3);
    Leave();
    driver.Key("escape");
    WaitForPage(PageState::MAPTACTICS);
    EXPECT_TRUE(driver.Sees("mapTacticsSubMenus 3"));
    Open(PageState::HOME);
  }
}

TEST_F(MapTacticsTest, AnAutoSetThatFailedCanBeSentAgain) {
  const auto before = Mirage().defenders;
  Open(PageState::MAPTACTICS);
  const std::string total = driver.Text("terroristTotalStrengthAmountTxt");
  server.Answer(kSave, Fault::Status(500), 1);
  driver.Tap("terroristAutoSetBtn");
  driver.Wait(3);
  driver.Tap("text:Reload");
  driver.Wait(2);
  EXPECT_GT(std::stoi(driver.Text("terroristTotalStrengthAmountTxt")), std::stoi(total));
  EXPECT_EQ(Mirage().defenders, before);
  Tap("tabs", 2);
  TakeErrors();
}

TEST_F(MapTacticsTest, AnEditorThatWasNotFilledIsNeverSaved) {
  for (const Fault& fault : {Fault::Never(), Fault::Reply(200, R"({"data": {"players": []}})")}) {
    server.Answer(kLoad, fault, 1);
    PageManager::Instance()->ShowPage(PageState::MAPTACTICS);
    driver.Wait(1);
    Leave();
  }
  LoadChanged([](Json& data) { data["maps"][1]["players_ct"].erase(4); });
  Open(PageState::MAPTACTICS);
  Leave();
  LoadChanged([](Json& data) {
    for (Json& map : data["maps"]) map.erase("unlocked");
  });
  PageManager::Instance()->ShowPage(PageState::MAPTACTICS);
  WaitForPage(PageState::HOME);
  driver.Wait(0.5);
  EXPECT_THAT(server.Requests(kSave), testing::IsEmpty());
}

TEST_F(MapTacticsTest, ShowsWhatHasDataAndKeepsTheServersIds) {
  LoadChanged([](Json& data) {
    data["maps"][0]["unlocked"] = data["maps"][1]["unlocked"] = false;
    data["maps"].erase(6);
    data["players"].erase(0);
    Json& nuke = data["maps"][2];
    nuke["map_control"] = 9;
    nuke["cards"] = "none";
    nuke["skills"]["t"] = {{"1", {"rifle"}}, {"2", {"juggling", "morale"}}};
  });
  const auto attackers = OwnTeam().tactics[2].attackers;
  Open(PageState::MAPTACTICS);
  EXPECT_TRUE(driver.Sees("mapTacticsSubMenus 2"));
  EXPECT_THAT(driver.Texts("tabBar"), ElementsAre("Mirage", "Nuke", "Train", "Inferno", "Cache", "Dust 2", "Overpass"));
  EXPECT_EQ(driver.FindAll("terroristPanel/graficsParent").size(), 2);
  driver.Tap("terroristAutoSetBtn");
  driver.Wait(2);
  EXPECT_THAT(server.Requests(kSave), testing::IsEmpty());
  Leave();
  EXPECT_EQ(server.Requests(kSave).size(), 1);
  for (int position = 0; position < 5; ++position)
    EXPECT_EQ(server.Requests(kSave).at(0).Field(Format("players_t[{0}]", position)),
              std::to_string(attackers[position]));
}

TEST_F(MapTacticsTest, ACardSwapThatIsNotBookedGoesBackUntilARetrySucceeds) {
  Open(PageState::MAPTACTICS);
  const std::string before = CardStates();
  std::string swapped;
  for (const Fault& fault :
       {Fault::Reply(200, R"({"error": "invalid_cards"})"), Fault::Garbage(), Fault::Status(500)}) {
    server.Answer(kSwap, fault, 1);
    swapped = SwapCards();
    EXPECT_EQ(CardStates(), before);
  }
  ASSERT_NE(swapped, before);
  driver.Tap("text:Reload");
  driver.Wait(1);
  EXPECT_EQ(CardStates(), swapped);
  TakeErrors();
}

TEST_F(MapTacticsTest, ACardThatWasSwappedOutSaysSoInItsViewer) {
  Open(PageState::MAPTACTICS);
  for (const bool isPlayed : {true, false}) {
    Tap("terroristTacticCards", 0);
    driver.Wait(1);
    EXPECT_EQ(driver.Text("mapObjectiveTxt").find("isn't played") == std::string::npos, isPlayed);
    driver.Key("escape");
    driver.Wait(1);
    if (isPlayed) SwapCards();
  }
}

TEST_F(MapTacticsTest, WhoLeavesDuringACardSwapFindsItDone) {
  Open(PageState::MAPTACTICS);
  server.Answer(kSwap, Fault::Late(4), 1);
  const std::string swapped = SwapCards();
  PageManager::Instance()->ShowPage(PageState::HOME);
  Open(PageState::MAPTACTICS);
  EXPECT_EQ(CardStates(), swapped);
}

TEST_F(MapTacticsTest, AnUpgradeInTheViewerShowsOnTheCard) {
  server.Change([](server::World& world) {
    for (server::Card& card : world.teams.front().cards) card.amount = 500;
  });
  Open(PageState::MAPTACTICS);
  // Not the first map: each asks for its own cards.
  Tap("tabs", 3);
  for (const int failures : {0, 7}) {
    const std::string before = driver.Text("terroristTacticCards 0");
    if (failures > 0) server.Answer("tactics/get-cards", Fault::Status(500), failures);
    Tap("terroristTacticCards", 0);
    Scene::FindFirst<Card_Viewer>()->TryUpgradingCard();
    driver.Wait(1);
    driver.Key("escape");
    driver.Wait(1.5);
    if (failures > 0) driver.Tap("text:Reload");
    driver.Wait(1);
    EXPECT_NE(driver.Text("terroristTacticCards 0"), before) << failures;
  }
  TakeErrors();
  Tap("tabs", 2);
}

}  // namespace
}  // namespace vexa
