/*
 * Holds a finger on one control in each of three pages and a dialog, and checks that something
 * visible changes before the finger is lifted. Each place gets a second after opening, so that the
 * look at rest isn't taken from a page that has only just appeared.
 */
#include "engine/core/Scene.h"
#include "engine/ui/Graphic.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class TouchTest : public GameTest {
 protected:
  TouchTest() { LogInWithoutMatches(); }

  /// Presses the first, and looks whether the second shrinks or changes its colour while the finger is down.
  void ExpectAnAnswer(const std::string& place, const std::string& face) {
    const Object& shown = *driver.Find(face);
    // Reads the live object at each call. Scale and tint are compared as a pair, so a change of
    // either one is enough.
    const auto look = [&] { return std::pair(shown.LocalScale(), shown.Get<Graphic>()->Tint()); };
    const auto atRest = look();
    driver.Press(place);
    driver.Wait(0.2);
    EXPECT_NE(look(), atRest) << place;
    driver.Release();
  }
};

TEST_F(TouchTest, WhatCanBeTappedAnswersBeforeTheFingerIsLifted) {
  Open(PageState::INBOX);
  driver.Wait(1);
  ExpectAnAnswer("buttonUpdateMessageLabel", "buttonUpdateMessageLabel/buttonGraphics");
  Open(PageState::PLAYERSOVERVIEW);
  driver.Wait(1);
  ExpectAnAnswer("ByReflexes", "ByReflexes");
  Open(PageState::GAMEROOM);
  driver.Wait(1);
  ExpectAnAnswer("academyHandle", "academyHandle");
  ModalManager::Instance()->SetModal(ModalType::RATEUS);
  ModalManager::Instance()->Show();
  driver.Wait(1);
  ExpectAnAnswer("faces 3", "faces 3/face");
}

}  // namespace
}  // namespace vexa
