#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "bench/GameFrames.h"
#include "engine/core/Scene.h"
#include "engine/draw/Screen.h"
#include "game/matchday/prematch/PrematchController.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {
namespace {

/// Within 20 ms: a drawn frame of each slide, with all of it in place.
void PrematchSlideFrame(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  game.Open(PageState::MATCHVIEWER,
            PageOptions().Add("match_id", TextOf(game.Ask("ladder/create-match").at("match_id"))));
  game.driver.WaitUntil([&] { return Scene::FindFirst<PrematchController>()->currentSlide == state.range(0); });
  game.driver.Wait(4);
  // So many frames a second that the slide outlasts the run.
  game.driver.SetFrameRate(2000);
  Screen::Picture();
  for (auto _ : state) DrawFrame(game);
}
BENCHMARK(PrematchSlideFrame)->DenseRange(1, 3)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(100);

/// Within 100 ms: from the request to the page's first drawn frame, with no best players named and so no characters.
void PostMatchPageOfThreeMaps(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  const Json tournament = game.Ask("aux/get-status");
  Json data;
  for (const Json& match : tournament.at("preliminary_round").at("matches"))
    if (match.value("score", "") == "2-1") data = game.Ask("match/get-info", {{"match_id", match.at("id")}});
  data.at("postmatch").erase("best_players");
  const PageOptions options = PageOptions().Add("data", data);
  game.Open(PageState::MATCHES_POSTMATCH, options);
  Screen::Picture();
  for (auto _ : state) {
    PageManager::Instance()->ShowPage(PageState::MATCHES_POSTMATCH, options);
    game.driver.WaitFrames(2);
    DrawFrame(game);
  }
}
BENCHMARK(PostMatchPageOfThreeMaps)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(20);

}  // namespace
}  // namespace vexa
