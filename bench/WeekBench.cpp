#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "tests/game/week/Week.h"

namespace vexa {
namespace {

/// Within 400 MB at any time, and 280 MB back at home. The figures are the process's: run it alone.
void MemoryInAWeekOfPlay(benchmark::State& state) {
  RunningGame game(RunningGame::Device::New);
  Week week(game, Week::Manager::Caring);
  double most = 0, mostAtHome = 0;
  week.phone.onSight = [&](const std::string& sight) {
    DrawFrame(game);
    most = std::max(most, ResidentMegabytes());
    if (sight == "HOME") mostAtHome = std::max(mostAtHome, ResidentMegabytes());
  };
  for (auto _ : state) week.Play();
  DrawFrame(game);
  state.counters["MB at first sight"] = ResidentMegabytes();
  game.driver.Wait(2);
  DrawFrame(game);
  state.counters["MB at most"] = most;
  state.counters["MB at most at home"] = mostAtHome;
  state.counters["MB after"] = ResidentMegabytes();
}
BENCHMARK(MemoryInAWeekOfPlay)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace vexa
