// Every path's reply, damaged, given to the screen that asks for it. REPLIES=200 makes the long run, over all paths,
// and FIRST_REPLY=57 begins with the seed that a failure names.

#include <iostream>
#include <set>
#include <sstream>

#include "engine/driving/Script.h"
#include "engine/platform/Preferences.h"
#include "game/app/Preview.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/sturdiness/Askers.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/RandomPlayer.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/Road.h"
#include "tests/game/support/RunLength.h"

namespace vexa {
namespace {

constexpr const char* kToken = "user_login_token";

/// Paths of which an unreadable reply is logged, but not told to the player.
const std::set<std::string_view> kMayBeSilent = {
    "major/get-stage",  // the previews hand on unread what the game's redirect reads
    "shop/get-shop",    // a pack that can't be read is left without its lines
    "test/give-chest",  // an example shows this crate of the developers'
};

TEST(DamagedReplies, EveryPathOfTheServerHasItsScreen) {
  std::set<std::string> paths;
  for (const Asker& asker : Askers()) paths.insert(asker.path);
  EXPECT_THAT(paths, testing::UnorderedElementsAreArray(server::SampleServer::ApiPaths()));
}

class DamagedRepliesTest : public GameTest, public testing::WithParamInterface<Asker> {
 protected:
  DamagedRepliesTest() : GameTest(IsOnTheRoad() ? Device::New : Device::HasTeam) {}

  static bool IsOnTheRoad() { return GetParam().screen == Asker::kRoad; }
  bool HasAsked() const { return !server.Requests(GetParam().path).empty(); }

  /// Finds the world from which each try begins.
  void Prepare() {
    if (GetParam().stage) server.Change(GetParam().stage);
    GetParam().prepare();
    if (IsOnTheRoad()) {
      Start();
      return FollowTheRoad([&] { world = server.Snapshot(); });
    }
    LogInWithoutMatches();
    world = server.Snapshot();
  }

  /// Has the screen ask for the path, and the server answer by this seed. The result says what was damaged.
  std::string GiveDamagedReply(int seed, bool restart) {
    if (restart) Reopen();
    server.Mend();
    server.ForgetRequests();
    server.Change([&](server::World& played) { played = world; });
    // The server's thread writes it before the reply leaves.
    const auto damage = std::make_shared<std::string>();
    const auto alter = [seed, damage](const std::string& body) {
      const DamagedReply reply = Damaged(body, seed);
      *damage = reply.damage;
      return reply.body;
    };
    server.Answer(GetParam().path, server::Fault::Altered(alter), 1);
    if (restart) StartWithNothingButTheToken();
    if (IsOnTheRoad())
      FollowTheRoad();
    else if (GetParam().screen != Asker::kStart)
      UseTheScreen();
    driver.WaitUntil([&] { return HasAsked(); });
    driver.WaitFrames(2);
    return *damage;
  }

  /// What a screen has kept of a reply may be read only at a tap.
  void ExpectAPageOrAPopUp(int seed) {
    const Ref<PageManager> pages = PageManager::Instance();
    RandomPlayer player(driver, seed);
    const auto isSettled = [&] {
      return pages->errorMessageManager->IsVisible() ||
             (pages->pageHolder->ChildCount() > 0 && !pages->loadingSpinner->IsLoadScreenShown());
    };
    driver.WaitUntil(isSettled);
    // A page that could read its data only in part looks like any other.
    const auto isException = [](const LogEntry& entry) { return entry.level == LogLevel::Exception; };
    if (!kMayBeSilent.contains(GetParam().path))
      EXPECT_TRUE(pages->errorMessageManager->IsVisible() || std::ranges::none_of(log, isException))
          << "nobody is told";
    const PageState page = CurrentPage();
    for (int move = 0; move < 4 && !pages->errorMessageManager->IsVisible(); ++move) {
      driver.Wait(0.7);
      const Ref<Modal> dialog = ModalManager::Instance()->CurrentModal();
      if (CurrentPage() == page) player.UseAControl(dialog ? &dialog->GetObject() : pages->pageHolder.Get());
    }
    driver.WaitUntil(isSettled);
    // An exception ends one tap or task alone, and must not leave the player shut in.
    const auto exception = std::ranges::find(log, LogLevel::Exception, &LogEntry::level);
    if (exception != log.end()) std::cout << "thrown: " << exception->text << std::endl;
    if (exception != log.end() && !IsOnTheRoad()) EXPECT_TRUE(player.FindTheWayHome()) << "shut in";
    if (IsOnTheRoad()) ExpectTheRoadToGoOn();
    ForgetLog();
  }

 private:
  /// The tutorial allows no way but its own, so a step that can't be ended is a hang.
  void ExpectTheRoadToGoOn() {
    const int goal = std::min(road::Step() + 2, road::kEnd);
    // A lie that can't be told from the truth, such as a youth who is said to be grown, holds until the next start.
    if (std::ranges::none_of(log, [](const LogEntry& entry) { return entry.level >= LogLevel::Error; })) Restart();
    for (int moves = 0; moves < 200 && road::Step() < goal; ++moves) road::Follow(driver);
    EXPECT_GE(road::Step(), goal) << "stranded: " << driver.Text("");
  }

  void StartWithNothingButTheToken() {
    const std::string token = Preferences::Text(kToken);
    Preferences::DeleteAll();
    Preferences::SetText(kToken, token);
    GetParam().prepare();
    Start();
  }

  void FollowTheRoad(const std::function<void()>& beforeEachMove = [] {}) {
    for (int moves = 0; !HasAsked(); ++moves) {
      if (moves > 600) throw DriverError(Format("the road ends in step {0}: {1}", road::Step(), driver.Text("")));
      beforeEachMove();
      road::Follow(driver);
    }
  }

  void UseTheScreen() {
    driver.WaitUntil([] { return PageManager::IsInstantiated(); });
    if (CurrentPage() > PageState::CONNECTING) {
      PageManager::Instance()->errorMessageManager->CloseError();
      PageManager::Instance()->loadingSpinner->Hide(true);
    }
    GetParam().prepare();
    const Ref<Preview> preview = Preview::Open(GetParam().screen);
    // An example that asks in its page's place waits for ever for a reply that is refused.
    driver.WaitUntil([&] { return preview->IsDone() || PageManager::Instance()->errorMessageManager->IsVisible(); });
    preview->GetObject().Destroy();
    for (const std::string& step : GetParam().steps) {
      driver.Wait(0.4);
      std::ostringstream unread;
      if (step.starts_with("do "))
        Script(step.substr(3)).Run(driver, unread);
      else
        TapWhenItIsThere(step);
    }
    if (!GetParam().call) return;
    driver.Wait(1);
    GetParam().call();
  }

  void TapWhenItIsThere(const std::string& path) {
    for (int tries = 0; tries < 60; ++tries, driver.Wait(0.25))
      if (TryToTap(driver, path)) return;
    driver.Tap(path);
  }

  server::World world;
};

TEST_P(DamagedRepliesTest, EndInAPageOrAPopUp) {
  Prepare();
  const bool alwaysRestarts = IsOnTheRoad() || GetParam().screen == Asker::kStart;
  const int first = RunLength("FIRST_REPLY", 0);
  for (int reply = first; reply < first + RunLength("REPLIES", 2) && !HasFailure(); ++reply) {
    // So that one reply a path already tries all kinds of damage.
    const int seed = reply * 1000 + static_cast<int>(std::hash<std::string>()(GetParam().path) % 1000);
    std::string damage;
    try {
      damage = GiveDamagedReply(seed, alwaysRestarts);
    } catch (const DriverError&) {
      // The session still believes an earlier lie, or remembers the deed.
      if (reply == first) throw;
      damage = GiveDamagedReply(seed, true);
    }
    // A crash leaves no other trace of its cause.
    std::cout << Format("reply {0}: {1}", reply, damage) << std::endl;
    EXPECT_NO_THROW(ExpectAPageOrAPopUp(seed)) << driver.Text("");
  }
  TakeErrors();
}

std::string NameOfCase(const testing::TestParamInfo<Asker>& info) {
  std::string name = Format("{0}_{1}", info.param.path, info.param.screen.substr(info.param.screen.rfind('/') + 1));
  std::ranges::replace_if(name, [](char letter) { return !std::isalnum(letter); }, '_');
  return name;
}

/// To open every screen takes minutes, so the short run is a sample.
std::vector<Asker> AskersOfThisRun() {
  std::vector<Asker> askers = Askers();
  if (RunLength("REPLIES", 0) == 0)
    std::erase_if(askers, [place = 0](const Asker&) mutable { return ++place % 9 > 0; });
  return askers;
}

INSTANTIATE_TEST_SUITE_P(Paths, DamagedRepliesTest, testing::ValuesIn(AskersOfThisRun()), NameOfCase);

}  // namespace
}  // namespace vexa
