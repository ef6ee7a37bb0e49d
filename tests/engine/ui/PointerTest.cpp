#include "engine/ui/Pointer.h"

#include "engine/draw/Camera.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum InputEvent::Kind;

/// Writes down what it is told, and then does what the test has set for that event.
struct Witness : Component {
  void Note(const std::string& what) {
    heard->push_back(GetObject().Name() + " " + what);
    if (reactions.contains(what)) reactions[what]();
  }

  std::vector<std::string>* heard = nullptr;
  std::map<std::string, std::function<void()>> reactions;
};

struct Tappable : Witness, HoverHandler, PressHandler, ClickHandler {
  void OnPointerEnter(const PointerEvent&) override { Note("enter"); }
  void OnPointerExit(const PointerEvent&) override { Note("exit"); }
  void OnPointerDown(const PointerEvent&) override { Note("down"); }
  void OnPointerUp(const PointerEvent&) override { Note("up"); }
  void OnPointerClick(const PointerEvent&) override { Note("click"); }
  bool IsForGood() const override { return isForGood; }

  bool isForGood = false;
};

/// While it is dragged it takes no press, like a list.
struct Draggable : Witness, DragHandler {
  bool InterceptsPress(const PointerEvent&) override { return isDragged; }
  void OnBeginDrag(const PointerEvent&) override {
    isDragged = true;
    Note("begin");
  }
  void OnDrag(const PointerEvent& event) override {
    last = event;
    Note("drag");
  }
  void OnEndDrag(const PointerEvent&) override {
    isDragged = false;
    Note("end");
  }

  bool isDragged = false;
  PointerEvent last;
};

struct Turnable : Witness, WheelHandler {
  void OnWheel(const PointerEvent&) override { Note("wheel"); }
};

class PointerEvents : public DrivenTest {
 protected:
  PointerEvents() {
    Show(R"(<image name="panel" size="600 400">
              <image name="a" at="-100 0" size="100"><image name="icon" size="20"/></image>
              <image name="b" at="100 0" size="100"/>
            </image>)")
        ->SetName("panel");
  }

  template <class T = Tappable>
  Ref<T> Watch(const Ref<Object>& object) {
    const Ref<T> witness = object->Add<T>();
    witness->heard = &heard_;
    return witness;
  }
  template <class T = Tappable>
  Ref<T> Watch(const char* name) {
    return Watch<T>(driver.Get(name));
  }

  static void Touch(InputEvent::Kind kind, Vec2 position, int finger = 0) {
    Input::Push({.kind = kind, .finger = finger, .position = position, .touch = true});
  }
  std::vector<std::string> Heard() {
    app->Step();
    return std::exchange(heard_, {});
  }

  const Vec2 onA{540, 360}, onB{740, 360};

 private:
  std::vector<std::string> heard_;
};

TEST_F(PointerEvents, ATapWithinOneFrameReachesOnlyTheNearestHandler) {
  Watch("panel");
  Watch("a");
  Touch(FingerDown, onA);
  Touch(FingerUp, onA);
  EXPECT_THAT(Heard(), ElementsAre("a enter", "panel enter", "a down", "a up", "a click", "a exit", "panel exit"));
}

TEST_F(PointerEvents, SlidingOffGivesUpTheClickButSlidingWithinDoesNot) {
  Watch("a");
  Watch("b");
  driver.Swipe(onA, onB - onA);
  EXPECT_THAT(Heard(), ElementsAre("a enter", "a down", "a exit", "b enter", "a up", "b exit"));
  driver.Swipe(onA, {40, 0});
  EXPECT_THAT(Heard(), ElementsAre("a enter", "a down", "a up", "a click", "a exit"));
}

TEST_F(PointerEvents, ADragOfAParentTakesThePressAwayOnlyPastTheThreshold) {
  const Ref<Draggable> panel = Watch<Draggable>("panel");
  Watch("a");
  driver.Swipe(onA, {8, 8});
  EXPECT_THAT(Heard(), testing::Contains("a click"));

  Touch(FingerDown, onA);
  Touch(FingerMove, onA + Vec2(0, 15));
  Touch(FingerMove, onA + Vec2(0, 20));
  EXPECT_THAT(Heard(), ElementsAre("a enter", "a down", "a up", "panel begin", "panel drag", "panel drag"));
  EXPECT_EQ(panel->last.delta, Vec2(0, 5));
  EXPECT_LT(glm::distance(panel->last.PositionIn(panel->GetObject()), Vec2(-100, 20)), 0.01f);
  Touch(FingerUp, onA + Vec2(0, 20));
  EXPECT_THAT(Heard(), ElementsAre("panel end", "a exit"));
}

TEST_F(PointerEvents, FingersAreFollowedApart) {
  Watch("a");
  Watch("b");
  Touch(FingerDown, onA, 0);
  Touch(FingerDown, onB, 1);
  Touch(FingerUp, onA, 0);
  EXPECT_THAT(Heard(), ElementsAre("a enter", "a down", "b enter", "b down", "a up", "a click", "a exit"));
  // The second finger's release was lost.
  Touch(FingerDown, onB, 1);
  EXPECT_THAT(Heard(), ElementsAre("b up", "b down"));
}

TEST_F(PointerEvents, WhatOneFingerOnlyHoldsGoesToTheNextAndIsClickedOnce) {
  Watch("a");
  for (const int firstUp : {0, 1}) {
    for (const int finger : {0, 1}) Touch(FingerDown, onA, finger);
    EXPECT_THAT(Heard(), ElementsAre("a enter", "a down", "a enter", "a up", "a down"));
    for (const int finger : {firstUp, 1 - firstUp}) Touch(FingerUp, onA, finger);
    EXPECT_EQ(std::ranges::count(Heard(), "a click"), 1);
  }

  // The first may still scroll.
  Watch<Draggable>("panel");
  for (const int finger : {0, 1}) Touch(FingerDown, onA, finger);
  Touch(FingerUp, onA, 1);
  Heard();
  Touch(FingerMove, onA + Vec2(0, 20), 0);
  EXPECT_THAT(Heard(), ElementsAre("panel begin", "panel drag"));
}

TEST_F(PointerEvents, WhatOneFingerDragsTakesNoOther) {
  const Ref<Draggable> b = Watch<Draggable>("b");
  for (const int finger : {0, 1}) Touch(FingerDown, onB, finger);
  for (const int finger : {0, 1}) Touch(FingerMove, onB + Vec2(20 - 40 * finger, 0), finger);
  EXPECT_THAT(Heard(), ElementsAre("b begin", "b drag"));
  EXPECT_EQ(b->last.finger, 0);
  // The other takes over from where it is by then.
  Touch(FingerUp, onB, 0);
  EXPECT_THAT(Heard(), ElementsAre("b drag", "b end"));
  Touch(FingerMove, onB - Vec2(40, 0), 1);
  EXPECT_THAT(Heard(), ElementsAre("b begin", "b drag"));
  EXPECT_EQ(b->last.pressPosition, onB - Vec2(20, 0));
}

TEST_F(PointerEvents, AFingerThatTheSystemTakesAwayTapsNothing) {
  Watch("a");
  Touch(FingerDown, onA);
  Heard();
  // In the background or on the return, the finger's end is told like any other.
  AppEvents::SetPaused(true);
  Touch(FingerUp, onA);
  app->Step();
  AppEvents::SetPaused(false);
  EXPECT_THAT(Heard(), ElementsAre("a up", "a exit"));
}

TEST_F(PointerEvents, ADragWhoseReleaseWasLostGivesWayToAPress) {
  Watch<Draggable>("panel");
  Watch("b");
  Touch(FingerDown, onA, 0);
  Touch(FingerMove, onA + Vec2(20, 0), 0);
  driver.Wait(1.9);
  Heard();
  for (const auto kind : {FingerDown, FingerUp}) Touch(kind, onB, 1);
  EXPECT_THAT(Heard(), ElementsAre("b enter", "b exit"));
  driver.Wait(0.2);
  for (const auto kind : {FingerDown, FingerUp}) Touch(kind, onB, 1);
  EXPECT_THAT(Heard(), ElementsAre("b enter", "panel end", "b down", "b up", "b click", "b exit"));
}

TEST_F(PointerEvents, AThumbThatRolledAndNowRestsGivesWayThoughItTwitches) {
  Watch<Draggable>("panel");
  Touch(FingerDown, onA, 0);
  Touch(FingerMove, onA + Vec2(0, 18), 0);
  for (int second = 0; second < 3; ++second) {
    driver.Wait(1);
    Touch(FingerMove, onA + Vec2(second % 2, 18), 0);
  }
  Heard();
  Touch(FingerDown, onB, 1);
  EXPECT_THAT(Heard(), ElementsAre("panel end"));
  Touch(FingerMove, onB + Vec2(0, 20), 1);
  EXPECT_THAT(Heard(), ElementsAre("panel begin", "panel drag"));
}

TEST_F(PointerEvents, AMouseStaysAndNoticesWhatMovesUnderIt) {
  const Ref<Tappable> a = Watch("a");
  Input::Push({.kind = FingerDown, .position = onA});
  Input::Push({.kind = FingerUp, .position = onA});
  EXPECT_THAT(Heard(), ElementsAre("a enter", "a down", "a up", "a click"));
  a->GetObject().SetAnchoredPosition({0, 100});
  EXPECT_THAT(Heard(), ElementsAre("a exit"));
}

TEST_F(PointerEvents, AHandlerMayRemoveItsObjectAtAnyEvent) {
  const std::vector<std::string> all = {"enter", "down", "up", "click", "exit"};
  for (const bool destroys : {false, true})
    for (const std::string& fatal : all) {
      const Ref<Object> object = Show(R"(<image name="c" at="0 300" size="50"/>)");
      object->SetName("c");
      Watch(object)->reactions[fatal] = [=] { destroys ? object->Destroy() : object->SetActive(false); };
      driver.Tap(object);
      const std::vector<std::string> heard = Heard();
      ASSERT_THAT(heard, testing::Not(IsEmpty()));
      EXPECT_EQ(heard.back(), "c " + fatal);
    }
}

TEST_F(PointerEvents, AFailingHandlerEndsAloneAndADisabledOneLeavesItToTheParent) {
  const Ref<Tappable> failing = Watch("a"), healthy = Watch("a");
  failing->reactions["down"] = [] { throw std::runtime_error("broken"); };
  driver.Tap(onA);
  EXPECT_EQ(std::ranges::count(Heard(), "a click"), 2);
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("broken")));

  failing->SetEnabled(false);
  healthy->SetEnabled(false);
  Watch("panel");
  driver.Tap("a");
  EXPECT_THAT(Heard(), ElementsAre("panel enter", "panel down", "panel up", "panel click", "panel exit"));
}

TEST_F(PointerEvents, WhatComesUpWhereOneTapsTakesNoTapUntilItCouldBeSeen) {
  const Ref<Object> dialog = Show(R"(<image size="600 400"><CanvasGroup/></image>)");
  const Ref<CanvasGroup> group = dialog->Get<CanvasGroup>();
  dialog->SetName("dialog");
  Watch(dialog);
  Watch("a")->reactions["click"] = [=] { dialog->SetActive(true); };
  const auto open = [&] {
    dialog->SetActive(false);
    driver.Tap("a");
    Heard();
  };
  const auto takesTapAfter = [&](double seconds, Vec2 where) {
    driver.Wait(seconds);
    driver.Tap(where);
    return std::ranges::count(Heard(), "dialog click") == 1;
  };

  dialog->SetActive(false);
  for (int tap = 0; tap < 2; ++tap)
    for (const auto kind : {FingerDown, FingerUp}) Touch(kind, onA);
  EXPECT_THAT(Heard(), testing::Not(testing::Contains("dialog down"))) << "a double tap within one frame";
  EXPECT_FALSE(takesTapAfter(0.3, onA + Vec2(20, 20)));
  EXPECT_TRUE(takesTapAfter(0, onB)) << "elsewhere it takes one at once";

  open();
  EXPECT_TRUE(takesTapAfter(0.6, onA)) << "he has looked";

  // The time counts from when it can be seen, however late that is.
  group->SetAlpha(0.1f);
  open();
  EXPECT_FALSE(takesTapAfter(3, onA));
  group->SetAlpha(1);
  EXPECT_TRUE(takesTapAfter(0.6, onA));

  open();
  for (int tap = 0; tap < 4; ++tap) EXPECT_FALSE(takesTapAfter(0.1, onA)) << "a hammering thumb hasn't looked";
  EXPECT_TRUE(takesTapAfter(0.3, onA)) << "but gets through in the end";
  EXPECT_TRUE(takesTapAfter(0, onA));
}

TEST_F(PointerEvents, WhatHasChangedUnderAThumbThatTapsOnLetsItThroughLateAndAConfirmationOnlyAfterAPause) {
  const Ref<Tappable> a = Watch("a");
  const auto clicksOfTenTaps = [&] {
    std::ptrdiff_t clicks = 0;
    for (int tap = 0; tap < 10; ++tap) {
      driver.Tap(onA);
      clicks += std::ranges::count(Heard(), "a click");
      driver.Wait(0.3);
    }
    return clicks;
  };
  EXPECT_EQ(clicksOfTenTaps(), 10);
  Pointer::NoteNewFace(a->GetObject());
  const std::ptrdiff_t clicks = clicksOfTenTaps();
  EXPECT_TRUE(clicks >= 6 && clicks <= 8) << clicks;

  a->isForGood = true;
  EXPECT_EQ(clicksOfTenTaps(), 0);
  driver.Wait(1.3);
  driver.Tap(onA);
  EXPECT_THAT(Heard(), testing::Contains("a click"));
}

TEST_F(PointerEvents, WhatIsForGoodTakesNoThumbThatHasJustTappedSomethingElseThere) {
  Watch("a");
  const Ref<Tappable> confirm = Watch("b");
  confirm->isForGood = true;
  driver.Tap("a");
  driver.Get("a")->SetActive(false);
  driver.Get("b")->SetAnchoredPosition({-100, 0});
  const auto clicksAfter = [&](double seconds) {
    driver.Wait(seconds);
    driver.Tap(onA);
    return std::ranges::count(Heard(), "b click");
  };
  EXPECT_EQ(clicksAfter(0.9), 0);
  EXPECT_EQ(clicksAfter(0.9), 0);
  EXPECT_EQ(clicksAfter(0.9), 1) << "no button stays dead to a thumb that means it";

  Pointer::NoteNewFace(confirm->GetObject());
  EXPECT_EQ(clicksAfter(1), 0) << "it has become something else by itself";
  EXPECT_EQ(clicksAfter(1.6), 1) << "he has rested";
  confirm->reactions["click"] = [&] { Pointer::NoteNewFace(confirm->GetObject()); };
  EXPECT_EQ(clicksAfter(0.6), 1);
  EXPECT_EQ(clicksAfter(0.6), 1) << "his own tap has turned it";

  Watch("panel");
  confirm->SetActive(false);
  EXPECT_EQ(clicksAfter(0.6), 0);
  confirm->SetActive(true);
  EXPECT_EQ(clicksAfter(0.6), 0) << "something else was there meanwhile, and took a tap";

  driver.Wait(2);
  driver.Get("panel")->Get<Tappable>()->SetEnabled(false);
  confirm->SetActive(false);
  EXPECT_EQ(clicksAfter(0), 0);
  confirm->SetActive(true);
  EXPECT_EQ(clicksAfter(0.6), 1) << "a tap on nothing means nothing else";
}

TEST_F(PointerEvents, WhatChangesByItselfUnderAHeldFingerTakesNeitherThatTapNorTheNext) {
  const Ref<Tappable> spin = Watch("a");
  spin->isForGood = true;
  driver.Tap(onA);
  driver.Press(onA);
  Heard();
  Pointer::NoteNewFace(spin->GetObject());
  driver.Release();
  EXPECT_THAT(Heard(), ElementsAre("a up", "a exit"));
  driver.Tap(onA);
  driver.Wait(0.6);
  driver.Tap(onA);
  EXPECT_THAT(Heard(), testing::Not(testing::Contains("a click")));
}

TEST_F(PointerEvents, AfterADragWhatLiesWhereItBeganTakesATapAtOnce) {
  Watch<Draggable>("panel");
  Watch("a");
  Watch("b");
  driver.Drag(onB, onA);
  driver.Get("a")->SetActive(false);
  driver.Get("b")->SetAnchoredPosition({-100, 0});
  driver.Tap(onA);
  EXPECT_THAT(Heard(), testing::Contains("b click"));
}

TEST_F(PointerEvents, WhatTheWheelOrAKeyBringsUpTakesATapAtOnce) {
  Watch<Turnable>("panel");
  Watch("a");
  Watch("b");
  const Ref<Object> a = driver.Get("a"), b = driver.Get("b");
  b->SetAnchoredPosition({-100, 0});
  const std::tuple<const char*, InputEvent, int> cases[] = {
      {"the wheel", {.kind = Wheel, .position = onA, .wheel = {0, -1}}, 1},
      {"the wheel where nothing turns", {.kind = Wheel, .wheel = {0, -1}}, 0},
      {"a key", {.kind = KeyDown, .key = "escape"}, 1},
      {"a held key", {.kind = KeyDown, .key = "v", .repeat = true}, 0}};
  for (const auto& [what, event, clicks] : cases) {
    a->SetActive(true);
    b->SetActive(false);
    driver.Wait(2);
    driver.Tap(a);
    Input::Push(event);
    driver.WaitFrames();
    a->SetActive(false);
    b->SetActive(true);
    driver.Tap(onA);
    EXPECT_EQ(std::ranges::count(Heard(), "b click"), clicks) << what;
  }
}

TEST_F(PointerEvents, AHitTestFindsThingsWithoutACanvasUnlessAHigherCameraCoversThem) {
  const Ref<Object> body = Object::Create("body");
  Watch(body);
  Pointer::AddHitTest({body.Get(), [=, this](Vec2 point) { return Pointer::Hit{point == onA ? body : nullptr, 100}; }});

  showcase.camera->SetDepth(100);
  driver.Tap(onA);
  EXPECT_THAT(Heard(), testing::Contains("body click"));
  EXPECT_EQ(Pointer::ObjectAt(onB)->Name(), "b");
  showcase.camera->SetDepth(300);
  EXPECT_EQ(Pointer::ObjectAt(onA)->Name(), "icon");
}

}  // namespace
}  // namespace engine
