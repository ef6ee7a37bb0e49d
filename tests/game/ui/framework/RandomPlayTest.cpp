// A player who taps and presses keys at random, against a server that fails and stalls. SEEDS=500 tries that many.

#include <malloc.h>

#include <cstdlib>

#include "engine/assets/Assets.h"
#include "engine/core/Random.h"
#include "engine/core/Scene.h"
#include "engine/platform/Finder.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "game/app/Config.h"
#include "game/character/PhotoShoot.h"
#include "game/identity/logo/LogoCacheManager.h"
#include "game/ui/framework/ErrorMessageManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/LoadSpinner.h"
#include "game/ui/framework/ModalManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/TopBarV3.h"
#include "game/ui/toolkit/ButtonClickBehaviour.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class RandomPlayTest : public GameTest, public testing::WithParamInterface<int> {
 protected:
  RandomPlayTest() {
    LogIn();
    pages = PageManager::Instance();
    // The developer page brings more dialogs and pop-ups within reach.
    Config::Testing().ENABLE_ADMIN_SIMULATION = GetParam() % 2;
    app->At(Phase::AfterFrame).Add([this] { CheckFrame(); });
  }

  void Play(int moves) {
    server.FailAtRandom("*", 0.35, GetParam());
    for (int move = 0; move < moves && !HasFailure(); ++move) {
      MakeAMove();
      Hesitate();
    }
    server.Mend();
    // Failed calls are logged as errors; an exception is a fault of ours.
    for (const LogEntry& entry : log) EXPECT_NE(entry.level, LogLevel::Exception) << entry.text;
    TakeErrors();
  }

  /// As a player would who wants to get out of whatever is on screen.
  void FindTheWayHome() {
    for (int attempt = 0; attempt < 6; ++attempt) {
      driver.Wait(pages->loadingSpinner->IsLoadScreenShown() ? 12 : 2);
      if (pages->errorMessageManager->IsVisible())
        driver.Tap("generalButton");
      else if (driver.Sees("StaffModal"))
        driver.Tap("StaffModal/continueBtn");
      else if (ModalManager::Instance()->CurrentModal() || !driver.Sees("topBar/homeBtn"))
        driver.Key("escape");
      else if (!pages->loadingSpinner->IsLoadScreenShown())
        break;
    }
    driver.Tap("topBar/homeBtn");
    WaitForPage(PageState::HOME);
    driver.Wait(8);
    EXPECT_THAT(driver.Texts("lootBoxAvailableTxt"), testing::Not(testing::IsEmpty()));
    TakeErrors();
  }

  int ObjectCount() {
    // How many matches are listed depends on what was played.
    driver.Get("fixtureElementsContainer")->DestroyChildren();
    int count = 0;
    for (Object* root : Scene::Current().Roots())
      if (root->Name().starts_with("Scene")) root->Search(Inactive::Include, [&](Object&) { return !++count; });
    // The studio keeps each weapon that it has photographed.
    pages->photoShoot->GetObject().Search(Inactive::Include, [&](Object&) { return !--count; });
    return count;
  }

  /// Without the way back, which has no limit, the pictures that are cached, and what the test has gathered.
  std::int64_t HeapBytes() {
    pages->HistoryClear();
    server.ForgetRequests();
    ForgetLog();
    for (const server::Team& team : server.Snapshot().teams) LogoCacheManager::Instance().RemoveLogoFromMemory(team.id);
    Assets::ReleaseUnused();
    return mallinfo2().uordblks;
  }

 private:
  void MakeAMove() {
    // These two of the developer page ask for failures that no mended server ends.
    for (const char* name : {"errorTestBtn", "infiniteLoadErrorTestBtn"})
      if (const Ref<Object> button = driver.Find(name)) button->SetActive(false);

    const int kind = dice.Range(0, 100);
    if (kind < 10) return driver.Tap(driver.PointOf(pages->topBar->buttonMainMenu));
    // At any moment, as a tapped notification may open a page.
    if (kind < 16 && Config::ADMIN()) return pages->ShowPage(PageState::Test);
    if (kind < 70) return TapAButton();
    if (kind < 78) return driver.Tap(Vec2(dice.Range(0, 1280), dice.Range(0, 720)));
    if (kind < 90) return driver.Key(std::array{"escape", "backspace", "mouse 3"}[dice.Range(0, 3)]);
    if (kind < 96) return server.Answer("*", server::Fault::Late(dice.Range(1, 16)), 1);
    driver.Wait(11);
  }

  /// Often too briefly for what is moving to come to rest.
  void Hesitate() {
    if (dice.Range(0, 4) == 0) return driver.WaitFrames(dice.Range(0, 4));
    for (int frames = 0; frames < 120 && pages->loadingSpinner->IsLoadScreenShown(); ++frames) driver.WaitFrames();
    driver.WaitFrames(dice.Range(0, 20));
  }

  /// Mostly one that a finger can reach.
  void TapAButton() {
    std::vector<Vec2> all, reachable;
    for (const Ref<Button>& button : Scene::FindAll<Button>()) {
      // A list's rows may lie off the screen.
      const std::optional<Vec2> point = finder::ScreenPoint(button->GetObject());
      if (!point) continue;
      all.push_back(*point);
      const Ref<Graphic> hit = Graphic::HitAt(all.back());
      if (hit && hit->GetObject().IsWithin(button->GetObject())) reachable.push_back(all.back());
    }
    const std::vector<Vec2>& points = reachable.empty() || dice.Range(0, 8) == 0 ? all : reachable;
    driver.Tap(points[dice.Range(0, int(points.size()))]);
  }

  void CheckFrame() {
    if (HasFailure()) return;
    const size_t pageCount = Scene::FindAll<GamePage>(Inactive::Include).size();
    // For one frame between two pages there is none.
    framesWithoutPage = pageCount == 0 ? framesWithoutPage + 1 : 0;
    EXPECT_LE(pageCount, 1);
    EXPECT_LE(framesWithoutPage, 2);

    const Ref<ModalManager> modals = ModalManager::Instance();
    // A selector holds its filters' dialogs itself.
    const auto standsAlone = [](const Ref<Modal>& modal) {
      return !modal->GetObject().Parent()->GetInParents<Modal>();
    };
    const auto dialogCount = std::ranges::count_if(Scene::FindAll<Modal>(Inactive::Include), standsAlone);
    EXPECT_EQ(dialogCount, modals->CurrentModal() ? 1 : 0);
    EXPECT_EQ(modals->Get<Canvas>()->IsShown(), dialogCount == 1) << "the dim layer and the dialog go together";

    const bool waitsForNothing = pageCount == 1 && pages->loadingSpinner->IsLoadScreenShown() &&
                                 !pages->errorMessageManager->IsVisible() && server.HeldCount() == 0;
    secondsOfIdleLoading = waitsForNothing ? secondsOfIdleLoading + Clock::DeltaTime() : 0;
    EXPECT_LT(secondsOfIdleLoading, 3) << "no reply is due, and all resends have had their time";

    ASSERT_TRUE(pages->topBar && pages->topBar->IsActiveAndEnabled());
    // The viewer puts the bar away while a match plays, and the gamer room during a training or a reveal.
    const Ref<GamePage> page = pages->CurrentPageInfo().page;
    if (page && page->pageState != PageState::MATCHVIEWER && page->pageState != PageState::GAMEROOM)
      EXPECT_EQ(pages->topBar->canvas->IsShown(), page->showTopAppBar);
    if (HasFailure()) ADD_FAILURE() << "at " << pages->GetHistoryString(3) << ": " << driver.Text("");
  }

  Random dice{GetParam()};
  Ref<PageManager> pages;
  int framesWithoutPage = 0;
  double secondsOfIdleLoading = 0;
};

TEST_P(RandomPlayTest, LeavesTheGameWholeAndUsable) {
  FindTheWayHome();
  const int objectsAtHome = ObjectCount();
  Play(300);
  FindTheWayHome();
  EXPECT_EQ(ObjectCount(), objectsAtHome);

  // A first crate or match still brings models and shaders. That levels off, which a leak wouldn't.
  constexpr std::int64_t kLevel = 1024 * 1024;
  std::int64_t growth = kLevel;
  for (int round = 0; round < 8 && growth >= kLevel && !HasFailure(); ++round) {
    const std::int64_t bytes = HeapBytes();
    Play(300);
    FindTheWayHome();
    growth = HeapBytes() - bytes;
  }
  EXPECT_LT(growth, kLevel);
}

int SeedCount() {
  const char* wanted = std::getenv("SEEDS");
  return wanted ? std::atoi(wanted) : 2;
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayTest, testing::Range(0, SeedCount()));

}  // namespace
}  // namespace vexa
