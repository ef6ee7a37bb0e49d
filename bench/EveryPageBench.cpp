// A row for every page that the game opens, with the sample server's data and warm disk caches. SCENE=veteran begins at
// that scene.

#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdlib>

#include "bench/GameFrames.h"
#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "engine/draw/MeshRenderer.h"
#include "game/app/Preview.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/PhotoShoot.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "server/world/Scenes.h"

namespace vexa {
namespace {

constexpr int kMostFramesToFill = 300;
constexpr int kFramesAtHome = 10, kFramesAtRest = 90;

double MillisecondsOf(FunctionRef<void()> work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return Milliseconds(std::chrono::steady_clock::now() - start).count();
}

double Median(std::vector<double> values) {
  std::ranges::nth_element(values, values.begin() + values.size() / 2);
  return values[values.size() / 2];
}

bool IsFilled() {
  const Ref<PageManager> pages = PageManager::Instance();
  return pages->CurrentPageInfo().page && !pages->loadingSpinner->IsLoadScreenShown() && !pages->photoShoot->IsBusy();
}

/// Draws every frame up to the filled home page, and answers how long a player would have waited: the frames' own time
/// where that is more than their work.
double StartGame(RunningGame& game) {
  double milliseconds = MillisecondsOf([&] { game.Start(); });
  while (!PageManager::IsInstantiated() || game.CurrentPage() != PageState::HOME || !IsFilled())
    milliseconds += std::max(DrawFrame(game), 1000.0 * Clock::DeltaTime());
  return milliseconds;
}

/// Starts the game, and returns in the frame in which the page is asked for.
void AskFor(RunningGame& game, const std::string& name) {
  if (const char* scene = std::getenv("SCENE"))
    game.server.Change([&](server::World& world) { server::StageScene(world, scene); });
  StartGame(game);
  for (int frame = 0; frame < kFramesAtHome; ++frame) DrawFrame(game);
  const Ref<Preview> preview = Preview::Open(name);
  game.driver.WaitUntil([&] { return preview->IsDone(); });
}

/// Moves what a visit to the page leaves on the disk into `folder`. The visit has a server of its own, or the next
/// would find another page: a message read, a match played, and other people to photograph.
void WarmCaches(const std::string& name, const std::filesystem::path& folder) {
  RunningGame game;
  AskFor(game, name);
  game.driver.Wait(3);
  DrawFrame(game);
  game.Reopen();
  std::filesystem::rename(game.data.Path(), folder);
}

template <class Part>
bool PageShows() {
  return bool(PageManager::Instance()->pageHolder->GetBelow<Part>());
}

/// "work" is all that the frames between the request and the filled page cost beyond being drawn as usual, so fades and
/// waits add nothing. "frame" is the median of the page at rest, and "worst" the longest since it was filled.
/// "thread" is the loop's processor time up to the filled page, drawing included: a figure for a loaded machine.
void EveryPage(benchmark::State& state, const std::string& name) {
  const TemporaryFolder warm;
  WarmCaches(name, warm.Path());
  RunningGame game;
  std::filesystem::rename(warm.Path(), game.data.Path());
  AskFor(game, name);

  double work = 0, thread = 0;
  std::vector<double> drawings, frames;
  for (auto _ : state) {
    const double threadBefore = ThreadMilliseconds();
    do {
      work += MillisecondsOf([&] { game.driver.WaitFrames(); });
      drawings.push_back(MillisecondsOf([] {
        Screen::Draw();
        glFinish();
      }));
    } while (!IsFilled() && drawings.size() < kMostFramesToFill);
    thread = ThreadMilliseconds() - threadBefore;
    for (int frame = 0; frame < kFramesAtRest; ++frame) frames.push_back(DrawFrame(game));
  }
  const double frame = Median(frames), usual = std::max(frame, Median(drawings));
  for (const double drawing : drawings) work += drawing > 2 * usual ? drawing - usual : 0;

  state.counters = {{"work", work},
                    {"thread", thread},
                    {"frame", frame},
                    {"worst", std::ranges::max(frames)},
                    {"MB", ResidentMegabytes()}};
  state.SetLabel(Format("{0}{1}",
                        PageShows<CharacterUniformController>() ? "people"
                        : PageShows<MeshRenderer>()             ? "3D"
                                                                : "flat",
                        drawings.size() < kMostFramesToFill ? "" : ", never filled"));
}

[[maybe_unused]] const bool registered = [] {
  for (const std::string& name : Assets::List("Pages", ".xml", true))
    if (!Contains(name, "older/"))
      benchmark::RegisterBenchmark(("Every" + name).c_str(), EveryPage, name)
          ->Iterations(1)
          ->Unit(benchmark::kMillisecond);
  return true;
}();

/// Within 1.5 s.
void StartToFilledHome(benchmark::State& state) {
  RunningGame game;
  StartGame(game);
  game.driver.Wait(3);
  for (auto _ : state) {
    game.Reopen();
    state.SetIterationTime(StartGame(game) / 1000);
  }
}
BENCHMARK(StartToFilledHome)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace vexa
