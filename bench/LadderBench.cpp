#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "engine/core/Json.h"
#include "engine/draw/Screen.h"
#include "game/ladder/rankings/LadderRankings_Page.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

namespace {

/// Within 8 ms: a frame with half of each of two tiers on screen.
void LadderInMidSlide(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  game.driver.Wait(2);
  game.Open(PageState::TOURNAMENTS_LADDER);
  const Ref<Object> holder = game.driver.Get("ladderProgressAnimationObject");
  game.driver.WaitUntil([&] { return holder->AnchoredPosition().x < -400; });
  // So many frames a second that the slide outlasts the run.
  game.driver.SetFrameRate(2000);
  Screen::Picture();
  for (auto _ : state) DrawFrame(game);
  if (holder->ChildCount() != 2) state.SkipWithError("the slide has ended");
}
BENCHMARK(LadderInMidSlide)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(300);

/// Within 20 ms: from the parsed reply to the first drawn frame, with the logos in memory.
void RankingsFromReplyToFrame(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  game.Open(PageState::LADDER_RANKINGS);
  game.driver.Wait(3);
  Screen::Picture();
  const SharedJson reply =
      ParseJson(game.server.Ask("ladder/get-rank", game.server.Requests("ladder/get-rank").at(0).fields));
  game.server.Answer("ladder/get-rank", server::Fault::Never());

  for (auto _ : state) {
    PageManager::Instance()->ReloadPage();
    game.driver.Wait(1);
    const auto start = std::chrono::steady_clock::now();
    PageManager::Instance()->CurrentPageInfo().page.As<LadderRankings_Page>()->OnSuccess(*reply);
    DrawFrame(game);
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    game.server.Mend();
    game.driver.Wait(1);
    game.server.Answer("ladder/get-rank", server::Fault::Never());
  }
}
BENCHMARK(RankingsFromReplyToFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(20);

}  // namespace

}  // namespace vexa
