#include <benchmark/benchmark.h>

#include "engine/draw/Screen.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {
namespace {

/// From the request to the end of the new page's first frame: three frames, with or without drawing them. In the game
/// they are paced at 30 a second, so the player waits 100 ms as long as each stays below 33.
void ChangeThePage(benchmark::State& state, bool drawn) {
  RunningGame game;
  game.LogIn();
  const Ref<PageManager> pages = PageManager::Instance();
  const auto change = [&] {
    pages->ShowPage(PageState::NOTIMPLEMENTED, false);
    do {
      game.driver.WaitFrames();
      if (drawn) Screen::Picture();
    } while (!pages->CurrentPageInfo().page);
  };

  change();
  for (auto _ : state) {
    state.PauseTiming();
    game.WaitForPage(PageState::NOTIMPLEMENTED);
    state.ResumeTiming();
    change();
  }
}
BENCHMARK_CAPTURE(ChangeThePage, Undrawn, false)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(ChangeThePage, Drawn, true)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace vexa
