/*
 * Plays dialogs in the running game over probe page A and checks both the order of the manager's
 * events and what is on screen. ShowWatched puts up a dialog whose listeners write to `told`; the
 * tests then let time pass through the driver and compare that list. ExpectOnly and ExpectNoDialog
 * check the two states in which things must come to rest. Tests that go through several cases in
 * one body empty `told` before the step they measure and end each round without a dialog.
 */
#include "engine/ui/CanvasGroup.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;

class ModalManagerTest : public ProbeTest {
 protected:
  // ExpectNoDialog relies on this page: it takes any page other than A as a sign that closing a
  // dialog also went back.
  ModalManagerTest() { Open(A); }

  // The listeners are added between SetModal, which ends the dialog before, and Show, which fires
  // the first event. Added earlier, they would hear the old dialog leave under the new name. They
  // copy `name`, since they are called after this method has returned.
  Ref<Modal> ShowWatched(const std::string& name) {
    const Ref<Modal> modal = Modals().SetModal(kDialog);
    Modals().OnShow().Add([=, this] { told.push_back(name + " shown"); });
    Modals().OnBeforeHide().Add([=, this] { told.push_back(name + " leaving"); });
    Modals().OnHide().Add([=, this] { told.push_back(name + " gone"); });
    Modals().Show();
    return modal;
  }
  void ExpectOnly(const Ref<Modal>& modal) {
    driver.Wait(1);
    // Stops here on an empty reference, as when a listener that should have opened the dialog was
    // never called; the lines below dereference it.
    ASSERT_TRUE(modal);
    EXPECT_EQ(Modals().CurrentModal(), modal);
    EXPECT_EQ(driver.Get("modalHolder")->ChildCount(), 1);
    EXPECT_EQ(CanvasGroup::AlphaOf(modal->GetObject()), 1);
  }
  void ExpectNoDialog() {
    EXPECT_FALSE(Modals().ModalIsVisible());
    EXPECT_FALSE(driver.Sees("backgroundGroup"));
    EXPECT_EQ(CurrentPage(), A);
  }

  std::vector<std::string> told;
};

TEST_F(ModalManagerTest, ADialogThatIsShownAgainFadesInOverItsDim) {
  const Ref<Modal> modal = ShowWatched("a");
  EXPECT_EQ(CanvasGroup::AlphaOf(*driver.Get("backgroundGroup")), 0);
  ExpectOnly(modal);
  // The second Show starts the dialog's own fade again but leaves the dim layer fully opaque, so
  // the page behind doesn't flash up.
  Modals().Show();
  driver.WaitFrames();
  EXPECT_LT(CanvasGroup::AlphaOf(modal->GetObject()), 0.5);
  EXPECT_EQ(CanvasGroup::AlphaOf(*driver.Get("backgroundGroup")), 1);
}

TEST_F(ModalManagerTest, BackClosesTheDialogOnceItHasFadedInAndKeepsThePage) {
  const Ref<Modal> modal = ShowWatched("a");
  std::vector<float> fade;
  Modals().OnHideFade().Add([&](float value) { fade.push_back(value); });
  // Pressed while the dialog still fades in, so it has no effect. The tap on "toB" then fails
  // because the dialog covers the page.
  driver.Key("escape");
  ExpectOnly(modal);
  EXPECT_THROW(driver.Tap("toB"), DriverError);

  driver.Key("escape");
  // The second press falls into the fade-out. It must neither announce the leaving twice nor reach
  // the page and go back from A.
  driver.Key("escape");
  EXPECT_THAT(told, ElementsAre("a shown", "a leaving"));
  driver.Wait(1);
  EXPECT_THAT(told, ElementsAre("a shown", "a leaving", "a gone"));
  // Equal neighbours are allowed, but the value may never rise. Had no value been reported, size()
  // - 1 would wrap round and at() would throw, so a missing fade fails too.
  EXPECT_TRUE(std::ranges::is_sorted(fade, std::greater()));
  EXPECT_EQ(fade.at(fade.size() - 1), 0);
  ExpectNoDialog();
}

TEST_F(ModalManagerTest, ADialogTakesOverWhateverTheLastOneIsDoing) {
  const struct {
    const char* what;
    double seconds;
    bool hides;
  } cases[] = {{"fading in", 0.1, false}, {"shown", 1, false}, {"fading out", 1, true}};
  // After 0.1 seconds the dialog is still fading in, after 1 it is fully shown. The last case taps
  // "close" at that point, so "b" arrives during the fade-out. In each case "a" must be gone
  // before "b" is shown.
  for (const auto& [what, seconds, hides] : cases) {
    SCOPED_TRACE(what);
    ShowWatched("a");
    driver.Wait(seconds);
    // Cleared before the tap, because in the last case "a leaving" comes from the tap and not from
    // the dialog that takes over.
    told.clear();
    if (hides) driver.Tap("close");
    ExpectOnly(ShowWatched("b"));
    EXPECT_THAT(told, ElementsAre("a leaving", "a gone", "b shown"));
    Modals().HideInstantly();
  }
}

// Runs the four pairings of event and way to close. Even when "b" is opened from OnBeforeHide, in
// the middle of closing "a", "a gone" must come before "b shown". The counter shows that a
// listener added after the opening one is still called, and just once.
TEST_F(ModalManagerTest, AListenerMayOpenTheNextDialog) {
  for (const auto event : {&ModalManager::OnBeforeHide, &ModalManager::OnHide})
    for (const auto close : {&ModalManager::Hide, &ModalManager::HideInstantly}) {
      Ref<Modal> next;
      int laterListener = 0;
      ShowWatched("a");
      driver.Wait(1);
      told.clear();
      (Modals().*event)().Add([&] { next = ShowWatched("b"); });
      (Modals().*event)().Add([&] { ++laterListener; });
      (Modals().*close)();
      driver.Wait(1);
      ExpectOnly(next);
      EXPECT_THAT(told, ElementsAre("a leaving", "a gone", "b shown"));
      EXPECT_EQ(laterListener, 1);
      Modals().HideInstantly();
    }
}

TEST_F(ModalManagerTest, WhatOpensByItselfWaitsItsTurnAndWhatAPlayerOpensDoesnt) {
  ShowWatched("menu");
  for (const std::string name : {"crate", "rating"}) Modals().OpenWhenFree([=, this] { ShowWatched(name); });
  driver.Wait(1);
  EXPECT_THAT(told, ElementsAre("menu shown"));
  // A direct request replaces the menu at once and leaves the queue alone. Each later close lets
  // one waiting dialog through, in the order in which they were queued.
  ShowWatched("help");
  driver.Wait(1);
  EXPECT_THAT(told, ElementsAre("menu shown", "menu leaving", "menu gone", "help shown"));
  for (const std::string next : {"crate shown", "rating shown"}) {
    driver.Tap("close");
    driver.Wait(1);
    EXPECT_EQ(told.back(), next);
  }
}

TEST_F(ModalManagerTest, AFailingListenerLeavesNoDimLayer) {
  ShowWatched("a");
  // Thrown at the end of the fade-out, when the dialog is on its way out. The manager must still
  // finish clearing up and report one error.
  Modals().OnHide().Add([] { throw std::runtime_error("broken"); });
  driver.Wait(1);
  driver.Tap("close");
  driver.Wait(1);
  EXPECT_EQ(TakeErrors().size(), 1);
  ExpectNoDialog();
}

// Covers a dialog destroyed during its fade-in and one fully shown. Nobody asked the manager to
// hide it, so no hide event is told, yet the dim layer must go. The final tap through GoTo would
// fail if something still covered the page.
TEST_F(ModalManagerTest, ADialogThatDestroysItselfFreesThePageInThatFrame) {
  for (const double seconds : {0.1, 1.0}) {
    const Ref<Modal> modal = ShowWatched("a");
    driver.Wait(seconds);
    told.clear();
    modal->GetObject().Destroy();
    driver.WaitFrames();
    ExpectNoDialog();
    driver.Wait(1);
    EXPECT_THAT(told, ElementsAre());
  }
  GoTo(B);
}

TEST_F(ModalManagerTest, ATypeWithoutATemplateIsAPlaceholderThatCloses) {
  for (const char* way : {"closeButton", "closeIcon"}) {
    Modals().SetModalAndShow(ModalType::SKINTRADEHELP);
    driver.Wait(1);
    EXPECT_EQ(Modals().CurrentModal()->modalType, ModalType::SKINTRADEHELP);
    EXPECT_TRUE(driver.Sees("text:Coming soon"));
    driver.Tap(way);
    driver.Wait(1);
    ExpectNoDialog();
  }
}

TEST_F(ModalManagerTest, ANumberThatNamesNoDialogOnlyClosesTheLastOne) {
  ShowWatched("a");
  // The dialog on screen is closed although nothing can replace it, and the manager must be able
  // to open "b" afterwards.
  Modals().SetModalAndShow(ModalType{5});
  EXPECT_THAT(TakeErrors(), ElementsAre("Modal definition doesnt exist. Current State>>5"));
  ExpectNoDialog();
  ExpectOnly(ShowWatched("b"));
}

TEST_F(ModalManagerTest, OnlyARealRewardOpensADialog) {
  // Null and an empty array open nothing and never call back. For the object the callback is
  // checked after hiding, since it belongs to the end of the dialog.
  for (const auto& [reward, opens] : {std::pair("null", false), {"[]", false}, {R"({"is_crate": true})", true}}) {
    bool calledBack = false;
    Modals().ShowRewardModal(*ParseJson(reward), nullptr, [&] { calledBack = true; });
    EXPECT_EQ(bool(Modals().CurrentModal()), opens) << reward;
    Modals().HideInstantly();
    EXPECT_EQ(calledBack, opens) << reward;
  }
}

}  // namespace
}  // namespace vexa
