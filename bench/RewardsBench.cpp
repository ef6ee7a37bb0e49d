/*
 * Measures how smoothly skins appear, in the reveals of a full crate and in a page of weapon
 * tiles, and how much memory the tiles and all kinds of crate take. Both benchmarks drive a
 * logged-in game frame by frame and keep the frame times in lists of their own, since the
 * library's time per pass would hide a single slow frame. The crate dialog is shared, so each
 * round waits for the state it needs before acting and hides the dialog before the next crate is
 * shown.
 */
#include <benchmark/benchmark.h>

#include "bench/GameFrames.h"
#include "engine/assets/Template.h"
#include "engine/ui/RawImage.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GiftCrates.h"

namespace vexa {
namespace {

using enum Reward2_Modal::RewardModalState;

/// Within 33 ms: each frame from the fall of a crate to the end of its six legendary reveals.
void SixLegendaryReveals(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  std::vector<std::string> rewards;
  // Takes the first six skin types of rarity 5; if there were fewer, the crate would simply hold
  // fewer.
  for (const server::SkinType& type : server::SkinTypes())
    if (type.rarity == 5 && rewards.size() < 6) rewards.push_back(SkinReward(type));

  std::vector<double> crateFrames, revealFrames;
  for (auto _ : state) {
    ModalManager::Instance()->ShowRewardModal(*ParseJson(CrateOf(rewards, 5)), {});
    WaitForCrate(game, ChestFalling);
    // From this click on the dialog's state sorts the frames: those before RevealingRewards count
    // for the crate, those during it for the reveal.
    CrateDialog()->ProgressClickEvent();
    while (CrateDialog()->State() != RevealingRewards) crateFrames.push_back(DrawFrame(game));
    while (CrateDialog()->State() == RevealingRewards) revealFrames.push_back(DrawFrame(game));
    ModalManager::Instance()->HideInstantly();
  }
  // The pairs hold pointers, so the vectors themselves are sorted. Of 200 frames the median is
  // then element 100 and the 95% value element 190. A list without a frame would make at() throw.
  for (auto& [name, frames] : {std::pair("crate", &crateFrames), {"reveal", &revealFrames}}) {
    std::ranges::sort(*frames);
    state.counters[Format("{0} median", name)] = frames->at(frames->size() / 2);
    state.counters[Format("{0} 95%", name)] = frames->at(frames->size() * 95 / 100);
  }
  state.counters["frames"] = static_cast<double>(crateFrames.size() + revealFrames.size());
}

/// Within 4 s of game time, and no frame over 33 ms after the first picture: 74 tiles of skins never shown. After them
/// and all 23 crates the app may take 260 MB. That figure is the process's: run it alone.
void AllTilesThenAllCrates(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  std::vector<Ref<WeaponTile>> tiles;
  const auto filled = [&] {
    return std::ranges::count_if(tiles, [](const Ref<WeaponTile>& tile) { return bool(tile->skinIcon->GetTexture()); });
  };

  std::vector<double> wallTimes, threadTimes;
  int frames = 0;
  for (auto _ : state) {
    for (const server::SkinType& type : server::SkinTypes()) {
      const auto tile =
          Template::Load("Controls/WeaponTile")->Instantiate<WeaponTile>(PageManager::Instance()->pageHolder);
      // Rows of five, centred: with seven tiles already made, the next gets column 2 and row 1, so
      // x is 0 and y is 50. The signed size matters, as column 0 minus 2 would wrap around in an
      // unsigned type.
      tile->GetObject().SetLocalPosition({(std::ssize(tiles) % 5 - 2) * 248, 200 - std::ssize(tiles) / 5 * 150, 0});
      tile->SetData({SkinOf(type)});
      tiles.push_back(tile);
    }
    for (; filled() < std::ssize(tiles); ++frames) {
      // Asked before the frame is drawn. Frames that begin with no tile filled are left out of the
      // times, but the loop still counts them for the game seconds.
      const bool counts = filled() > 0;
      // The order of the two matters: the thread's time has to be read before DrawFrame does its
      // work.
      const double threadBefore = ThreadMilliseconds(), wall = DrawFrame(game);
      if (!counts) continue;
      wallTimes.push_back(wall);
      threadTimes.push_back(ThreadMilliseconds() - threadBefore);
    }
  }
  // At 30 frames to a second of game time, the limit of 4 s is 120 frames.
  state.counters["game seconds"] = frames / 30.0;
  for (auto& [name, times] : {std::pair("wall", &wallTimes), {"thread", &threadTimes}}) {
    std::ranges::sort(*times);
    state.counters[Format("{0} median", name)] = times->at(times->size() / 2);
    state.counters[Format("{0} longest", name)] = times->back();
  }

  // Read while all the tiles still exist, so that the maximum covers them as well as the crates.
  double mostMegabytes = ResidentMegabytes();
  for (const Ref<WeaponTile>& tile : tiles) tile->GetObject().Destroy();
  for (const CrateKind& kind : AllCrateKinds()) {
    ClaimCrate(kind);
    WaitForCrate(game, WaitingToOpenCrate);
    game.driver.Tap("tapButton");
    for (; CrateDialog()->State() != WaitingToProgressAfterReveal; game.driver.Wait(0.3)) DrawFrame(game);
    mostMegabytes = std::max(mostMegabytes, ResidentMegabytes());
    ModalManager::Instance()->HideInstantly();
  }
  DrawFrame(game);
  state.counters["MB at most"] = mostMegabytes;
  state.counters["MB after"] = ResidentMegabytes();
  game.Open(PageState::HOME);
  DrawFrame(game);
  state.counters["MB on the next page"] = ResidentMegabytes();
}

BENCHMARK(SixLegendaryReveals)->Iterations(2)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
// One pass only: a second would find the skins already shown, and would add its tiles to a list
// whose older ones are filled.
BENCHMARK(AllTilesThenAllCrates)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

}  // namespace
}  // namespace vexa
