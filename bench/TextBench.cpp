#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/ui/Label.h"

namespace engine {
namespace {

constexpr int kLabels = 1000;

std::vector<Ref<Label>> MakeLabels() {
  std::vector<Ref<Label>> labels;
  for (int i = 0; i < kLabels; ++i) {
    const Ref<Object> object = Object::Create("label");
    object->SetSize({240, 60});
    labels.push_back(object->Add<Label>());
    labels.back()->SetCaps(i % 4 == 0);
    labels.back()->SetAutoSize(i % 4 == 0);
    labels.back()->SetWrap(i % 4 == 3);
  }
  return labels;
}

/// The mix of a page: captions, figures, names with a colour, short sentences.
std::string TextOf(int label, int number) {
  switch (label % 4) {
    case 0: return "Next match " + std::to_string(number);
    case 1: return std::to_string(number);
    case 2: return "<color=#FF7A1A>Night Owls</color> " + std::to_string(number);
    default: return "Your team has won " + std::to_string(number) + " rounds in a row";
  }
}

/// Gives each label another text, and lays it out and builds its mesh. `fresh` texts were never shaped before.
void LayOutLabels(benchmark::State& state, bool fresh) {
  App app;
  const std::vector<Ref<Label>> labels = MakeLabels();
  int round = 0;
  for (auto _ : state) {
    round = fresh ? round + 1 : 1 - round;
    for (int i = 0; i < kLabels; ++i) {
      labels[i]->SetText(TextOf(i, round * kLabels + i));
      benchmark::DoNotOptimize(labels[i]->CurrentMesh());
    }
  }
}
BENCHMARK_CAPTURE(LayOutLabels, 1000_seen_before, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(LayOutLabels, 1000_never_seen, true)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
