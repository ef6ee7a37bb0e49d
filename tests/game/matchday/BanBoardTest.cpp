#include "engine/core/Scene.h"
#include "engine/platform/Input.h"
#include "engine/platform/Settings.h"
#include "engine/ui/CanvasGroup.h"
#include "game/matchday/bans/BanMaps_Page.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::ElementsAre;

constexpr const char *kLoad = "tactics/get-map-priority", *kSave = "tactics/set-map-priority";
constexpr const char* kAtFirst = "nuke,dust2,mirage,train,-inferno,-cache,-overpass";
constexpr const char* kNukeLast = "dust2,mirage,train,inferno,-cache,-overpass,-nuke";

class BanBoardTest : public GameTest {
 protected:
  void SetUp() override {
    server.Change([](server::World& world) {
      world.teams.front().mapOrder = {"nuke", "dust2", "mirage", "train", "inferno", "cache", "overpass"};
    });
    LogInWithoutMatches();
  }

  /// On the tile at this place, which is 152 from the next.
  static Vec2 At(float place) { return {244 + 152 * place, 400}; }
  void Drag(float from, float to) {
    driver.Drag(At(from), At(to));
    driver.Wait(1);
  }
  /// From left to right; a crossed-out tile has a minus.
  std::string Tiles() {
    std::vector<Ref<Object>> tiles = driver.Get("clipboardNamesObj")->Children();
    std::ranges::sort(tiles, {}, [](const Ref<Object>& tile) { return tile->Position().x; });
    std::string told;
    for (const Ref<Object>& tile : tiles)
      if (tile->IsActive()) told += (tile->FindBelow("crossoverlineObj")->IsActive() ? ",-" : ",") + tile->Name();
    return told.empty() ? told : told.substr(1);
  }
};

TEST_F(BanBoardTest, ATileDroppedOnAnotherTakesItsPlace) {
  Open(PageState::BANMAPS);
  for (const float place : {0.f, 2.3f, 5.7f}) {
    driver.Press(At(place));
    driver.Wait(0.3);
    driver.Release();
    driver.Wait(0.3);
  }
  Drag(0, -1);
  EXPECT_EQ(Tiles(), kAtFirst);
  EXPECT_THAT(server.Requests(kSave), testing::IsEmpty());

  Drag(0, 5.6f);
  EXPECT_EQ(server.Requests(kSave).at(0).Field("priority"), "dust2,mirage,train,inferno,cache,overpass,nuke");
  Reopen();
  LogInWithoutMatches();
  Open(PageState::BANMAPS);
  driver.Wait(0.5);
  EXPECT_EQ(Tiles(), kNukeLast);
  Drag(6, 1.4f);
  EXPECT_EQ(Tiles(), "dust2,nuke,mirage,train,-inferno,-cache,-overpass");
}

TEST_F(BanBoardTest, ATileGoesFromThePressToTheReleaseHoweverFewFramesADragTakes) {
  using enum InputEvent::Kind;
  const auto push = [](InputEvent::Kind kind, float place) { Input::Push({.kind = kind, .position = At(place)}); };
  Open(PageState::BANMAPS);
  push(FingerDown, 0);
  push(FingerMove, 3);
  driver.WaitFrames();
  push(FingerMove, 5);
  push(FingerUp, 6);
  driver.Wait(1);
  EXPECT_EQ(Tiles(), kNukeLast);

  for (const auto& [kind, place] : {std::pair(FingerDown, 6), {FingerMove, 3}, {FingerUp, 0}}) push(kind, place);
  driver.Wait(1);
  EXPECT_EQ(Tiles(), kAtFirst);
}

TEST_F(BanBoardTest, TheOtherThumbMayRestOnTheScreen) {
  using enum InputEvent::Kind;
  Open(PageState::BANMAPS);
  driver.Press(Vec2(12, 300));
  for (const auto& [kind, place] :
       {std::pair(FingerDown, 0.f), {FingerMove, 3.f}, {FingerMove, 5.6f}, {FingerUp, 5.6f}}) {
    Input::Push({.kind = kind, .finger = 1, .position = At(place)});
    driver.WaitFrames(2);
  }
  driver.Wait(1);
  EXPECT_EQ(Tiles(), kNukeLast);
}

TEST_F(BanBoardTest, AnOrderThatIsNotBookedGoesBackUntilARetrySucceeds) {
  Open(PageState::BANMAPS);
  for (const Fault& fault :
       {Fault::Reply(200, R"({"error": "invalid_priority"})"), Fault::Garbage(), Fault::Status(500)}) {
    server.Answer(kSave, fault, 1);
    Drag(0, 6);
    EXPECT_EQ(Tiles(), kAtFirst);
  }
  // The pop-up covers the board.
  Drag(0, 6);
  EXPECT_EQ(server.Requests(kSave).size(), 3);
  driver.Tap("text:Reload");
  driver.Wait(1.5);
  EXPECT_EQ(Tiles(), kNukeLast);

  PageManager::ShowLoadingOverlay();
  Drag(0, 6);
  EXPECT_EQ(Tiles(), kNukeLast);
  TakeErrors();
}

TEST_F(BanBoardTest, ALateAnswerLeavesANewerOrderOnTheBoard) {
  Open(PageState::BANMAPS);
  // The first change is booked at once, but the board that is loaded after it comes only once the second was made.
  server.Answer(kLoad, Fault::Late(2), 1);
  Drag(0, 6);
  server.Answer(kSave, Fault::Late(2.5));
  Drag(0, 6);
  driver.Wait(0.5);
  Drag(0, 6);
  driver.Wait(4);
  EXPECT_EQ(Tiles(), "train,inferno,cache,overpass,-nuke,-dust2,-mirage");
  EXPECT_EQ(server.Requests(kSave).back().Field("priority"), "train,inferno,cache,overpass,nuke,dust2,mirage");
}

TEST_F(BanBoardTest, AnOrderThatWasLostIsSentAgainAsThePageGoesAndTheNextMatchWaitsForIt) {
  Open(PageState::BANMAPS);
  server.Answer(kSave, Fault::Never(), 1);
  server.Answer(kSave, Fault::Late(2), 1);
  Drag(0, 6);
  PageManager::Instance()->ShowPage(PageState::MATCHVIEWER, PageOptions().Add("match_id", "1"));
  driver.Wait(1);
  EXPECT_THAT(server.Requests("match/get-info"), testing::IsEmpty());
  driver.Wait(2);
  EXPECT_EQ(server.Requests("match/get-info").size(), 1);
  EXPECT_EQ(OwnTeam().mapOrder.back(), "nuke");
  TakeErrors();
}

TEST_F(BanBoardTest, AnOrderThatNeverArrivedDoesNotUndoANewerOne) {
  Open(PageState::BANMAPS);
  // The first stays silent, until the player is asked to send it again; the second breaks, and is sent again unasked.
  for (const Fault& fault : {Fault::Never(), Fault::Drop().After(3)}) {
    server.Answer(kSave, fault, 1);
    for (int change = 0; change < 2; ++change) Drag(0, 6);
    const std::string newer = Tiles();
    driver.Wait(11);
    if (driver.Sees("text:Reload")) driver.Tap("text:Reload");
    Open(PageState::MAPTACTICS);
    Open(PageState::BANMAPS);
    driver.Wait(0.5);
    EXPECT_EQ(Tiles(), newer);
  }
}

class BanBoardHintTest : public BanBoardTest {
 protected:
  void SetUp() override {
    Settings::Set("hints", "on");
    BanBoardTest::SetUp();
    ModalManager::Instance()->HideInstantly();
  }
};

TEST_F(BanBoardHintTest, TheHandShowsUntilAnOrderIsBooked) {
  const auto handShows = [&] { return driver.Get("freeFlowHand")->Get<CanvasGroup>()->Alpha() > 0; };
  Open(PageState::BANMAPS);
  driver.Wait(1);
  EXPECT_TRUE(handShows());
  AnswerOnce(kSave, R"({"error": "invalid_priority"})");
  Drag(0, 6);
  EXPECT_TRUE(handShows());
  Drag(0, 6);
  EXPECT_FALSE(handShows());
  Open(PageState::MAPTACTICS);
  Open(PageState::BANMAPS);
  EXPECT_FALSE(handShows());
}

TEST_F(BanBoardTest, TheCameraMoveEndsAtItsGoalWithTheWaypointsRotation) {
  Open(PageState::BANMAPS);
  const Ref<BanMaps_Page> page = Scene::FindFirst<BanMaps_Page>();
  const Ref<Object> camera = driver.Get("BanMaps_Page/camera"), waypoint = driver.Get("camWayPoint");
  waypoint->SetLocalEuler({20, 0, 0});
  page->StartTask(page->animateCam({0, 0, -5}, {10, 0, -5}));
  driver.Wait(0.25);
  EXPECT_NEAR(camera->Position().x, 5, 1);
  driver.Wait(0.4);
  EXPECT_LT(glm::distance(camera->Position(), Vec3(10, 0, -5)), 0.01f);
  EXPECT_LT(glm::distance(camera->Forward(), waypoint->Forward()), 0.001f);
}

TEST_F(BanBoardTest, WithoutItsOrderTheBoardIsEmptyAndSendsNothing) {
  AnswerOnce(kLoad, R"({"data": null})");
  Open(PageState::BANMAPS);
  EXPECT_EQ(Tiles(), "");
  Drag(0, 6);
  driver.Tap("autoSetBtn");
  driver.Wait(0.5);
  EXPECT_THAT(server.Requests(kSave), testing::IsEmpty());
}

TEST_F(BanBoardTest, ShowsWhatHasDataAndAutoSetKeepsEqualMapsInOrder) {
  server.Answer(kLoad, Fault::Reply(200, R"({"data": {"priority": ["train", "moon", "cache", "nuke", "mirage"],
      "strength": {"train": 5, "cache": 1200, "nuke": 5, "mirage": 7},
      "form": {"train": ["w", "l"], "cache": ["d", "l", "l", "w", "w", "w", "l"], "nuke": null}}})"),
                1);
  Open(PageState::BANMAPS);
  driver.Wait(0.5);
  EXPECT_EQ(Tiles(), "train,cache,nuke,-mirage");
  EXPECT_THAT(driver.Texts("list/0"), ElementsAre("Train", "5", "W", "L", "-", "-", "-"));
  EXPECT_THAT(driver.Texts("list/2"), ElementsAre("Cache", "1,200", "L", "L", "W", "W", "W"));
  EXPECT_FALSE(driver.Sees("list/5"));
  driver.Tap("autoSetBtn");
  driver.Wait(0.5);
  EXPECT_EQ(server.Requests(kSave).at(0).Field("priority"), "cache,mirage,train,nuke,moon");
}

}  // namespace
}  // namespace vexa
