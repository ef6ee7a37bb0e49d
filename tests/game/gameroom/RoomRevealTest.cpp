/*
 * Opens the game-room page with a chosen club level and a chosen last seen level, then checks what
 * is revealed and which furniture stands afterwards. Visit sets both levels before it opens the
 * page, because the gap between them decides what is shown. Furniture reads what stands now, while
 * FurnitureAt lays the room out again for a level and so gives the expected names. Whatever is
 * standing must therefore be noted before FurnitureAt is called.
 */
#include <gmock/gmock.h>

#include "engine/core/Scene.h"
#include "engine/draw/Material.h"
#include "engine/physics/BoxCollider.h"
#include "engine/ui/InputField.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/Preview.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/older/GamerRoomController.h"
#include "game/gameroom/room/GameRoomVisualsSubRoomManager.h"
#include "game/identity/LogoShootRequester.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using Names = std::vector<std::string>;

constexpr auto kSeenLevel = PlayerPrefsManager::CheckType::GameroomLevel;
/// From the load screen's end, until the longest reveal has given the page back.
constexpr double kRevealSeconds = 13;

class RoomRevealTest : public GameTest {
 protected:
  RoomRevealTest() { LogInWithoutMatches(); }

  // Without a seenLevel nothing is stored, which is how a first visit looks.
  void Visit(int level, std::optional<int> seenLevel) {
    SetLevel(level);
    if (seenLevel) PlayerPrefsManager::SetLastCheckedLevel(kSeenLevel, *seenLevel);
    // Goes by way of another page if the room is already showing, so that it opens anew with the
    // levels set above.
    if (CurrentPage() == PageState::GAMEROOM) Open(PageState::HELP_CENTER);
    Open(PageState::GAMEROOM);
  }

  Ref<GameRoomVisualsManager> Visuals() const { return Scene::FindFirst<GameRoomVisualsManager>(); }
  int SeenLevel() const { return PlayerPrefsManager::GetLastCheckedLevel(kSeenLevel); }
  Names Furniture() const {
    Names names;
    for (const Ref<Object>& thing : driver.Get("modelHolder")->Children())
      if (thing->IsActive()) names.push_back(thing->Name());
    return names;
  }
  /// As a visitor of the open page would find it. This replaces the room.
  Names FurnitureAt(int level) {
    Visuals()->IsInTestMode = false;
    // The level is handed over directly, so any level can be laid out without changing the club's
    // own.
    Visuals()->SetupStart(Visuals()->Page(), level, true);
    return Furniture();
  }
};

TEST_F(RoomRevealTest, AFirstVisitRevealsNothingAndANewLevelComesAfterItsSparks) {
  Visit(12, std::nullopt);
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("haveLeveledUpMessageParent"));
  EXPECT_EQ(SeenLevel(), 12);
  // The declarations run from left to right: level 12 is read before FurnitureAt replaces it with
  // level 13.
  const Names before = Furniture(), after = FurnitureAt(13);
  ASSERT_NE(before, after);

  Visit(13, 12);
  // The new level counts as seen as soon as the page opens, before its reveal has played.
  EXPECT_EQ(SeenLevel(), 13);
  driver.WaitFor("haveLeveledUpMessageParent");
  driver.WaitFor("Spark");
  // The old furniture has to stand while the spark is in flight; the new appears only with the
  // burst.
  EXPECT_EQ(Furniture(), before);
  driver.WaitFor("Burst");
  EXPECT_EQ(Furniture(), after);
  driver.Wait(4);
  EXPECT_FALSE(driver.Sees("Spark") || driver.Sees("Burst"));
  driver.Tap("switchUIElementBtn");
}

TEST_F(RoomRevealTest, LevelsThatOneTrainingSkipsBringTheirFurnitureToo) {
  Visit(6, 6);
  // Jumps from 6 to 9 in one step, so what levels 7 and 8 bring has to be applied as well.
  Visuals()->PostTrainingLevelUp(9);
  driver.Wait(kRevealSeconds);
  const Names standing = Furniture();
  EXPECT_EQ(standing, FurnitureAt(9));
}

TEST_F(RoomRevealTest, ALevelBeyondTheRoomLeadsStraightToItsOwn) {
  const struct {
    int level, room;
    const char* message;
  } cases[] = {{20, 1, "Net Café or bust"}, {40, 2, "Pro Office coming up"}};
  for (const auto& [level, room, message] : cases) {
    // The last seen level, 14, belongs to the first room, so that one opens before the change.
    // From there level 40 goes directly to index 2 without a stop at index 1.
    Visit(level, 14);
    EXPECT_EQ(Visuals()->OpenRoomIndex(), 0);
    driver.WaitFor("changingRoomMessageParent");
    EXPECT_EQ(driver.Text("changingRoomMessageTxt"), message);
    driver.Wait(3.5);
    EXPECT_EQ(Visuals()->OpenRoomIndex(), room);
    // The room that was left must be gone, or its furniture would stand beside the new.
    EXPECT_EQ(Scene::FindAll<GameRoomVisualsSubRoomManager>().size(), 1);
    driver.Tap("switchUIElementBtn");
    const Names standing = Furniture();
    EXPECT_EQ(standing, FurnitureAt(level));
  }
}

TEST_F(RoomRevealTest, ALevelSeenBeforeTheClubFellBackOpensNoBetterRoom) {
  // The seen level is above the club's own. The lower one decides the room, and the stored value
  // is brought down to 5.
  Visit(5, 20);
  EXPECT_EQ(Visuals()->OpenRoomIndex(), 0);
  EXPECT_EQ(SeenLevel(), 5);
}

TEST_F(RoomRevealTest, ThePosterShowsTheClubWhoseRoomItIs) {
  // Reads the texture at each call, since it is replaced on the material when another club's room
  // opens.
  const auto poster = [] { return Material::Load("models/rooms/logo")->GetTexture("_TextureAlpha"); };
  Visit(20, 20);
  driver.Wait(1);
  const Ref<Texture> own = poster();
  ASSERT_TRUE(own);

  Open(PageState::GAMEROOM, PageOptions().Add("teamID", server.Snapshot().teams[5].id));
  driver.Wait(1);
  // The poster must carry the very texture that the page's logo shows, not merely a similar one.
  EXPECT_EQ(poster(), driver.Get("logoImage")->Get<LogoShootRequester>()->GetTexture());
  EXPECT_NE(poster(), own);
}

TEST_F(RoomRevealTest, AnAdminLoadsAnyLevelAndGetsHisOwnBack) {
  Visit(40, 40);
  // Collected before the debug menu is used: 17 is the level it loads for room 2, and 18 is where
  // one level up from there leads.
  const Names cafe = FurnitureAt(17), nextLevel = FurnitureAt(18);
  EXPECT_FALSE(driver.Sees("openDebugMenuButton"));
  Config::Testing().ENABLE_ADMIN_SIMULATION = true;
  // Opens the page again, as the debug button does not appear on one that was opened before the
  // setting changed.
  Visit(40, 40);

  driver.Tap("openDebugMenuButton");
  EXPECT_EQ(driver.Text("switchRoom2Button"), "Switch Room 2 [Target Level: 17]");
  EXPECT_EQ(driver.Text("switchRoom3Button"), "Switch Room 3 [Target Level: 40]");
  driver.Tap("switchRoom2Button");
  driver.Wait(3.5);
  EXPECT_EQ(Furniture(), cafe);

  driver.Tap("openDebugMenuButton");
  // The field keeps the level that was loaded last, so the level-up goes from 17 to 18 and not on
  // from the club's own 40.
  EXPECT_EQ(driver.Get("TargetLevelInput")->Get<InputField>()->Text(), "17");
  driver.Tap("debugButtonsContainer/testLevelUpBtn");
  driver.Wait(kRevealSeconds);
  EXPECT_EQ(Furniture(), nextLevel);

  Open(PageState::HELP_CENTER);
  // Levels tried out from the menu must not be stored as seen.
  EXPECT_EQ(SeenLevel(), 40);
  Open(PageState::GAMEROOM, PageOptions().Add("teamID", server.Snapshot().teams[5].id));
  // The setting is still on, but another club's room offers no debug menu.
  EXPECT_FALSE(driver.Sees("openDebugMenuButton"));
}

TEST_F(RoomRevealTest, TheOlderSetStepsThroughTheSameFurnitureAndBeginsAnew) {
  Visit(1, 1);
  // Gathered on the real page before the preview opens with its own furniture. The steps include
  // both sides of the change from 15 to 16, and the first and last level of the third room.
  const std::map<int, Names> expected{{0, FurnitureAt(0)},   {15, FurnitureAt(15)}, {16, FurnitureAt(16)},
                                      {23, FurnitureAt(23)}, {32, FurnitureAt(32)}, {51, FurnitureAt(51)}};
  Preview::Open("GameRoom/Tools/RoomSet");
  driver.WaitFor("next");
  driver.WaitFrames();

  const Ref<GamerRoomController> controller = Scene::FindFirst<GamerRoomController>();
  for (const auto& [step, furniture] : expected) {
    controller->SetUpgradeLevel(step);
    EXPECT_EQ(Furniture(), furniture) << "at step " << step;
  }
  // The map runs in rising order, so the set now stands at step 51 and the next one wraps round to
  // 0.
  driver.Tap("next");
  EXPECT_EQ(Furniture(), expected.at(0));

  const Ref<Object> shelf = driver.Get("Vornix_Container");
  ASSERT_GT(shelf->ChildCount(), 0);
  // Each child gets an equal share of the width and stands in its middle. With a width of 10 and
  // five children, a share is 2 and the centres run from -4 to 4.
  const float width = shelf->Get<BoxCollider>()->Size().x, room = width / shelf->ChildCount();
  EXPECT_NEAR(shelf->Child(0)->LocalPosition().x, (room - width) / 2, 1e-4);
  EXPECT_NEAR(shelf->Children().back()->LocalPosition().x, (width - room) / 2, 1e-4);
}

}  // namespace
}  // namespace vexa
