// A player who does anything, against a server that fails, stalls and lies. Each seed begins at another point of the
// game. SEEDS=100 MOVES=1000 makes the long run, which must come by every page and dialog.

#include <malloc.h>

#include <iostream>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/core/Scene.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/driving/Finder.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Canvas.h"
#include "game/app/Config.h"
#include "game/character/PhotoShoot.h"
#include "game/identity/logo/LogoCacheManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/RandomPlayer.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/RunLength.h"

namespace vexa {
namespace {

using server::Fault;

/// The pages and dialogs to which no tap of a player leads, besides the older generations.
const std::set<std::string> kOutOfReach = {
    "Pages/PageNotImplemented_Page",   // stands in for the states without a page
    "Pages/RecoveredTeamSelect_Page",  // nothing opens it
    "Pages/Test_Page",                 // this and the next two are the developers'
    "Modals/APICallStatsTest_Modal",
    "Modals/ErrorLoggingTest_Modal",
};

class RandomPlay : public GameTest, public testing::WithParamInterface<int> {
 protected:
  explicit RandomPlay(Device device = Device::HasTeam) : GameTest(device) {}

  void Launch() {
    Start();
    pages = PageManager::Instance();
    app->At(Phase::AfterFrame).Add([this] { CheckFrame(); });
  }

  void Play(RandomPlayer& player, Random dice, int moves) {
    server.FailAtRandom("*", GetParam() % 4 == 1 ? 0.35 : 0.06, GetParam());
    for (int move = 0; move < moves && !HasFailure(); ++move, ++movesMade) {
      // These of the developer page ask for what no mended server ends.
      for (const char* name : {"errorTestBtn", "infiniteLoadErrorTestBtn", "tutorialTestBtn"})
        if (const Ref<Object> button = Config::ADMIN() ? driver.Find(name) : nullptr) button->SetActive(false);

      const int mishap = dice.Range(0, 100);
      if (mishap < 2) server.Answer("*", Fault::Late(dice.Range(1, 16)), 1);
      if (mishap >= 97 && serverLies) LieOnce(dice.Range(0, 1'000'000));
      if (leavesTheApp && mishap >= 60 && mishap < 62) driver.PauseFor(dice.Range(1, 100'000));
      // At any moment, as a tapped notification may open a page.
      if (mishap == 50 && Config::ADMIN()) pages->ShowPage(PageState::Test);
      player.MakeAMove();
      player.Hesitate();
    }
    server.Mend();
    // Failed calls are logged as errors. An exception is a fault of ours, unless it is a lie found out at a tap.
    for (const LogEntry& entry : log)
      if (entry.level == LogLevel::Exception && !serverLies) ADD_FAILURE() << entry.text;
    TakeErrors();
  }

  void FindTheWayHome() {
    ASSERT_TRUE(RandomPlayer(driver, 0).FindTheWayHome())
        << pages->GetHistoryString(3) << ": " << driver.Text("") << "\n"
        << finder::WhyNotReachable(*driver.Get("topBar/homeBtn"));
    WaitForPage(PageState::HOME);
    driver.Wait(8);
    if (CurrentPage() == PageState::VORNIXSTAGE) {
      // The ceremony of a prize that was claimed just before leaving.
      driver.Tap("continueBtn");
      WaitForPage(PageState::HOME);
      driver.Wait(8);
    }
    EXPECT_TRUE(driver.Sees("LootBoxProgress")) << "home has no data";
    TakeErrors();
  }

  Ref<PageManager> pages;
  bool serverLies = false;
  /// To come back minutes or a day later.
  bool leavesTheApp = false;
  static inline std::set<std::string> reached;
  static inline int movesMade = 0;

 private:
  void LieOnce(int seed) {
    server.Answer("*", Fault::Altered([seed](const std::string& body) { return Damaged(body, seed).body; }), 1);
  }

  void CheckFrame() {
    if (HasFailure()) return;
    const int pageCount = pages->pageHolder->ChildCount();
    // For one frame between two pages there is none, and for two more when the first leads on at once, as the film may.
    framesWithoutPage = pageCount == 0 ? framesWithoutPage + 1 : 0;
    EXPECT_LE(pageCount, 1);
    EXPECT_LE(framesWithoutPage, 3);
    if (const PageDefinition* page = pages->GetPageConfig().GetPageDefinition(CurrentPage()))
      reached.insert(page->loadPath);

    const Ref<ModalManager> modals = ModalManager::Instance();
    int dialogCount = 0;
    for (const Ref<Modal>& dialog : modals->GetObject().GetAllBelow<Modal>(Inactive::Include)) {
      // A selector holds its filters' dialogs itself.
      dialogCount += !dialog->GetObject().Parent()->GetInParents<Modal>();
      if (dialog->IsActiveAndEnabled())
        reached.insert(modals->GetModalConfig().GetModalDefinition(dialog->modalType)->loadPath);
    }
    EXPECT_EQ(dialogCount, modals->CurrentModal() ? 1 : 0);
    // A crate comes out when its pictures are there, and the load screen stays over the page until then.
    const bool isCrateToCome =
        modals->IsShowingRewardModal() && !modals->ModalIsVisible() && pages->loadingSpinner->IsLoadScreenShown();
    EXPECT_EQ(modals->Get<Canvas>()->IsShown(), dialogCount == 1 && !isCrateToCome)
        << "the dim layer and the dialog go together";

    // After a lie the load screen's time-out may be what tells the player.
    const bool waitsForNothing = pageCount == 1 && pages->loadingSpinner->IsLoadScreenShown() &&
                                 !pages->errorMessageManager->IsVisible() && server.HeldCount() == 0;
    secondsOfIdleLoading = waitsForNothing ? secondsOfIdleLoading + Clock::DeltaTime() : 0;
    EXPECT_LT(secondsOfIdleLoading, serverLies ? 11 : 3) << "no reply is due, and all resends have had their time";

    // A reply that came late may have been handed over in this very frame.
    const bool saysTimeOut = pages->errorMessageManager->IsVisible() && driver.Sees("pageLoadLook");
    EXPECT_FALSE(saysTimeOut && !saidTimeOut && !serverLies && secondsWithoutHeld > 0.5)
        << "a time-out, though the server has answered everything";
    saidTimeOut = saysTimeOut;
    secondsWithoutHeld = server.HeldCount() ? 0 : secondsWithoutHeld + Clock::DeltaTime();

    ASSERT_TRUE(pages->topBar && pages->topBar->IsActiveAndEnabled());
    if (const Ref<GamePage> page = pages->CurrentPageInfo().page; page && !MovesTheTopBar(page->pageState))
      EXPECT_EQ(pages->topBar->canvas->IsShown(), page->showTopAppBar);
    if (HasFailure()) ADD_FAILURE() << "at " << pages->GetHistoryString(3) << ": " << driver.Text("");
  }

  /// The viewer puts it away while a match plays, and the gamer room during a training or a reveal. The logo's editor
  /// brings it for a team that has a logo.
  static bool MovesTheTopBar(PageState page) {
    return page == PageState::MATCHVIEWER || page == PageState::GAMEROOM || page == PageState::LOGOCREATOR ||
           TutorialManager::IsRunning();
  }

  int framesWithoutPage = 0;
  double secondsOfIdleLoading = 0, secondsWithoutHeld = 0;
  bool saidTimeOut = false;
};

class RandomPlayTest : public RandomPlay {
 public:
  static void TearDownTestSuite() {
    std::vector<std::string> missed;
    int screens = 0;
    for (const char* folder : {"Pages", "Modals"})
      for (const std::string& path : Assets::List(folder, ".xml", true)) {
        if (path.find("/older/") != std::string::npos || kOutOfReach.contains(path)) continue;
        ++screens;
        if (!reached.contains(path)) missed.push_back(path);
      }
    std::cout << Format("{0} moves reached {1} of {2} pages and dialogs. Never reached: {3}\n", movesMade,
                        screens - std::ssize(missed), screens, Join(missed, " "));
    if (movesMade >= 100'000) EXPECT_THAT(missed, testing::IsEmpty());
  }

 protected:
  RandomPlayTest() : RandomPlay(IsNewPlayer() ? Device::New : Device::HasTeam) {}

  static bool IsNewPlayer() { return GetParam() % 10 == 9; }
};

TEST_P(RandomPlayTest, LeavesTheGameWholeAndUsable) {
  const std::vector<std::string> scenes = server::SceneNames();
  // The step is prime to their number, so that a few seeds already meet different tournaments.
  const std::string scene = scenes[GetParam() * 11 % scenes.size()];
  SCOPED_TRACE(IsNewPlayer() ? "a new player" : scene);
  if (!IsNewPlayer()) server.Change([&](server::World& world) { StageScene(world, scene); });
  if (GetParam() % 5 == 4)
    server.Change([](server::World& world) { world.teams.front().engagementAction = "app_rating"; });
  if (GetParam() % 7 == 2) Settings::Set("hints", "on");
  Launch();
  if (!IsNewPlayer()) LogIn();
  // The developer page brings more dialogs and pop-ups within reach.
  Config::Testing().ENABLE_ADMIN_SIMULATION = GetParam() % 10 == 3;

  serverLies = GetParam() % 3 > 0;
  leavesTheApp = true;
  RandomPlayer player(driver, GetParam());
  Play(player, Random(GetParam()), RunLength("MOVES", 100));
  if (!HasFailure() && !TutorialManager::IsRunning()) FindTheWayHome();

  // Last, as there is no way back from it.
  server.Answer("*", Fault::Deprecated());
  Play(player, Random(GetParam()), 10);
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayTest, testing::Range(0, RunLength("SEEDS", 2)));

class DeadEndTest : public GameTest {};

TEST_F(DeadEndTest, ARequestThatFailsAgainOffersTheWayHome) {
  LogInWithoutMatches();
  server.Answer("staff/get", Fault::Status(400));
  PageManager::Instance()->ShowPage(PageState::STAFFTALENTTREE);
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("errorMessageManager/homeButton"));
  driver.Tap("errorMessageManager/generalButton");
  driver.Wait(2);
  driver.Tap("errorMessageManager/homeButton");
  WaitForPage(PageState::HOME);
  TakeErrors();
}

class RandomPlayLeakTest : public RandomPlay {
 protected:
  /// All that outlasts a page, by path. What the page itself holds follows the team's deeds, and goes with it.
  std::multiset<std::string> LastingObjects() const {
    std::multiset<std::string> paths;
    Scene::Search(Inactive::Include, [&](Object& object) {
      // The studio keeps each weapon that it has photographed.
      if (!object.IsWithin(*pages->pageHolder) && !object.IsWithin(pages->photoShoot->GetObject()))
        paths.insert(object.Path());
      return false;
    });
    return paths;
  }

  /// Without the way back, which has no limit, the pictures that are cached, and what the test has gathered.
  std::int64_t HeapBytes() {
    pages->HistoryClear();
    server.ForgetRequests();
    ForgetLog();
    for (const server::Team& team : server.Snapshot().teams) LogoCacheManager::Instance().RemoveLogoFromMemory(team.id);
    Assets::ReleaseUnused();
    MemoryBudget::Current().EvictAll();
    driver.WaitFrames();
    return mallinfo2().uordblks;
  }
};

/// New ground brings models, shaders and letters that are kept on purpose. So he plays the same world the same way
/// again and again: then all that stays is a leak.
TEST_P(RandomPlayLeakTest, LeavesNothingBehind) {
  Launch();
  LogIn();
  const server::World world = server.Snapshot();
  const std::multiset<std::string> objects = LastingObjects();
  constexpr std::int64_t kLevel = 128 * 1024;
  std::int64_t growth = kLevel;
  for (int round = 0; round < 10 && growth >= kLevel && !HasFailure(); ++round) {
    const std::int64_t bytes = HeapBytes();
    RandomPlayer player(driver, GetParam());
    Play(player, Random(GetParam()), RunLength("MOVES", 40));
    server.Change([&](server::World& played) { played = world; });
    FindTheWayHome();
    EXPECT_THAT(LastingObjects(), testing::ContainerEq(objects));
    growth = std::abs(HeapBytes() - bytes);
  }
  EXPECT_LT(growth, kLevel);
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayLeakTest, testing::Range(0, RunLength("SEEDS", 1)));

}  // namespace
}  // namespace vexa
