/*
 * Times making the English text table and looking up a single term. The App is created before each
 * loop and outlives it, so its start and end aren't in the figures.
 */
#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/ui/toolkit/language/TextTable.h"

namespace vexa {
namespace {

void ReadAllTexts(benchmark::State& state) {
  const App app;
  for (auto _ : state) state.counters["terms"] = TextTable("en").Texts().size();
}
BENCHMARK(ReadAllTexts)->Unit(benchmark::kMillisecond);

void LookUpTerm(benchmark::State& state) {
  const App app;
  for (auto _ : state) benchmark::DoNotOptimize(LocalizeHelper::Get("Game/Error/No Connection"));
}
BENCHMARK(LookUpTerm);

}  // namespace
}  // namespace vexa
