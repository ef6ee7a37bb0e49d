/*
 * Measures tournament pages in staged worlds: how long one takes to appear, and what a frame of
 * two others costs once they stand. A shared helper stages the world, logs in, opens the page and
 * lets it settle, so the loops start from a page that has been drawn once.
 */
#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/Scenes.h"

namespace vexa {
namespace {

/// Until its logos have been drawn and have faded in.
void OpenInScene(RunningGame& game, const char* scene, PageState asked, PageState shown, PageOptions options = {}) {
  // The world is changed before the login, so whatever the game asks for from then on comes from
  // the staged scene.
  game.server.Change([&](server::World& world) { server::StageScene(world, scene); });
  game.LogIn();
  PageManager::Instance()->ShowPage(asked, options);
  game.WaitForPage(shown);
  game.driver.Wait(5);
  DrawFrame(game);
}

void SwissFromReplyToFrame(benchmark::State& state) {
  RunningGame game;
  OpenInScene(game, "swiss", PageState::TOURNAMENTS_REDIRECT, PageState::TOURNAMENTS_M16TS,
              PageOptions().Add("stage", "legends").Add("tournamentStageState", "OnGoing"));
  // Kept from the page that the redirect led to, so that each pass can show that page directly,
  // without the redirect.
  const PageOptions reply = PageManager::Instance()->GetPageOptions();
  for (auto _ : state) {
    game.Open(PageState::TOURNAMENTS_DEFAULT);
    // The clock covers showing the page, two frames of waiting and one drawn frame. Leaving for
    // the default page and the wait afterwards stay outside it.
    const auto start = std::chrono::steady_clock::now();
    PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_M16TS, reply);
    game.driver.WaitFrames(2);
    DrawFrame(game);
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    game.driver.Wait(2);
  }
}
BENCHMARK(SwissFromReplyToFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(20);

void FrameOfTheZavezPage(benchmark::State& state) {
  RunningGame game;
  game.driver.SetScreenSize(state.range(0), 720);
  OpenInScene(game, "zavez-final", PageState::SECONDARYTOURNAMENTS_REDIRECT, PageState::SECONDARYTOURNAMENTS_ZAVEZ);
  for (auto _ : state) DrawFrame(game);
}
BENCHMARK(FrameOfTheZavezPage)->ArgName("width")->Arg(1280)->Arg(1600)->Unit(benchmark::kMillisecond)->UseRealTime();

void FrameOfTheCeremony(benchmark::State& state) {
  RunningGame game;
  OpenInScene(game, "champion", PageState::VORNIXSTAGE, PageState::VORNIXSTAGE,
              PageOptions().Add("tournament_name", "major"));
  for (auto _ : state) DrawFrame(game);
}
BENCHMARK(FrameOfTheCeremony)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace vexa
