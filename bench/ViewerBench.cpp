#include <benchmark/benchmark.h>

#include <ranges>

#include "bench/GameFrames.h"
#include "engine/core/Json.h"
#include "engine/core/Scene.h"
#include "engine/draw/Screen.h"
#include "game/app/DataManager.h"
#include "game/viewer/MatchViewerV2_Page.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/clips/MatchClip.h"
#include "game/viewer/playback/ViewerHighlights.h"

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
  for (auto _ : state) DrawFrame(game);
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
    if (++watched == 2 || watched % 5 == 0) state.counters[Format("MB after {0}", watched)] = ResidentMegabytes();
  }
}
BENCHMARK(ViewerTenMatchesInARow)->Iterations(10)->Unit(benchmark::kMillisecond);

/// An attacker's five kills, with smoke and fire.
void OrderClip(MapType map, int seed) {
  const Ref<MatchViewerV2_Page> page = Scene::FindFirst<MatchViewerV2_Page>();
  const bool leftAttacks = page->match->LeftIsTerrorist();
  const Team& attackers = leftAttacks ? page->match->GetLeftTeam() : page->match->GetRightTeam();
  const Team& defenders = leftAttacks ? page->match->GetRightTeam() : page->match->GetLeftTeam();
  MatchClip clip{.seed = seed, .mapArea = MapAreas{seed % 3}, .povId = int(attackers.players.at(0).playerID())};
  clip.t = {{.playerId = clip.povId}};
  clip.grenades = {GrenadeEffect::Smoke, GrenadeEffect::Molotov};
  for (const Player& enemy : defenders.players | std::views::take(5)) {
    clip.ct.push_back({.playerId = int(enemy.playerID())});
    clip.actions.push_back(ShootingDamageAction{{clip.povId}, clip.ct.back().playerId, 100, 0, false, true});
  }
  RoundActions action;
  action.matchClip = std::make_shared<MatchClip>(clip);
  page->highlights->HighlightEvent(action, map);
}

void CutTo(RunningGame& game, MapType map, int seed) {
  OrderClip(map, seed);
  game.driver.WaitFor("highlightUI");
}

void WatchAndPause(RunningGame& game) {
  game.LogIn();
  Watch(game);
  game.driver.Tap("MVPausePlayBtn");
  game.driver.Wait(1);
}

/// The longest frame behind the cover, where the map is loaded, and the one in which the clip begins. Run it alone: it
/// is the run's first map.
void ViewerClipOpened(benchmark::State& state) {
  RunningGame game;
  WatchAndPause(game);
  Screen::Picture();
  double covered = 0, beginning = 0;
  for (auto _ : state) {
    OrderClip(MapType::Cache, 0);
    for (; !game.driver.Sees("highlightUI"); beginning = DrawFrame(game)) covered = std::max(covered, beginning);
  }
  state.counters = {{"covered", covered}, {"beginning", beginning}};
}
BENCHMARK(ViewerClipOpened)->Iterations(1)->Unit(benchmark::kMillisecond);

/// Within 33 ms. The iterations are ten seconds of a clip.
void ViewerClipFrameDrawn(benchmark::State& state) {
  RunningGame game;
  WatchAndPause(game);
  const MapType map{static_cast<int>(state.range(0))};
  state.SetLabel(std::string(NameOf(map)));
  CutTo(game, map, 0);
  game.driver.Wait(0.5);
  Screen::Picture();
  for (auto _ : state) DrawFrame(game);
}
BENCHMARK(ViewerClipFrameDrawn)
    ->DenseRange(1, 7)
    ->Iterations(300)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

/// Within 400 MB, and flat once each map has been seen. The figures are the process's: run it alone.
void ViewerThirtyClipsOverThreeMaps(benchmark::State& state) {
  RunningGame game;
  WatchAndPause(game);
  int played = 0;
  for (auto _ : state) {
    CutTo(game, MapType{played / 5 % 3 + 1}, played);
    while (!game.driver.Sees("MVPausePlayBtn")) {
      Screen::Draw();
      game.driver.Wait(2);
    }
    if (++played % 5 == 0) state.counters[Format("MB after {0}", played)] = ResidentMegabytes();
  }
}
BENCHMARK(ViewerThirtyClipsOverThreeMaps)->Iterations(30)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace vexa
