#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "engine/core/Scene.h"
#include "engine/draw/Device.h"
#include "engine/draw/Screen.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {
namespace {

/// Within 7 ms, or 10 with the key crate of home in it: a frame of the real game with all its cameras, once `open` has
/// changed the home page.
void GameFrameDrawn(benchmark::State& state, void (*open)(RunningGame&)) {
  RunningGame game;
  game.LogIn();
  game.driver.Wait(1);
  open(game);
  game.driver.Wait(1);
  Screen::Picture();

  const std::int64_t batchesBefore = Device::Counted().canvasBatches;
  for (auto _ : state) DrawFrame(game);
  const auto batches = static_cast<double>(Device::Counted().canvasBatches - batchesBefore);
  state.counters["batches"] = benchmark::Counter(batches, benchmark::Counter::kAvgIterations);
  state.counters["MB"] = ResidentMegabytes();
}

void StayHome(RunningGame&) {}
void OpenMenu(RunningGame& game) { game.driver.Tap("buttonMainMenu"); }
void ShowLoadScreen(RunningGame&) { Scene::FindFirst<LoadSpinner>()->ShowInfinite(); }

void AllThreadsInMilliseconds(benchmark::internal::Benchmark* benchmark) {
  benchmark->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
}

BENCHMARK_CAPTURE(GameFrameDrawn, home, StayHome)->Apply(AllThreadsInMilliseconds);
BENCHMARK_CAPTURE(GameFrameDrawn, menu, OpenMenu)->Apply(AllThreadsInMilliseconds);
BENCHMARK_CAPTURE(GameFrameDrawn, loadScreen, ShowLoadScreen)->Apply(AllThreadsInMilliseconds);

}  // namespace
}  // namespace vexa
