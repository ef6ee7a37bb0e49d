#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/draw/RenderTexture.h"
#include "engine/ui/Image.h"
#include "game/viewer/clips/actors/Actor.h"

namespace vexa {
namespace {

Ref<Actor> Enter(const char* path, clips::Team team, bool isViewpoint, Vec3 at) {
  const Ref<Actor> actor = Template::Load(path)->Instantiate<Actor>();
  ActorStartConfig config;
  config.weapons[0].weaponId = WeaponId::M4A4;
  actor->Initialize(config, team, isViewpoint);
  actor->GetObject().SetPosition(at);
  actor->SetActive(true);
  return actor;
}

/// What the first clip of a run pays on top of its map: all templates, models and sounds, and ten copies.
void TenActorsLoadedAndMade(benchmark::State& state) {
  for (auto _ : state) {
    App app;
    for (int pair = 0; pair < 5; ++pair) {
      Enter("Clips/Actors/Counter-Terrorist Actor", clips::Team::Counter, false, {});
      Enter("Clips/Actors/Terrorist Actor", clips::Team::Terrorist, false, {});
    }
  }
}
BENCHMARK(TenActorsLoadedAndMade)->Unit(benchmark::kMillisecond)->UseRealTime();

/// A clip's frame without its map. The picture is read back, since only that waits for the renderer.
void FiveEnemiesWithSmokeAndFireThroughTheViewpointsEyes(benchmark::State& state) {
  App app;
  const Ref<RenderTexture> video = Make<RenderTexture>(1280, 720);
  const Ref<Actor> viewpoint = Enter("Clips/Actors/Counter-Terrorist Actor", clips::Team::Counter, true, {});
  viewpoint->Rig().SetFirstPersonCamerasRenderTexture(video);
  viewpoint->Rig().SetOverlayImages(nullptr, Template::Load("Clips/Overlay/Crosshair")->Instantiate<Image>());
  for (int enemy = 0; enemy < 5; ++enemy)
    Enter("Clips/Actors/Terrorist Actor", clips::Team::Terrorist, false, {enemy - 2, 0, 6 + 3 * enemy})
        ->AimAt(&viewpoint->povCamera->GetObject());
  Template::Load("Clips/Effects/Smoke")->Instantiate({}, {-5, 0, 9}, FromEuler({}));
  Template::Load("Clips/Effects/Fire")->Instantiate({}, {5, 0, 9}, FromEuler({}));
  app.Run(3);
  video->ReadPixels();
  for (auto _ : state) {
    app.Step();
    benchmark::DoNotOptimize(video->ReadPixels());
  }
}
BENCHMARK(FiveEnemiesWithSmokeAndFireThroughTheViewpointsEyes)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();

}  // namespace
}  // namespace vexa
