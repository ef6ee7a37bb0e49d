#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "engine/core/Json.h"
#include "engine/draw/Screen.h"
#include "game/app/DataManager.h"
#include "game/character/PhotoShoot.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"

namespace vexa {
namespace {

/// Within 50 ms: from the parsed reply to the first drawn frame, without the head photos.
void OverviewFromReplyToFrame(benchmark::State& state) {
  constexpr char kPath[] = "player/get-player-overview";
  RunningGame game;
  game.LogIn();
  game.driver.SetScreenSize(state.range(), 720);
  game.Open(PageState::PLAYERSOVERVIEW);
  Screen::Picture();
  const SharedJson reply = ParseJson(game.server.Ask(kPath, {{"token", DataManager::Instance().ApiToken()}}));
  game.server.Answer(kPath, server::Fault::Never());

  for (auto _ : state) {
    PageManager::Instance()->ReloadPage();
    game.driver.Wait(1);
    const auto start = std::chrono::steady_clock::now();
    APICallManager::Instance()->CurrentRequest()->OnSuccess(*reply);
    PageManager::Instance()->photoShoot->ClearQueue();
    DrawFrame(game);
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    game.driver.Wait(1);
  }
  if (game.driver.FindAll("playerBtn").size() != 8) state.SkipWithError("the rows are missing");
}
BENCHMARK(OverviewFromReplyToFrame)
    ->Arg(1280)
    ->Arg(1600)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(12);

/// Within 33 ms: nine people in the dialog, over the free agents' page.
void FrameOfTheDialogWithAFullSquad(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  game.server.Change([](server::World& world) { world.teams.front().cash = 1'000'000; });
  game.Open(PageState::TRANSFER_FREEAGENTS);
  game.driver.Tap("signPlayerBtn");
  game.driver.Wait(0.4);
  game.driver.Tap("signPlayerBtn");
  game.driver.WaitFor("ActionButton[7]");
  game.driver.Wait(2);
  Screen::Picture();
  for (auto _ : state) DrawFrame(game);
}
BENCHMARK(FrameOfTheDialogWithAFullSquad)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(100);

/// Within 33 ms, at the end of the camera's ride.
void FrameOfTheIntroStage(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  game.Open(PageState::INTROSTAGE);
  game.driver.WaitFor("continueBtn");
  Screen::Picture();
  for (auto _ : state) DrawFrame(game);
}
BENCHMARK(FrameOfTheIntroStage)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(100);

/// Within 300 MB, each of another team. The figures are the process's: run it alone.
void TwentyPlayerPages(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  std::vector<server::Id> players;
  for (const server::Team& team : game.server.Snapshot().teams) players.push_back(team.players.front().id);

  double most = 0;
  for (auto _ : state) {
    // Drawn and measured also while it loads, as in a window.
    PageManager::Instance()->ShowPage(PageState::PLAYER, PageOptions().Add("player_id", players.back()));
    players.pop_back();
    for (int frame = 0; frame < 60; ++frame) {
      DrawFrame(game);
      most = std::max(most, ResidentMegabytes());
    }
  }
  if (!game.driver.Sees("LikeBtn")) state.SkipWithError("the page hasn't loaded");
  state.counters["MB at most"] = most;
  state.counters["MB after"] = ResidentMegabytes();
}
BENCHMARK(TwentyPlayerPages)->Unit(benchmark::kMillisecond)->Iterations(20);

}  // namespace
}  // namespace vexa
