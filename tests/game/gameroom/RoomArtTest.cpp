/*
 * Takes three rooms through their levels and checks that each upgrade visibly changes the picture,
 * and that the upgrade lists and the animation clips leave the same furniture standing.
 * ShowOnStage starts a room afresh, and Upgrade then applies one level's list on top of what
 * earlier levels left. Levels therefore have to be taken in rising order, without gaps.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/core/Text.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Screen.h"
#include "engine/motion/AnimationClip.h"
#include "game/gameroom/room/GameRoomVisualsSubRoomManager.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

struct Room {
  std::string name;
  // A room as first built stands for firstLevel, so the loops start one above it; lastUpgradeLevel
  // itself is included.
  int firstLevel, lastUpgradeLevel;
};

const Room kRooms[] = {{"Basement", 1, 15}, {"Cafe", 16, 31}, {"Headquarters", 32, 51}};

std::set<std::string> FurnitureIn(const Object& room) {
  std::set<std::string> names;
  for (const Ref<Object>& child : room.Find("modelHolder")->Children())
    if (child->IsActive()) names.insert(child->Name());
  return names;
}

/// The share of the screen that changed plainly, between the top bar and the list of players.
double ChangeInView(const Bitmap& before, const Bitmap& after) {
  int changed = 0;
  // The bounds are given for a picture 720 high and scaled to the real one: at a height of 270,
  // rows 27 to 181 are compared.
  for (int y = before.Height() * 72 / 720; y < before.Height() * 486 / 720; ++y)
    for (int x = 0; x < before.Width(); ++x) {
      const Pixel a = before.At(x, y), b = after.At(x, y);
      // The differences of the three channels are added, so a shift of 20 in each makes 60 and
      // does not count, while 21 in each does.
      changed += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 60;
    }
  // Divides by the whole screen and not by the strip, to match the threshold, which is a share of
  // the whole screen too.
  return static_cast<double>(changed) / (before.Width() * before.Height());
}

class RoomArtTest : public DrivenTest {
 protected:
  Ref<Object> ShowOnStage(const Room& room) {
    if (stage) stage->Destroy();
    stage = Show(
        Format(R"(<use template="GameRoom/Stage"><use template="GameRoom/Rooms/{0}" name="room"/></use>)", room.name));
    return stage->Find("room");
  }

  static const UpgradesList& Upgrade(const Object& room, int level) {
    const UpgradesList* list = room.Get<GameRoomVisualsSubRoomManager>()->UpgradesOf(level);
    // A level without a list ends the test here, as there would be nothing to return a reference
    // to.
    if (!list) throw std::out_of_range(Format("level {0} brings nothing", level));
    list->ApplyTo(*room.Find("modelHolder"));
    return *list;
  }

  Ref<Object> stage;
};

TEST_F(RoomArtTest, EveryLevelBringsSomethingInPlainView) {
  // About 0.0027 of the screen. At 480 by 270 that is 351.6 pixels, so at least 352 must change.
  constexpr double kSquareOf50Pixels = 50.0 * 50 / (1280 * 720);
  driver.SetScreenSize(480, 270);
  for (const Room& each : kRooms) {
    const Ref<Object> room = ShowOnStage(each);
    Bitmap before = Screen::Picture();
    for (int level = each.firstLevel + 1; level <= each.lastUpgradeLevel; ++level) {
      Upgrade(*room, level);
      Bitmap after = Screen::Picture();
      EXPECT_GT(ChangeInView(before, after), kSquareOf50Pixels) << "level " << level;
      // Each picture is the baseline for the next level, so an upgrade can't pass on the strength
      // of an earlier one.
      before = std::move(after);
    }
  }
}

// Lists find furniture by parts of names and the clips by whole ones, so a list that switches too much differs.
TEST_F(RoomArtTest, ListsAndClipsAgreeAndShowEveryUpgrade) {
  std::set<std::string> seen;
  for (const Room& each : kRooms) {
    const Ref<Object> room = ShowOnStage(each);
    const Ref<Object> posed = Show(Format(R"(<use template="GameRoom/Rooms/Furnished/{0}"/>)", each.name));
    const Ref<AnimationClip> clip = AnimationClip::Load("GameRoom/Rooms/Upgrades/" + each.name);
    seen.merge(FurnitureIn(*room));
    for (int level = each.firstLevel + 1; level <= each.lastUpgradeLevel; ++level) {
      const UpgradesList& list = Upgrade(*room, level);
      // The clip's last frames hold one level each, counted back from its end: in the Basement,
      // level 15 is sampled at the very end and level 2 thirteen frames earlier.
      clip->Sample(*posed, clip->Length() - (each.lastUpgradeLevel - level) / clip->FrameRate());
      EXPECT_EQ(FurnitureIn(*room), FurnitureIn(*posed)) << "level " << level;
      // An upgrade that the room has no furniture for gives no landing point, which can pull the
      // count below the length of the list.
      EXPECT_GE(list.LandingPoints(*room->Find("modelHolder")).size(), list.upgradesList.size()) << "level " << level;
      seen.merge(FurnitureIn(*room));
    }
  }
  // Checked after all the rooms, since an upgrade needs to turn up in only one of them.
  for (const auto& upgrade : EnumTypeOf<GameRoomVisualsManager::AvailableUpgrades>().Members())
    EXPECT_TRUE(seen.contains(std::string(upgrade.name))) << upgrade.name;
}

}  // namespace
}  // namespace vexa
