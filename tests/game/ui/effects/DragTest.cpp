/*
 * Checks a list whose items are dragged between five slots, and a component that passes drag
 * events on to callbacks. The list tests press an item long enough to pick it up, move and release
 * the pointer, and then compare the order of the items read from their positions. An item that is
 * carried over a slot changes places with the one lying there.
 */
#include "game/ui/effects/dragging/DragableObject.h"
#include "game/ui/effects/dragging/OnDragEventComponent.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;

/// The list of the sample page.
class DragTest : public DrivenTest {
 protected:
  DragTest() {
    showcase.Show("Samples/Effects");
    driver.Wait(0.2);
  }

  Vec2 Slot(int index) { return driver.PointOf("DragPoint " + std::to_string(index)); }
  bool IsLit(int index) {
    return driver.Get("DragPoint " + std::to_string(index))->Get<Image>()->GetColor() == Color::White();
  }
  // The item is picked up only after a short hold. 0.3 seconds is enough, while 0.1 is not, as
  // AnItemFollowsOnlyAfterAHold shows.
  void PickUp(const std::string& item) {
    driver.Press(item);
    driver.Wait(0.3);
  }
  void Carry(const std::string& item, int slot, double seconds = 1) {
    PickUp(item);
    // Aims a few pixels beside the slot, so that the exact match in Order can come only from the
    // item snapping into place.
    driver.Move(Slot(slot) + Vec2(9, 7), seconds);
    driver.Release();
    driver.Wait(0.1);
  }

  /// The initials of the items that lie exactly on each slot, from the top.
  std::string Order() {
    // An item between slots adds no letter and two items on one slot add two, so a lost or doubled
    // item shows up in the string.
    std::string order;
    for (int slot = 0; slot < 5; ++slot) {
      if (slot > 0) order += ' ';
      for (const char* item : {"harbour", "foundry", "citadel", "glacier", "bazaar"})
        if (glm::distance(driver.PointOf(item), Slot(slot)) < 0.01f) order += item[0];
    }
    return order;
  }
};

TEST_F(DragTest, TheListStaysWholeThroughManyExchanges) {
  Carry("harbour", 1);
  EXPECT_EQ(Order(), "f h c g b");
  Carry("foundry", 1);
  EXPECT_EQ(Order(), "h f c g b");
  // A slow move exchanges with each slot on its way: bazaar rises from the bottom, and the other
  // four each move down by one while keeping their order.
  Carry("bazaar", 0);
  EXPECT_EQ(Order(), "b h f c g");
  Carry("harbour", 3);
  EXPECT_EQ(Order(), "b f c h g");
  for (int slot = 0; slot < 5; ++slot) EXPECT_TRUE(IsLit(slot)) << slot;
}

TEST_F(DragTest, AFlickExchangesTheTwoAlthoughTheFingerLiftsAtOnce) {
  // With no travel time the slots in between are skipped, so harbour and glacier trade places
  // directly and the rest stay.
  Carry("harbour", 3, 0);
  EXPECT_EQ(Order(), "g f c h b");
}

TEST_F(DragTest, AnItemFollowsOnlyAfterAHold) {
  driver.Press("citadel");
  driver.Move(Slot(0));
  driver.Wait(0.1);
  EXPECT_EQ(Order(), "h f c g b");
  driver.Release();
  // Waits longer than the hold needs, so a pick-up still pending after the release would show.
  driver.Wait(0.5);
  EXPECT_EQ(Order(), "h f c g b");

  PickUp("citadel");
  driver.Move(Vec2(100, 600));
  driver.WaitFrames();
  const Ref<Object> item = driver.Get("citadel");
  // The pointer counts from a corner of the 1280 by 720 screen and positions count from its
  // centre: 100 - 640 is -540, and 600 - 360 is 240.
  EXPECT_LT(glm::distance(item->Position(), Vec3(-540, 240, 0)), 0.1f);
  EXPECT_EQ(item->Get<Image>()->GetColor(), (Color{0, 1, 0, 1}));
  driver.Release();
  EXPECT_EQ(Order(), "h f c g b");
}

TEST_F(DragTest, ASlotThatTwoItemsSharedGetsItsColourBack) {
  PickUp("harbour");
  driver.Move(Slot(1), 0.5);
  driver.Wait(0.1);
  EXPECT_TRUE(IsLit(0) && IsLit(1));
  // After the exchange harbour belongs to slot 1. Pulling it away darkens that slot, while slot 0,
  // now held by foundry, stays lit.
  driver.Move(Slot(1) - Vec2(600, 0), 0.2);
  driver.Wait(0.1);
  EXPECT_TRUE(IsLit(0));
  EXPECT_FALSE(IsLit(1));
}

TEST_F(DragTest, HidingTheListLetsGoOfTheHeldItem) {
  PickUp("harbour");
  driver.Move(Vec2(100, 600));
  const Ref<Object> list = driver.Get("list");
  list->SetActive(false);
  // The pointer is released while the list is hidden. The unrelated drag further down would move
  // harbour if it still counted as held.
  driver.Release();
  list->SetActive(true);
  driver.Drag(Vec2(20, 20), Vec2(200, 20));
  EXPECT_EQ(Order(), "h f c g b");
}

TEST_F(DragTest, ARelayHandsOnTheBeginningBeforeTheSteps) {
  const auto relay =
      Show(R"(<image name="hand" size="100"><OnDragEventComponent/></image>)")->Get<OnDragEventComponent>();
  // This drag runs before any callback is set, so the relay must cope with empty ones.
  driver.Drag("hand", Vec2(700, 360));

  std::vector<std::string> heard;
  relay->OnOnBeginDrag = [&](const PointerEvent&) { heard.push_back("begin"); };
  relay->OnOnDrag = [&](const PointerEvent& event) { heard.push_back(std::to_string(std::lrint(event.position.x))); };
  driver.Press("hand");
  driver.Move(Vec2(700, 360));
  driver.Move(Vec2(720, 360));
  EXPECT_THAT(heard, ElementsAre("begin", "700", "720"));
}

}  // namespace

}  // namespace vexa
