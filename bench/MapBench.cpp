/*
 * Times two things for each map: the cold path from loading its template to a first ray and a
 * first picture, and the steady cost of a frame seen from points along its routes. Both benchmarks
 * look through one camera into a texture and end each pass by reading the pixels back, so that the
 * drawing is part of the time. The benchmark's argument picks the map, whose name also labels the
 * result.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/physics/Physics.h"
#include "game/viewer/clips/actors/AimTarget.h"

namespace vexa {
namespace {

// The DenseRange(0, 6) of both benchmarks covers these seven names, so it must change along with
// the list.
constexpr const char* kMaps[] = {"cache", "dust2", "inferno", "mirage", "nuke", "overpass", "train"};

Ref<Object> Load(benchmark::State& state) {
  const std::string key = kMaps[state.range(0)];
  state.SetLabel(key);
  return Template::Load("Clips/Maps/" + key)->Instantiate();
}

Ref<Camera> EyeInto(const Ref<RenderTexture>& video) {
  const Ref<Camera> eye =
      Template::Parse(R"(<object at="0 3 0"><Camera layers="23" fieldOfView="62" smoothing="Off"/></object>)")
          ->Instantiate<Camera>();
  eye->SetTarget(video);
  return eye;
}

/// From the files to the first ray and the first picture, which decodes the map's textures.
void MapLoadedAndFirstDrawn(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    App app;
    const Ref<RenderTexture> video = Make<RenderTexture>(1280, 720);
    EyeInto(video);
    // Draws the scene once while it is still empty, which keeps the first use of the camera and
    // its texture out of the timed part.
    video->ReadPixels();
    state.ResumeTiming();
    Load(state);
    app.Step();
    benchmark::DoNotOptimize(Physics::Raycast({{0, 3, 0}, {0, -1, 0}}));
    benchmark::DoNotOptimize(video->ReadPixels());
  }
}
BENCHMARK(MapLoadedAndFirstDrawn)->DenseRange(0, 6)->Unit(benchmark::kMillisecond)->UseRealTime();

/// The map alone, in turn from all the points of its routes.
void MapFrameAtEyeHeight(benchmark::State& state) {
  App app;
  const Ref<RenderTexture> video = Make<RenderTexture>(1280, 720);
  Object& eye = EyeInto(video)->GetObject();
  const std::vector<Ref<AimTarget>> targets = Load(state)->GetAllBelow<AimTarget>();
  video->ReadPixels();
  std::size_t next = 0;
  for (auto _ : state) {
    // Steps of 37 scatter successive views over the map: with 100 targets the order is 37, 74, 11,
    // 48. As 37 is prime, each target gets its turn unless their number is a multiple of 37.
    const Object& target = targets[(next += 37) % targets.size()]->GetObject();
    // The eye must be moved before it is turned, because the direction to the target is taken from
    // its new position.
    eye.SetPosition(target.Parent()->Position() + Vec3(0, 1.66f, 0));
    eye.SetRotation(LookRotation(target.Position() - eye.Position()));
    app.Step();
    benchmark::DoNotOptimize(video->ReadPixels());
  }
}
BENCHMARK(MapFrameAtEyeHeight)->DenseRange(0, 6)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
}  // namespace vexa
