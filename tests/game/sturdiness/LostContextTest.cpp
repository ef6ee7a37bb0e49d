#include "tests/engine/support/LostContext.h"

#include "engine/draw/Screen.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/engine/support/PictureDifference.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// A phone that took the graphics away while the game was in the background.
class LostContextInGameTest : public GameTest {
 protected:
  /// Pictures of skins and players come one after the other.
  static constexpr double kUntilAllHasCome = 8;
  /// The two ways in which the software renderer draws the same differ by up to so much.
  static constexpr int kSameToTheEye = 3;

  Bitmap PictureOf(PageState page) {
    Open(page);
    driver.Wait(1);
    return Screen::Picture();
  }

  void LoseContextHere(const char* page) {
    driver.Wait(kUntilAllHasCome);
    const Bitmap before = Screen::Picture();
    LoseContext();
    EXPECT_LE(LargestDifference(before, Screen::Picture()), kSameToTheEye) << page;
  }
};

TEST_F(LostContextInGameTest, PagesLookAsBeforeAndSoDoesTheOneOpenedNext) {
  LogIn();
  const Bitmap settings = PictureOf(PageState::SETTINGS);
  Open(PageState::HOME);
  LoseContextHere("home");
  Open(PageState::PLAYER_INVENTORY);
  LoseContextHere("skins");
  Open(PageState::PLAYER, PageOptions().Add("player_id", OwnTeam().players.front().id));
  LoseContextHere("player");
  EXPECT_LE(LargestDifference(settings, PictureOf(PageState::SETTINGS)), kSameToTheEye);
}

}  // namespace vexa
