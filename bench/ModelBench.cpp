/*
 * Times three kinds of work with models: ten animated people on a page, a head photographed in a
 * studio that is built for that one picture, and a mesh bent by a lattice in a parallel loop. Each
 * benchmark makes its own App first and prepares what it can before its loop, so that the passes
 * measure repeated work and not the first loading. All three report the CPU time of the whole
 * process beside the real time, which includes work done on other threads.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/core/ParallelFor.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Showcase.h"

namespace engine {
namespace {

/// Within 33 ms. The picture is read back, since only that waits for the renderer.
void TenPeopleAnimatedAndDrawnInAPage(benchmark::State& state) {
  App app;
  // The columns are centred on the page: for i from 0 to 9, i * 124 - 558 runs from -558 to 558.
  Template::Parse(R"(<object fill="0">
      <image sprite="Backgrounds/background_clear" fill="0" at="0 0 600"/>
      <repeat count="10">
        <model file="models/person/person" at="{i * 124 - 558} -220" scale="240" rotation="0 180 0">
          <Animator machine="models/person/states"/>
          <set path="head_anim_end_attach"> <model file="models/person/hair/quiff"/> </set>
        </model>
        <image style="card" at="{i * 124 - 558} -270" size="116 64"><text style="strong center" text="Player {i}" fill="0"/></image>
      </repeat></object>)")
      ->Instantiate(Showcase::Create(Color::Black()).canvas);
  Screen::Picture();
  for (auto _ : state) {
    app.Step();
    benchmark::DoNotOptimize(Screen::Picture());
  }
}
BENCHMARK(TenPeopleAnimatedAndDrawnInAPage)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

/// Within 30 ms: the sitter is copied, posed, drawn and read back.
void AHeadPictureOf512(benchmark::State& state) {
  App app;
  const auto photograph = [&] {
    // The studio is built for each picture and destroyed after it, so that sitters don't pile up
    // from pass to pass. The call before the loop takes the first loading out of the figures.
    const Ref<Object> studio = Template::Load("Samples/Models/HeadStudio")->Instantiate();
    benchmark::DoNotOptimize(studio->GetBelow<Camera>()->Capture(512, 512));
    studio->Destroy();
    app.Step();
  };
  photograph();
  for (auto _ : state) photograph();
}
BENCHMARK(AHeadPictureOf512)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

Vec4 CubicShares(float t) {
  return {(1 - t) * (1 - t) * (1 - t), 3 * t * (1 - t) * (1 - t), 3 * t * t * (1 - t), t * t * t};
}

/// Within 2 ms: every vertex is read, bent by a lattice of 4 x 4 x 4 points, and written back.
void AMeshOf5000VerticesThroughAJob(benchmark::State& state) {
  App app;
  MeshData data;
  // A grid of 20 x 25 x 10 vertices: index 1234 becomes (14, 11, 2) before the division. The
  // largest coordinate is 24, so dividing by 25 keeps them all between 0 and 1, as CubicShares
  // needs.
  for (int i = 0; i < 5000; ++i) data.geometry.positions.push_back(Vec3(i % 20, i / 20 % 25, i / 500) / 25.f);
  const Ref<Mesh> original = Make<Mesh>(data), bent = original->Copy();
  std::array<Vec3, 64> lattice;
  // An even lattice over the unit cube, with each point shifted by up to 0.05 along all axes.
  // Without the shift the weights would put each vertex back where it was.
  for (int i = 0; i < 64; ++i) lattice[i] = Vec3(i % 4, i / 4 % 4, i / 16) / 3.f + 0.05f * std::sin(float(i));

  for (auto _ : state) {
    // Starts from the original in each pass, so that the bending doesn't add up.
    std::vector<Vec3> vertices = original->Vertices();
    ParallelFor(vertices.size(), [&](std::size_t index) {
      Vec3& vertex = vertices[index];
      const Vec4 x = CubicShares(vertex.x), y = CubicShares(vertex.y), z = CubicShares(vertex.z);
      // The weights are taken before the vertex is cleared to collect the sum. Each call writes
      // its own vertex alone and only reads the lattice, so no lock is needed.
      vertex = {};
      for (int i = 0; i < 64; ++i) vertex += lattice[i] * (x[i % 4] * y[i / 4 % 4] * z[i / 16]);
    });
    bent->SetVertices(std::move(vertices));
  }
}
BENCHMARK(AMeshOf5000VerticesThroughAJob)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
}  // namespace engine
