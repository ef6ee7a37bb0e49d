#include <benchmark/benchmark.h>

#include <map>
#include <thread>

#include "bench/GameFrames.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/ui/RecyclingList.h"
#include "game/app/DataManager.h"
#include "game/character/PhotoShoot.h"
#include "game/skins/SkinFilterSettings.h"
#include "game/skins/inventory/Skinventory_Page.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/support/SpareSkins.h"

namespace vexa {

namespace {

/// Within 10 ms.
void ThousandSkinsFilteredSortedAndShown(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  GiveSkins(game.server, 1000);
  game.Open(PageState::PLAYER_INVENTORY);
  const auto page = PageManager::Instance()->CurrentPageInfo().page.As<Skinventory_Page>();
  SkinFilterSettings& settings = DataManager::Instance().InventorySkinFilterSettings();
  settings = {.showAll_NameFilter = false, .index_Sorting = 4};
  for (auto _ : state) {
    settings.sorting_decending = !settings.sorting_decending;
    page->PopulateSkinListFiltered();
    game.driver.WaitFrames();
  }
}

/// Starts the game anew as it runs in a window, where a frame waits neither for the server nor for the workers.
void RestartUnstepped(RunningGame& game) {
  std::map<std::string, std::string> settings;
  for (const char* name : {"api-url", "content-url", "push-url", "connectivity-url", "hints"})
    settings[name] = Settings::Text(name);
  game.Reopen();
  game.app.emplace(App::Options{.stepped = false, .utc = Clock::Utc()});
  Files::SetDataFolder(game.data.Path());
  for (const auto& [name, value] : settings) Settings::Set(name, value);
  game.Start();
}

/// A frame of such a game. It takes a thirtieth of a second at least, and answers how much of that it worked.
double PlayFrame(RunningGame& game) {
  const auto start = std::chrono::steady_clock::now();
  game.app->Step();
  glFinish();
  const Milliseconds worked = std::chrono::steady_clock::now() - start;
  std::this_thread::sleep_for(Milliseconds(1000.0 / 30) - worked);
  return worked.count();
}

void PlayUntilPage(RunningGame& game, PageState page) {
  do PlayFrame(game);
  while (game.CurrentPage() != page || PageManager::Instance()->loadingSpinner->IsLoadScreenShown());
}

/// No frame over 33 ms, from the top to the end and back at eight rows a second.
void ThousandSkinsScrolled(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  GiveSkins(game.server, 1000);
  RestartUnstepped(game);
  game.driver.SetScreenSize(state.range(1), 720);
  PlayUntilPage(game, PageState::HOME);
  PageManager::Instance()->ShowPage(PageState::PLAYER_INVENTORY);
  PlayUntilPage(game, PageState::PLAYER_INVENTORY);
  const Ref<RecyclingList> list = game.driver.Get("myReportScroller")->Get<RecyclingList>();
  for (int frame = 0; frame < 30; ++frame) PlayFrame(game);

  // Without the studio the tiles stay blank, which tells the list's own share.
  const bool takesPhotos = state.range(0);
  std::vector<double> frames, threadTimes;
  const auto draw = [&] {
    if (!takesPhotos) PageManager::Instance()->photoShoot->ClearQueue();
    const double threadBefore = ThreadMilliseconds();
    frames.push_back(PlayFrame(game));
    threadTimes.push_back(ThreadMilliseconds() - threadBefore);
  };
  for (auto _ : state)
    for (const int row : {list->RowCount() - 1, 0})
      for (list->JumpTo(row, {.seconds = list->RowCount() / 8.f}); list->IsJumping();) draw();
  std::ranges::sort(frames);
  std::ranges::sort(threadTimes);
  state.counters["median"] = frames.at(frames.size() / 2);
  state.counters["99%"] = frames.at(frames.size() * 99 / 100);
  state.counters["longest"] = frames.back();
  state.counters["thread 99%"] = threadTimes.at(threadTimes.size() * 99 / 100);
  state.counters["thread longest"] = threadTimes.back();
  state.counters["MB"] = ResidentMegabytes();
}

/// Within 280 MB, with the home team's skins and with every design on top. The figure is the process's: run each alone.
void AllShopPagesAndCollectionTabs(benchmark::State& state) {
  using enum PageState;
  RunningGame game;
  game.LogIn();
  GiveSkins(game.server, state.range(0));
  double most = 0;
  const auto look = [&] {
    for (int frame = 0; frame < 75; ++frame) {
      DrawFrame(game);
      most = std::max(most, ResidentMegabytes());
    }
  };
  for (auto _ : state) {
    for (const PageState page : {TACTICSCARDINVENTORY, PLAYER_INVENTORY, SKINOFFERS, SKINTRADE, TRADEOFFERS, SHOP,
                                 TEAM_ACHIEVEMENTS, SKINCOLLECTIONS}) {
      game.Open(page);
      look();
    }
    for (int tab = 1; tab < 4; ++tab) {
      game.driver.Tap(Format("tabs {0}", tab));
      look();
    }
  }
  state.counters["MB at most"] = most;
  state.counters["MB after"] = ResidentMegabytes();
}

BENCHMARK(ThousandSkinsFilteredSortedAndShown)->Iterations(100)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(ThousandSkinsScrolled)
    ->ArgNames({"photos", "width"})
    ->Args({0, 1280})
    ->Args({1, 1280})
    ->Args({1, 1600})
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
BENCHMARK(AllShopPagesAndCollectionTabs)->Arg(0)->Arg(74)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

}  // namespace vexa
