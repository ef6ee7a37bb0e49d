#pragma once

#include <gmock/gmock.h>

#include "tests/game/support/RunningGame.h"

namespace vexa {

/// The fixture for all that a player does. An error or exception that is logged and not taken with `TakeErrors` fails
/// the test. A failed test leaves a picture of its last screen.
///
///     class InboxTest : public GameTest {};
///     TEST_F(InboxTest, OpensFromHome) {
///       LogIn();
///       driver.Tap("buttonMainMenu");
///       driver.Wait(1);
///       driver.Tap("inboxBtn");
///       WaitForPage(PageState::INBOX);
///       EXPECT_EQ(server.Requests("message/get-messages").size(), 1);
///     }
class GameTest : public testing::Test, protected RunningGame {
 protected:
  explicit GameTest(Device device = Device::HasTeam) : RunningGame(device) {}
  ~GameTest() override;
};

}  // namespace vexa
