#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/Settings.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/room/GameRoomVisualsManager.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using server::Staff;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* kRoom = "team/get-game-room";
constexpr const char* kTrain = "training/run-team-training";
constexpr auto kSeenLevel = PlayerPrefsManager::CheckType::GameroomLevel;

class GameRoomPageTest : public GameTest {
 protected:
  GameRoomPageTest() { LogInWithoutMatches(); }

  void SetShortOf(int level, int missingXp) { SetLevel(level, -missingXp); }
  void OpenAt(int level, int missing = 0) {
    missing ? SetShortOf(level + 1, missing) : SetLevel(level);
    PlayerPrefsManager::SetLastCheckedLevel(kSeenLevel, level);
    Open(PageState::GAMEROOM);
    driver.Wait(0.5);
  }

  Json RoomReply() { return Ask(kRoom, {{"team_id", std::to_string(OwnTeam().id)}}); }

  void WaitForResults() {
    driver.WaitFor("closeButton");
    driver.Wait(0.5);
  }
  void Train() {
    driver.Tap("runTeamTrainingBtn");
    WaitForResults();
  }
  /// Returns the levels that were shown on the way back to rest.
  std::vector<int> CloseResults() {
    driver.Tap("closeButton");
    std::vector<int> levels;
    bool wasShown = false;
    driver.WaitUntil([&] {
      const bool isShown = !driver.Sees("trainingButtonCanvasGroup") && driver.Sees("haveLeveledUpMessageParent/burst");
      if (isShown && !wasShown) levels.push_back(Digit("doubleDigit1Object") * 10 + Digit("doubleDigit2Object"));
      if (isShown) EXPECT_EQ(NamesAlpha(), 0);
      wasShown = isShown;
      return driver.Sees("trainingButtonCanvasGroup");
    });
    driver.Wait(0.6);
    return levels;
  }
  int Digit(const char* name) const { return driver.Get(name)->Get<Image>()->SharedMaterial()->GetInt("_Number"); }
  float NamesAlpha() const {
    const char* groups[] = {"basementPlayerModelBtnParent", "cafePlayerModelBtnParent", "hqPlayerModelBtnParent"};
    return driver.Get(groups[Room()])->Get<CanvasGroup>()->Alpha();
  }
  int Room() const { return driver.Get("gameRoomVisualsManager")->Get<GameRoomVisualsManager>()->OpenRoomIndex(); }

  /// A tap throws where it wouldn't arrive.
  void ExpectAtRest() {
    EXPECT_FALSE(driver.Sees("workingOnTrainingCanvasGroup") || driver.Sees("barTransform"));
    EXPECT_FALSE(driver.Sees("trainAndStreamReward"));
    EXPECT_TRUE(driver.Get("runTeamTrainingBtn")->Get<MainButton>()->IsInteractable());
    EXPECT_EQ(NamesAlpha(), 1);
    driver.Tap("switchUIElementBtn");
    driver.Tap("helpBtn");
    driver.Wait(0.6);
    driver.Key("escape");
    driver.Wait(0.6);
  }
};

TEST_F(GameRoomPageTest, TheBarSumsUpWhatTheServerBooked) {
  SetLevel(5);
  PlayerPrefsManager::SetLastCheckedLevel(kSeenLevel, 5);
  for (const char* step : {"buttonMainMenu", "teamSubmenuBtn", "organizationBtn"}) {
    driver.Tap(step);
    driver.Wait(0.8);
  }
  WaitForPage(PageState::GAMEROOM);
  EXPECT_THAT(server.Requests("player/set-streaming"), IsEmpty());
  // The training waits for the switch, or he would have no views.
  server.Answer("player/set-streaming", server::Fault::Late(2), 1);
  driver.Tap("mainPlayerHolders 1/switchUIElementBtn");
  driver.Wait(0.1);
  ASSERT_EQ(server.Requests("player/set-streaming").size(), 1);
  EXPECT_EQ(server.Requests("player/set-streaming")[0].Field("streaming"), "1");

  const server::Team before = server.Snapshot().teams[0];
  driver.Tap("runTeamTrainingBtn");
  driver.Tap(driver.PointOf("runTeamTrainingBtn"));
  const Vec2 players[] = {driver.PointOf("basementPlayerModelBtnParent/3"),
                          driver.PointOf("mainPlayerHolders 0/playerProfileButton")};
  while (!driver.Sees("closeButton")) {
    for (const Vec2& player : players) driver.Tap(player);
    driver.Wait(0.4);
  }
  EXPECT_EQ(CurrentPage(), PageState::GAMEROOM);
  WaitForResults();
  const server::Team after = server.Snapshot().teams[0];
  double gains = 0;
  std::int64_t views = 0, subs = 0, cards = 0;
  for (std::size_t place = 0; place < after.players.size(); ++place) {
    for (const double gain : after.players[place].lastGains) gains += gain;
    views += after.players[place].views - before.players[place].views;
    subs += after.players[place].subscriptions - before.players[place].subscriptions;
  }
  for (const server::Card& card : after.cards) cards += card.amount;
  for (const server::Card& card : before.cards) cards -= card.amount;
  EXPECT_EQ(server.Requests(kTrain).size(), 1);
  EXPECT_EQ(driver.Text("barTransform/cash"), Format("x{0}", after.cash - before.cash));
  EXPECT_EQ(driver.Text("barTransform/skillUps"), "+" + FormatFixed(std::round(gains * 100) / 100, 1));
  EXPECT_EQ(driver.Text("totalViewsAndSubsGroup"), Format("+{0} +{1}", views, subs));
  EXPECT_EQ(driver.FindAll("barTransform/flash").size(), cards + 1);
  EXPECT_THAT(driver.Text("mainPlayerHolders 1/streamStatsUpParent"), testing::StartsWith("Views +"));

  driver.Swipe(Vec2(640, 200), {0, 300});
  driver.Wait(1);
  EXPECT_GT(driver.PointOf("academyPlayerHolders 0/trainAndStreamReward").y,
            driver.PointOf("barTransform").y + 60 + 20);
  EXPECT_EQ(NamesAlpha(), 0) << "they would stand behind the list";

  EXPECT_THAT(CloseResults(), IsEmpty());
  driver.Swipe(Vec2(640, 200), {0, -300});
  driver.Wait(1);
  EXPECT_EQ(driver.Text("topBar/cash/amount"), FormatGrouped(after.cash));
  EXPECT_EQ(driver.Text("trainingTokens/amount"), std::to_string(after.trainingTokens.Count(server.Now())));
  const std::vector<std::string> roles = driver.Texts("mainPlayerHolders 0/playerRolesElement");
  driver.Tap("mainPlayerHolders 0/playerProfileButton");
  WaitForPage(PageState::PLAYER);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("player_id"), after.LineUp()[0]->id);
  EXPECT_THAT(driver.Texts("Player_Page"), testing::IsSupersetOf(roles));
}

TEST_F(GameRoomPageTest, AThumbThatSlipsOffTheLastSwitchTrainsNobody) {
  OpenAt(5);
  driver.Tap(driver.PointOf("mainPlayerHolders 4/switchUIElementBtn") - Vec2(0, 45));
  driver.Wait(1);
  EXPECT_THAT(server.Requests(kTrain), IsEmpty());
}

TEST_F(GameRoomPageTest, TwoLevelsInOneVisitShowOnceEachAndLeadToTheCafe) {
  OpenAt(14, 10);
  Train();
  EXPECT_THAT(CloseResults(), ElementsAre(15));
  EXPECT_EQ(Room(), 0);

  SetShortOf(16, 10);
  Train();
  EXPECT_EQ(Room(), 0);
  EXPECT_TRUE(driver.Sees("basementPlayerModelBtnParent"));
  EXPECT_THAT(CloseResults(), ElementsAre(16));
  EXPECT_EQ(Room(), 1);

  SetShortOf(17, 10);
  const Vec2 player = driver.PointOf("cafePlayerModelBtnParent/3");
  Train();
  driver.Tap("closeButton");
  driver.WaitFor("haveLeveledUpMessageParent/burst", 3);  // and not for the message of the move before
  for (int tap = 0; tap < 20; ++tap) {
    driver.Tap(player);
    driver.Wait(0.4);
  }
  ASSERT_EQ(CurrentPage(), PageState::GAMEROOM) << "his page would cost the rest of the reveal";
  driver.WaitFor("trainingButtonCanvasGroup");
  driver.Wait(0.6);

  Train();
  EXPECT_THAT(CloseResults(), IsEmpty());
  ExpectAtRest();
  driver.Tap("cafePlayerModelBtnParent/3");
  WaitForPage(PageState::PLAYER);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("player_id"), server.Snapshot().teams[0].LineUp()[3]->id);
}

TEST_F(GameRoomPageTest, AnotherClubsRoomChangesNothingOfOnesOwn) {
  PlayerPrefsManager::SetLastCheckedLevel(kSeenLevel, 3);
  int id = 0;
  server.Change([&](server::World& world) {
    server::Team& other = world.teams[5];
    id = other.id;
    other.staff.xp = Staff::LevelXp(40);
    other.trainingTokens.Add(-other.trainingTokens.Count(kStartUtc), kStartUtc);
  });
  const std::int64_t tokens = DataManager::Instance().TRAININGTOKENS();
  Open(PageState::GAMEROOM, PageOptions().Add("teamID", id));
  driver.Wait(1);
  EXPECT_EQ(Room(), 2);
  EXPECT_EQ(driver.Text("teamIDLabel"), Format("Team ID: {0}", id));
  EXPECT_THAT(driver.Texts("trainingButtonCanvasGroup"), IsEmpty());
  EXPECT_FALSE(driver.Sees("switchParent") || driver.Sees("TrainProgress") ||
               driver.Sees("haveLeveledUpMessageParent"));
  EXPECT_EQ(DataManager::Instance().TRAININGTOKENS(), tokens);
  EXPECT_EQ(PlayerPrefsManager::GetLastCheckedLevel(kSeenLevel), 3);
}

TEST_F(GameRoomPageTest, WithoutATokenItCountsDownToTheNext) {
  SetLevel(5);
  Json reply = RoomReply();
  for (const auto& [wholeWait, fill] : {std::pair(14'400, 0.75f), {0, 0}}) {
    reply["training"] = {{"tokens", 0}, {"next_token_in", 3600}, {"next_token_in_max", wholeWait}};
    AnswerWith(kRoom, reply);
    OpenAt(5);
    EXPECT_EQ(driver.Get("TrainProgress")->Get<Image>()->FillAmount(), fill);
    EXPECT_THAT(driver.Text("trainAgainTxt"), testing::StartsWith("59m"));
    driver.Tap(driver.PointOf("runTeamTrainingBtn"));
    driver.Wait(1);
    EXPECT_THAT(server.Requests(kTrain), IsEmpty());
  }

  reply["training"]["next_token_in"] = 60;
  AnswerWith(kRoom, reply);
  OpenAt(5);
  driver.PauseFor(60);
  driver.Wait(0.1);
  EXPECT_EQ(DataManager::Instance().TRAININGTOKENS(), 1);
  Train();
}

TEST_F(GameRoomPageTest, EveryFailedRunEndsAtRest) {
  OpenAt(5);
  const std::pair<const char*, Fault> faults[] = {{"a refusal", Fault::Reply(200, R"({"error": "not_enough_tokens"})")},
                                                  {"nonsense", Fault::Reply(200, R"({"data": {"results": 7}})")},
                                                  {"silence", Fault::Never()}};
  for (const auto& [name, fault] : faults) {
    SCOPED_TRACE(name);
    server.Answer(kTrain, fault, 1);
    driver.Tap("runTeamTrainingBtn");
    driver.Wait(1);
    driver.WaitFor("trainingButtonCanvasGroup");
    driver.Wait(0.6);
    // The silent one's time-out is still open.
    PageManager::Instance()->errorMessageManager->CloseError();
    ExpectAtRest();
  }
  TakeErrors();

  // The silent one is answered after all, and has cost a token.
  server.Mend();
  WaitForResults();
  CloseResults();
  server.Answer(kTrain, Fault::Status(500), 1);
  driver.Tap("runTeamTrainingBtn");
  driver.Wait(4);
  driver.Tap("text:Reload");
  WaitForResults();
  CloseResults();
  ExpectAtRest();
  EXPECT_EQ(TakeErrors().size(), 1);
}

TEST_F(GameRoomPageTest, WhileItsTrainingIsUnderWayARoomThatIsOpenedAnewOffersNoOther) {
  OpenAt(5);
  const int tokens = DataManager::Instance().TRAININGTOKENS();
  server.Answer(kTrain, Fault::Late(4), 1);
  driver.Tap("runTeamTrainingBtn");
  driver.Wait(1);
  Open(PageState::GAMEROOM);
  EXPECT_EQ(DataManager::Instance().TRAININGTOKENS(), tokens - 1);
}

TEST_F(GameRoomPageTest, NobodyTrainsInARoomThatHasntCome) {
  server.Answer(kRoom, Fault::Late(3), 1);
  PageManager::Instance()->ShowPage(PageState::GAMEROOM);
  driver.Wait(1);
  // As the late answer to an earlier page's request does.
  PageManager::HideLoadingOverlay();
  driver.Wait(0.5);
  driver.Tap("runTeamTrainingBtn");
  driver.Wait(2);
  EXPECT_THAT(server.Requests(kTrain), IsEmpty());
  Train();
}

TEST_F(GameRoomPageTest, ASmallOddSquadTrainsWithoutRewards) {
  ChangeOwnTeam([](server::Team& team) {
    team.players.resize(3);
    team.players[0].nickname = "<size=90>x";
  });
  SetLevel(5);
  Json room = RoomReply(), training = Ask(kTrain);
  room["players"][1].erase("appearance");
  for (Json& result : training["results"]) {
    result.erase("reward");
    result.erase("skills");
    result["player"].erase("appearance");
  }
  AnswerWith(kRoom, room);
  AnswerWith(kTrain, training);
  OpenAt(5);
  EXPECT_EQ(driver.FindAll("playerProfileButton").size(), 3);
  EXPECT_EQ(driver.FindAll("text:<size=90>x").size(), 2);
  EXPECT_FALSE(driver.Sees("basementPlayerModelBtnParent/3"));

  Train();
  EXPECT_EQ(driver.Text("mainPlayerHolders 0/trainAndStreamReward"), "No gain this time");
  EXPECT_FALSE(driver.Sees("tokenRewardHolder") || driver.Sees("tacticCardRewardHolder"));
  EXPECT_EQ(driver.Text("barTransform/cash"), "0");
  CloseResults();
  ExpectAtRest();
}

TEST_F(GameRoomPageTest, LeavingInTheMiddleLeavesNothingBehind) {
  for (const bool duringReveal : {false, true}) {
    OpenAt(5, 10);
    driver.Tap("runTeamTrainingBtn");
    if (duringReveal) {
      WaitForResults();
      driver.Tap("closeButton");
    }
    driver.Wait(duringReveal ? 3 : 6.5);
    driver.Key("escape");
    WaitForPage(PageState::HOME);
    driver.Wait(10);
    EXPECT_FALSE(driver.Sees("sparks") || driver.Sees("burst"));
    driver.Tap("buttonMainMenu");
    driver.Wait(0.6);
    driver.Key("escape");
    driver.Wait(0.6);
  }
}

TEST_F(GameRoomPageTest, ThePageThatIsAskedForAsTheRoomArrivesKeepsItsBackground) {
  const Ref<Image> background = PageManager::Instance()->pageBackground;
  const Ref<Sprite> ofHome = background->GetSprite();
  Open(PageState::GAMEROOM);
  const Ref<GameRoom_Page> room = driver.Get("GameRoom_Page")->Get<GameRoom_Page>();
  room->onDataReceived.Add([](const Json&) { PageManager::Instance()->ShowPage(PageState::HOME); });
  room->ReInit();
  WaitForPage(PageState::HOME);
  EXPECT_EQ(background->GetSprite(), ofHome);
}

TEST_F(GameRoomPageTest, TheOlderDialogTrainsInTwoStepsAndReloadsTheRoom) {
  OpenAt(5);
  server.ForgetRequests();
  const auto open = [&] {
    ModalManager::Instance()->SetModal(ModalType::TRAINING_GETREWARDS);
    ModalManager::Instance()->Show();
  };
  open();
  driver.Wait(1.5);
  driver.Tap("progressBtn");
  driver.Wait(4.5);
  EXPECT_EQ(driver.FindAll("rewardStateParent").size(), 5);
  driver.Tap("progressBtn");
  driver.Wait(6);
  EXPECT_EQ(driver.FindAll("rewardStateParent").size(), server.Snapshot().teams[0].players.size());
  driver.Tap("progressBtn");
  driver.WaitUntilGone("progressBtn");
  WaitForPage(PageState::GAMEROOM);
  EXPECT_EQ(server.Requests(kTrain).size(), 1);
  EXPECT_EQ(server.Requests(kRoom).size(), 1);

  // A refusal comes while it still fades in.
  AnswerOnce(kTrain, R"({"error": "not_enough_tokens"})");
  open();
  driver.Wait(3);
  EXPECT_FALSE(driver.Sees("progressBtn"));
  ExpectAtRest();
}

TEST_F(GameRoomPageTest, TheStreamingRoomListsWhoHasANameAndASquad) {
  AnswerOnce("player/get-players", R"({"data": {"players": [
      {"nickname": "A", "on_team": true}, {"nickname": "B", "on_team": false}, {"nickname": "C", "on_team": true},
      {"nickname": "D"}, {"on_team": true}]}})");
  Open(PageState::STREAMING_ROOM);
  EXPECT_THAT(driver.Texts("StreamingRoom_Page"), ElementsAre("Main team", "A", "C", "Bench", "B"));
  EXPECT_EQ(driver.Get("characterParent")->ChildCount(), 1);

  AnswerOnce("player/get-players", R"({"data": {"players": null}})");
  Open(PageState::STREAMING_ROOM);
  EXPECT_EQ(driver.Get("characterParent")->ChildCount(), 0);
}

class GameRoomHintTest : public GameTest {};

TEST_F(GameRoomHintTest, PointsAtTheButtonUntilTheFirstTraining) {
  Settings::Set("hints", "on");
  Start();
  WaitForPage(PageState::HOME);
  ModalManager::Instance()->HideInstantly();
  Open(PageState::GAMEROOM);
  driver.Wait(2);
  EXPECT_THAT(driver.Text("HighlightBox"), testing::HasSubstr("Train your players"));
  driver.Tap("runTeamTrainingBtn");
  driver.WaitFor("closeButton");
  driver.Wait(0.5);
  driver.Tap("closeButton");
  driver.Wait(3);
  EXPECT_THAT(driver.Texts("HighlightBox"), IsEmpty());
  EXPECT_FALSE(FreeTutorialManager::Instance()->OnPageEntryNotCompleted("Players1visit"));
}

}  // namespace
}  // namespace vexa
