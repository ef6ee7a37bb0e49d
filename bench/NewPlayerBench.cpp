#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "game/identity/creation/LogoChoiceList.h"
#include "server/net/ContentFolder.h"

namespace vexa {
namespace {

/// Within 15 ms: decoded, converted, handed to the device and drawn.
void FrameOfTheFilm(benchmark::State& state) {
  if (!server::ReadContentFile("videos/intro_480p.mp4")) return state.SkipWithError("the content folder has no film");
  RunningGame game(RunningGame::Device::New);
  game.Start();
  game.driver.WaitFor("playProgressBar");
  game.driver.Wait(1);
  for (auto _ : state) DrawFrame(game);
}

/// Within 20 ms: from the tap to the end of the frame in which the logo is drawn anew.
void TapOnAnIllustration(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  game.Open(PageState::LOGOCREATOR);
  game.driver.Wait(2);
  const auto list = game.driver.Get("illustrationListHolder")->Get<LogoChoiceList>();
  for (auto _ : state) {
    list->onClick.Raise((list->Selected() + 1) % list->Count());
    game.driver.WaitFrames();
    glFinish();
    state.PauseTiming();
    game.driver.Wait(0.4);
    DrawFrame(game);
    state.ResumeTiming();
  }
}

BENCHMARK(FrameOfTheFilm)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(450);
BENCHMARK(TapOnAnIllustration)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(48);

}  // namespace
}  // namespace vexa
