#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"

namespace vexa {
namespace {

/// Within 20 ms, with the youth beside them: the frames in which all five reels turn.
void FrameOfFiveTurningReels(benchmark::State& state) {
  constexpr int kFrames = 8;
  RunningGame game;
  game.LogIn();
  game.server.Change([](server::World& world) {
    server::Team& team = world.teams.front();
    team.youthTokens.counted = 100;
    team.academy.spin.resize(5, team.academy.spin.front());
  });
  game.Open(PageState::YOUTH);
  Screen::Picture();
  for (auto _ : state) {
    game.driver.Tap("spinBtn");
    game.driver.Wait(1.25);
    double milliseconds = 0;
    for (int frame = 0; frame < kFrames; ++frame) milliseconds += DrawFrame(game);
    state.SetIterationTime(milliseconds / kFrames / 1000);
    game.driver.WaitFor("newStatsBorder");
  }
}
BENCHMARK(FrameOfFiveTurningReels)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(12);

/// Within 400 ms, with every frame drawn: from asking for the page until the youth stands and the squad is ranked.
void AcademyFromRequestToFilled(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  for (auto _ : state) {
    Screen::Picture();
    PageManager::Instance()->ShowPage(PageState::YOUTH);
    double milliseconds = 0;
    while (!game.driver.Sees("ClassPanels 4/TypeRankPanels 8")) milliseconds += DrawFrame(game);
    state.SetIterationTime(milliseconds / 1000);
    game.WaitForPage(PageState::YOUTH);
    game.Open(PageState::HOME);
  }
}
BENCHMARK(AcademyFromRequestToFilled)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(6);

}  // namespace
}  // namespace vexa
