/*
 * Measures whole frames of two 3D scenes: 300 small meshes hung directly on the canvas or under a
 * stage, and ten animated people who each have a stage. Each benchmark builds its scene once in an
 * App of its own, then hands over to the shared loop, which steps, draws and waits for the GPU.
 * The scene must be complete before that loop starts, as only the loop is timed.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Showcase.h"

namespace engine {
namespace {

Ref<Mesh> Pyramid() {
  MeshData data;
  // The apex comes first, then the four base corners in order around the square. The indices below
  // make four sides from the apex and two triangles for the base.
  data.geometry.positions = {{0, 1, 0}, {-1, -1, -1}, {1, -1, -1}, {1, -1, 1}, {-1, -1, 1}};
  data.geometry.normals = data.geometry.positions;
  data.subMeshes = {{0, 2, 1, 0, 3, 2, 0, 4, 3, 0, 1, 4, 1, 2, 3, 1, 3, 4}};
  return Make<Mesh>(data);
}

void DrawFrames(benchmark::State& state) {
  Screen::Picture();
  for (auto _ : state) {
    App::Current().Step();
    Screen::Draw();
    // Blocks until the GPU has carried out the frame's commands; without it the loop would time
    // little more than handing them over.
    glFinish();
  }
}

/// Within 12 ms. None overlaps another, so each would be smoothed by itself.
void ThreeHundredScatteredMeshesDrawn(benchmark::State& state, const char* holderXml) {
  App app;
  const Ref<Object> holder = Template::Parse(holderXml)->Instantiate(Showcase::Create(Color::Black()).canvas);
  const Ref<Mesh> mesh = Pyramid();
  for (int i = 0; i < 300; ++i) {
    const Ref<Object> object = Object::Create("mesh", holder);
    // A grid of 20 columns and 15 rows centred on zero: i = 0 lies at (-589, -329), i = 299 at
    // (589, 329).
    object->SetAnchoredPosition({i % 20 * 62 - 589, i / 20 * 47 - 329});
    object->SetLocalEuler({i * 7, i * 31, i * 13});
    object->SetLocalScale(Vec3(11));
    const Ref<MeshRenderer> renderer = object->Add<MeshRenderer>();
    renderer->SetMesh(mesh);
    renderer->SetMaterial(Material::Load("models/plain"));
  }
  DrawFrames(state);
}

/// Within 33 ms, as without stages.
void TenPeopleOnStagesOfTheirOwnDrawn(benchmark::State& state) {
  App app;
  Template::Parse(R"(<object fill="0">
      <image sprite="Backgrounds/background_clear" fill="0"/>
      <repeat count="10">
        <object at="{i * 124 - 558} 0" size="200 480">
          <Stage3D/>
          <model file="models/person/person" at="0 -220" scale="240" rotation="0 180 0">
            <Animator machine="models/person/states"/>
          </model>
        </object>
        <image style="card" at="{i * 124 - 558} -270" size="116 64"><text style="strong center" text="Player {i}" fill="0"/></image>
      </repeat></object>)")
      ->Instantiate(Showcase::Create(Color::Black()).canvas);
  DrawFrames(state);
}

// CPU time is summed over the process's threads, while wall-clock time decides how many iterations
// run.
void OnAllThreads(benchmark::internal::Benchmark* benchmark) {
  benchmark->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
}

BENCHMARK_CAPTURE(ThreeHundredScatteredMeshesDrawn, onTheCanvas, "<object/>")->Apply(OnAllThreads);
BENCHMARK_CAPTURE(ThreeHundredScatteredMeshesDrawn, onAStage, "<object><Stage3D/></object>")->Apply(OnAllThreads);
BENCHMARK(TenPeopleOnStagesOfTheirOwnDrawn)->Apply(OnAllThreads);

}  // namespace
}  // namespace engine
