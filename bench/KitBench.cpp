#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/draw/Screen.h"
#include "engine/platform/Memory.h"
#include "game/app/Preview.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/TShirtShoot.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {
namespace {

using Watch = std::chrono::steady_clock;

/// Asks the studio for a team's shirt under an id of the caller's, on a material of its own.
Ref<Material> AskForShirt(const server::Team& team, std::int64_t id) {
  const Ref<Material> shirt = Material::Load("models/person/jersey")->Copy();
  shirt->SetTexture("_Diffuse", nullptr);
  const auto record = std::make_shared<TShirtDataObject>(FromJsonText<TShirtDataObject>(team.shirt));
  PageManager::Instance()->tShirtShoot->RequestTextureTShirt(shirt, id, record, team.logo, nullptr);
  return shirt;
}

/// Within 12 ms. Each is another team's, so some have layers to unpack first.
void LogoFromItsText(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  const server::World world = game.server.Snapshot();
  const Ref<LogoShoot> studio = PageManager::Instance()->logoShoot;
  studio->PrepareData(world.teams.back().logo);
  studio->GetLogoTexture();

  std::size_t next = 0;
  for (auto _ : state) {
    studio->PrepareData(world.teams[next++ % world.teams.size()].logo);
    benchmark::DoNotOptimize(studio->GetLogoTexture());
  }
}

/// Within 50 ms, and no frame of it above 33. Its file is written meanwhile on another thread, which isn't timed.
void ShirtFromItsRecords(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  const server::World world = game.server.Snapshot();
  std::int64_t id = 0;
  const auto bake = [&] {
    const Ref<Material> shirt = AskForShirt(world.teams[id % world.teams.size()], id);
    ++id;
    double longestFrame = 0;
    while (!shirt->GetTexture("_Diffuse")) {
      const Watch::time_point began = Watch::now();
      game.app->Step();
      longestFrame = std::max(longestFrame, std::chrono::duration<double, std::milli>(Watch::now() - began).count());
    }
    return longestFrame;
  };
  bake();

  double longestFrames = 0;
  for (auto _ : state) {
    state.PauseTiming();
    game.driver.WaitFrames(2);
    state.ResumeTiming();
    longestFrames += bake();
  }
  state.counters["longest frame ms"] = benchmark::Counter(longestFrames, benchmark::Counter::kAvgIterations);
}

/// Within 240 MB: all teams' logos scrolled past, and twenty shirts that are still held. Run it alone.
void MemoryAfterAllKits(benchmark::State& state) {
  for (auto _ : state) {
    RunningGame game;
    game.LogIn();
    const auto play = [&](int frames) {
      for (int frame = 0; frame < frames; ++frame) {
        game.app->Step();
        Screen::Draw();
        glFinish();
      }
    };
    Preview::Open("Samples/Logos");
    play(150);
    for (int turn = 0; turn < 12; ++turn) {
      game.driver.TurnWheel("list", -5);
      play(10);
    }
    const server::World world = game.server.Snapshot();
    std::vector<Ref<Material>> shirts;
    for (int team = 0; team < 20; ++team) shirts.push_back(AskForShirt(world.teams[team], world.teams[team].id));
    play(150);
    state.counters["MB"] = static_cast<double>(Memory::ResidentBytes()) / (1 << 20);
  }
}

BENCHMARK(LogoFromItsText)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime()->Iterations(128);
BENCHMARK(ShirtFromItsRecords)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime()->Iterations(32);
BENCHMARK(MemoryAfterAllKits)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
}  // namespace vexa
