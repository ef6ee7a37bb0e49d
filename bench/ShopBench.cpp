#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "engine/core/Text.h"
#include "engine/ui/RecyclingList.h"
#include "game/app/DataManager.h"
#include "game/character/PhotoShoot.h"
#include "game/skins/SkinFilterSettings.h"
#include "game/skins/inventory/Skinventory_Page.h"
#include "game/ui/framework/PageManager.h"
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

/// No frame over 33 ms, from the top to the end and back at eight rows a second.
void ThousandSkinsScrolled(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  GiveSkins(game.server, 1000);
  game.Open(PageState::PLAYER_INVENTORY);
  const Ref<RecyclingList> list = game.driver.Get("myReportScroller")->Get<RecyclingList>();
  for (int frame = 0; frame < 30; ++frame) DrawFrame(game);

  // Without the studio the tiles stay blank, which tells the list's own share.
  const bool takesPhotos = state.range(0);
  std::vector<double> frames, threadTimes;
  const auto draw = [&] {
    if (!takesPhotos) PageManager::Instance()->photoShoot->ClearQueue();
    const double threadBefore = ThreadMilliseconds();
    frames.push_back(DrawFrame(game));
    threadTimes.push_back(ThreadMilliseconds() - threadBefore);
  };
  for (auto _ : state)
    for (const int row : {list->RowCount() - 1, 0})
      for (list->JumpTo(row, {.seconds = list->RowCount() / 8.f}); list->IsJumping();) draw();
  std::ranges::sort(frames);
  state.counters["median"] = frames.at(frames.size() / 2);
  state.counters["99%"] = frames.at(frames.size() * 99 / 100);
  state.counters["longest"] = frames.back();
  state.counters["thread longest"] = std::ranges::max(threadTimes);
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
    ->ArgName("photos")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
BENCHMARK(AllShopPagesAndCollectionTabs)->Arg(0)->Arg(74)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

}  // namespace vexa
