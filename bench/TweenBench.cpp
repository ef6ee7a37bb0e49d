/*
 * Times one App step while a thousand tweens are set up: 500 objects, each with a move and a scale
 * of different lengths and easings. Nothing is drawn.
 */
#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/motion/Tween.h"

namespace engine {
namespace {

void AFrameOfAThousandTweens(benchmark::State& state) {
  App app;
  for (int index = 0; index < 500; ++index) {
    const Ref<Object> object = Object::Create("moving");
    Tween::MoveAnchored(object, Vec2(index), 1).With(Ease::InOutSine).ToAndFro();
    Tween::Scale(object, Vec3(2), 0.7f).With(Ease::OutBack).ToAndFro();
  }
  for (auto _ : state) app.Step();
}
BENCHMARK(AFrameOfAThousandTweens)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
