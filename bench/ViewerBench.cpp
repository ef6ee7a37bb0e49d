#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/core/Json.h"
#include "engine/draw/Screen.h"
#include "engine/platform/Memory.h"
#include "game/app/DataManager.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {
namespace {

/// Opens a played ladder match, the same each time, and waits for its first round.
void Watch(RunningGame& game) {
  const SharedJson reply =
      ParseJson(game.server.Ask("tutorial/get-fake-match", {{"token", DataManager::Instance().ApiToken()}}));
  game.Open(PageState::MATCHVIEWER,
            PageOptions().Add("match_id", TextOf(Member(Member(Member(*reply, "data"), "match"), "id"))));
  game.driver.Tap("beginMatchBtn");
  game.driver.WaitFor("FeedEntry");
}

/// Within 20 ms: the stage, both players and a feed that fills its panel.
void ViewerFrameDrawn(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  Watch(game);
  game.driver.WaitUntil([&] { return game.driver.FindAll("FeedEntry").size() >= 9; }, 300);
  game.driver.Tap("MVPausePlayBtn");
  game.driver.Wait(1);
  state.counters["rows"] = game.driver.FindAll("FeedEntry").size();
  Screen::Picture();
  for (auto _ : state) {
    game.app->Step();
    Screen::Draw();
    glFinish();
  }
}
BENCHMARK(ViewerFrameDrawn)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

/// Within 2 ms. The iterations are a hundred seconds of the match.
void ViewerFrameOfPlayback(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  Watch(game);
  for (auto _ : state) game.app->Step();
}
BENCHMARK(ViewerFrameOfPlayback)->Iterations(3000)->Unit(benchmark::kMillisecond);

/// Flat from the second match on. The figures are the process's: run it alone.
void ViewerTenMatchesInARow(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  int watched = 0;
  for (auto _ : state) {
    Watch(game);
    while (game.CurrentPage() == PageState::MATCHVIEWER) {
      Screen::Draw();
      game.driver.Wait(5);
    }
    game.Open(PageState::HOME);
    Screen::Picture();
    if (++watched == 2 || watched % 5 == 0)
      state.counters[Format("MB after {0}", watched)] = Memory::ResidentBytes() / double(1 << 20);
  }
}
BENCHMARK(ViewerTenMatchesInARow)->Iterations(10)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace vexa
