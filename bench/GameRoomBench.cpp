/*
 * Measures the headquarters page in three ways: the frames once it is open, the wait until its
 * load screen goes, and the memory kept over repeated visits. All start from a login at the top
 * staff level. Frames are drawn through DrawFrame, which waits for the renderer, so wall times
 * include it, while thread times leave that waiting out.
 */
#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "server/world/World.h"

namespace vexa {

namespace {

void LogInAtTopLevel(RunningGame& game) {
  constexpr int kLevel = server::Staff::kTopLevel;
  game.LogInWithoutMatches();
  game.SetLevel(kLevel);
  PlayerPrefsManager::SetLastCheckedLevel(PlayerPrefsManager::CheckType::GameroomLevel, kLevel);
}

/// Within 33 ms, at rest and through a training's results.
void HeadquartersDrawn(benchmark::State& state) {
  RunningGame game;
  LogInAtTopLevel(game);
  game.Open(PageState::GAMEROOM);
  // Lets the page settle, so that its opening isn't among the measured frames. The tap comes after
  // this, which puts the training's course inside them.
  for (int frame = 0; frame < 45; ++frame) DrawFrame(game);
  if (state.range(0)) game.driver.Tap("runTeamTrainingBtn");

  std::vector<double> frames;
  // This clock adds up the processor time of all threads, so the figure per frame can exceed the
  // frame's wall time.
  const std::clock_t start = std::clock();
  for (auto _ : state) frames.push_back(DrawFrame(game));
  state.counters["all cores"] = 1000.0 * (std::clock() - start) / CLOCKS_PER_SEC / frames.size();
  std::ranges::sort(frames);
  state.counters["median"] = frames.at(frames.size() / 2);
  // Of 360 sorted frames this is the one at index 356, so three lie above it.
  state.counters["99%"] = frames.at(frames.size() * 99 / 100);
}

/// Within 2 s with empty caches; `again` is the second visit, whose photos lie on the disk. Every frame is drawn, and
/// none is counted shorter than it lasts at 30 a second.
void HeadquartersOpened(benchmark::State& state) {
  double ownThread = 0, longest = 0;
  for (auto _ : state) {
    RunningGame game;
    LogInAtTopLevel(game);
    // Each iteration has a new game, so the earlier visit has to be made here, outside the time
    // that is reported.
    if (state.range(0)) {
      game.Open(PageState::GAMEROOM);
      game.Open(PageState::HOME);
    }
    DrawFrame(game);
    PageManager::Instance()->ShowPage(PageState::GAMEROOM);
    double milliseconds = 0;
    do {
      const double before = ThreadMilliseconds();
      // A frame of 12 ms counts as 33.3 and one of 50 ms as 50. The longest frame below is taken
      // from the thread time without this floor, over all iterations.
      milliseconds += std::max(DrawFrame(game), 1000 / 30.0);
      const double frame = ThreadMilliseconds() - before;
      ownThread += std::max(frame, 1000 / 30.0);
      longest = std::max(longest, frame);
    } while (PageManager::Instance()->loadingSpinner->IsLoadScreenShown());
    state.SetIterationTime(milliseconds / 1000);
  }
  state.counters["own thread"] = ownThread / state.iterations();
  state.counters["its longest frame"] = longest;
}

/// At most 100 MB above the home page, and flat. The figures are the process's: run it alone.
void HeadquartersVisitedTwentyTimes(benchmark::State& state) {
  RunningGame game;
  LogInAtTopLevel(game);
  const auto visit = [&](PageState page) {
    game.Open(page);
    for (int frame = 0; frame < 15; ++frame) DrawFrame(game);
    return ResidentMegabytes();
  };
  state.counters["MB home"] = visit(PageState::HOME);
  // The home figure is taken before the first visit, as the level to compare with. Going home
  // after each visit makes the next one a real opening, and the memory measured there is ignored.
  std::vector<double> megabytes;
  for (auto _ : state) {
    megabytes.push_back(visit(PageState::GAMEROOM));
    visit(PageState::HOME);
  }
  state.counters["MB 1st"] = megabytes.front();
  // Needs at least ten iterations, and the label of the last figure holds only for twenty, so the
  // count in the registration must change together with these lines.
  state.counters["MB 10th"] = megabytes.at(9);
  state.counters["MB 20th"] = megabytes.back();
}

BENCHMARK(HeadquartersDrawn)
    ->ArgName("training")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(360)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
BENCHMARK(HeadquartersOpened)
    ->ArgName("again")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(3)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime();
BENCHMARK(HeadquartersVisitedTwentyTimes)->Iterations(20)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

}  // namespace vexa
