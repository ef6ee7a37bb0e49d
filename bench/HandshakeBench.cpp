#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "engine/platform/Preferences.h"
#include "game/youth/sponsors/NegotiationKeys.h"

namespace vexa {

namespace {

/// Within 12 ms: a frame of the negotiation, with both arms far over the table.
void FrameOfTheHandshake(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  Preferences::SetInt(NegotiationKeys::kTutorialCompleted, 1);
  game.Open(PageState::SPONSOR_MINIGAME);
  game.driver.Tap("startButton");
  game.driver.WaitFor("skipButton");
  game.driver.Drag(Vec2(1052, 200), Vec2(680, 200));
  Screen::Picture();
  for (auto _ : state) DrawFrame(game);
  if (!game.driver.Sees("hands")) state.SkipWithError("the game has ended");
}
BENCHMARK(FrameOfTheHandshake)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime()->Iterations(300);

}  // namespace

}  // namespace vexa
