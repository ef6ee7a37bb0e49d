#include <benchmark/benchmark.h>

#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Showcase.h"
#include "engine/ui/RawImage.h"
#include "game/character/CharacterCreator.h"
#include "game/character/PhotoShoot.h"
#include "game/character/PhotoShootRequester.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "server/world/looks/Faces.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {
namespace {

/// One of the sample server's faces, with more on than most have.
CharacterAppearanceSettings Looks(int seed) {
  CharacterAppearanceSettings looks = *CharacterAppearanceSettings::Parse(server::MakeAppearance(seed));
  looks.accessoryIds.eyeWearId = seed % 5;
  looks.accessoryIds.beardId = seed % 6;
  looks.accessoryIds.headphonesId = seed % 4;
  looks.playerID = seed;
  return looks;
}

/// Within 8 ms, in the running game, with the unloading that follows.
void ACharacterIsBuilt(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  CharacterCreator& creator = *PageManager::Instance()->photoShoot->characterCreator;
  creator.CreateCharacter()->Destroy();
  int seed = 0;
  for (auto _ : state) {
    creator.CreateCharacter(Looks(++seed))->Destroy();
    game.app->Step();
  }
}
BENCHMARK(ACharacterIsBuilt)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

/// Within 25 ms on the frame loop: the frame in which he is built, drawn and read back for his file.
void AHeadPhotoWithTheShirtAtHand(benchmark::State& state) {
  RunningGame game;
  game.LogIn();
  const server::Team team = game.server.Snapshot().teams.front();
  const Ref<Object> tile = Object::Create("tile");
  tile->Add<RawImage>();
  const Ref<PhotoShootRequester> requester = tile->Add<PhotoShootRequester>();

  int seed = 0;
  const auto photograph = [&] {
    CharacterAppearanceSettings looks = Looks(++seed);
    looks.shirtData = FromJsonText<std::shared_ptr<TShirtDataObject>>(team.shirt);
    looks.logoJSON = team.logo;
    looks.teamID = team.id;
    requester->Init(looks);
    while (requester->IsWaiting()) game.app->Step();
  };
  for (int warm = 0; warm < 30; ++warm) photograph();
  for (auto _ : state) {
    // A stepped frame waits for the file of the last photo, which a real one doesn't.
    state.PauseTiming();
    game.driver.WaitFrames(3);
    state.ResumeTiming();
    photograph();
  }
}
BENCHMARK(AHeadPhotoWithTheShirtAtHand)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

/// Within 33 ms. The picture is read back, since only that waits for the renderer.
void TenDifferentPeopleAnimatedAndDrawn(benchmark::State& state) {
  App app;
  const Ref<Object> page = Template::Parse(R"(<object fill="0">
      <image sprite="Backgrounds/background_clear" fill="0"/>
      <object name="stage" fill="0"><Stage3D/>
        <repeat count="10"><object at="{i * 124 - 558} -220" scale="240" rotation="0 180 0"/></repeat>
      </object></object>)")
                               ->Instantiate(Showcase::Create(Color::Black()).canvas);
  const auto creator = Template::Load("Characters/Creator")->Instantiate<CharacterCreator>();
  for (const Ref<Object>& place : page->Find("stage")->Children())
    creator->CreateCharacter(Looks(place->SiblingIndex()))->SetParent(place);
  Screen::Picture();
  for (auto _ : state) {
    app.Step();
    benchmark::DoNotOptimize(Screen::Picture());
  }
}
BENCHMARK(TenDifferentPeopleAnimatedAndDrawn)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
}  // namespace vexa
