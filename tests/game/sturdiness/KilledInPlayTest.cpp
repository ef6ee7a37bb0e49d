// The game and its sample server are killed amid random play. KILLS=200 makes the long run.

#include <filesystem>

#include "engine/platform/Settings.h"
#include "engine/platform/Web.h"
#include "game/app/DataManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/RandomPlayer.h"
#include "tests/game/support/RunLength.h"

namespace vexa {
namespace {

namespace fs = std::filesystem;

/// Between them they show what every deed of an established team changes.
constexpr const char* kViews[] = {"settings/get-settings", "player/get-players",  "team/get-skins",
                                  "tactics/get-cards",     "tactics/get-tactics", "tactics/get-map-priority",
                                  "ladder/get-ladder",     "youth/get",           "staff/get",
                                  "team/get-sponsor",      "team/get-home",       "message/get-messages",
                                  "team/get-trade-offers", "skin/get-store",      "team/get-game-room"};

class KilledInPlayTest : public GameTest {
 protected:
  ~KilledInPlayTest() override { Reopen(); }

  void StartBoth() {
    kept.emplace(
        server::Options{.clock = Clock::Utc, .adoptUnknownTokens = true, .saveFolder = data.Path() + "/server"});
    Settings::Set("api-url", kept->ApiUrl());
  }

  std::vector<std::string> Views(const std::string& token) {
    std::vector<std::string> replies;
    for (const char* path : kViews) replies.push_back(kept->Ask(path, {{"token", token}}));
    return replies;
  }

  /// Only what is on the disk at this moment is left: nothing that either writes as it ends.
  void Kill(const std::function<void()>& lastLook) {
    const TemporaryFolder left;
    std::error_code fileWasBeingReplaced;
    do {
      fs::remove_all(left.Path());
      fs::copy(data.Path(), left.Path(), fs::copy_options::recursive, fileWasBeingReplaced);
    } while (fileWasBeingReplaced);
    lastLook();
    Reopen();
    kept.reset();
    fs::remove_all(data.Path());
    fs::copy(left.Path(), data.Path(), fs::copy_options::recursive);
  }

  std::optional<server::SampleServer> kept;
};

TEST_F(KilledInPlayTest, TheSameTeamComesBackWithAllThatItDid) {
  Random dice(1);
  RandomPlayer player(driver, 1);
  StartBoth();
  LogIn();
  const std::int64_t team = DataManager::Instance().GetUser().id;
  for (int kill = 0; kill < RunLength("KILLS", 2) && !HasFailure(); ++kill) {
    SCOPED_TRACE(Format("kill {0}", kill));
    for (int moves = dice.Range(1, 30); moves > 0; --moves) {
      player.Hesitate();
      player.MakeAMove();
    }
    // A deed that is still on its way may be lost, for it hasn't been shown as done.
    driver.WaitUntil([] { return Web::PendingCount() == 0; });
    const std::string token = DataManager::Instance().ApiToken();
    std::vector<std::string> before;
    Kill([&] { before = Views(token); });

    StartBoth();
    const std::vector<std::string> after = Views(token);
    for (size_t view = 0; view < after.size(); ++view) EXPECT_TRUE(after[view] == before[view]) << kViews[view];
    LogIn();
    EXPECT_EQ(DataManager::Instance().GetUser().id, team);
    EXPECT_EQ(DataManager::Instance().CASH(), kept->Snapshot().FindTeam(team)->cash);
  }
}

}  // namespace
}  // namespace vexa
