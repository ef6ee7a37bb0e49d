// A frame that looks like the last one isn't drawn. These sweeps draw it and compare. STILL_SECONDS=10 ./test
// StillFrames makes the long run over every page and dialog, and MOVES=100 one with more of the random player.

#include "tests/game/support/StillFrames.h"

#include "engine/draw/Device.h"
#include "engine/draw/MemoryBudget.h"
#include "game/app/Preview.h"
#include "server/world/Scenes.h"
#include "tests/engine/support/CaseName.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/RandomPlayer.h"
#include "tests/game/support/RunLength.h"

namespace vexa {
namespace {

// Each test brings the game to some state, then keeps a `StillFrames` alive while time passes or
// moves are made. The sweep opens screens through `Preview`, while the other tests start from a
// logged-in game and use real pages. Two of these also measure the gain: how many frames are left
// out at rest, and whether a quiet page has to decode its pictures again.
constexpr int kEveryNthPage = 12;

int Seconds() { return RunLength("STILL_SECONDS", 0); }

std::vector<std::string> PagesAndDialogs() {
  std::vector<std::string> names = Preview::Names();
  std::erase_if(names,
                [](const std::string& name) { return !name.starts_with("Pages/") && !name.starts_with("Modals/"); });
  if (Seconds() > 0) return names;
  std::vector<std::string> few;
  // Without STILL_SECONDS this takes places 0, 12, 24 and so on of the filtered list.
  for (std::size_t index = 0; index < names.size(); index += kEveryNthPage) few.push_back(names[index]);
  return few;
}

class StillFramesTestOfEach : public GameTest, public testing::WithParamInterface<std::string> {};

TEST_P(StillFramesTestOfEach, WhatIsLeftOutWouldHaveLookedTheSame) {
  Start();
  const Ref<Preview> preview = Preview::Open(GetParam());
  driver.WaitUntil([&] { return preview->IsDone(); });
  // Made only once the preview is done, and named so that it lives through the wait; a temporary
  // would be gone at once.
  const StillFrames check;
  driver.Wait(std::max(Seconds(), 1));
}

INSTANTIATE_TEST_SUITE_P(Screens, StillFramesTestOfEach, testing::ValuesIn(PagesAndDialogs()), CaseNameOfPath);

class StillFramesTest : public GameTest {
 protected:
  StillFramesTest() { LogIn(); }
};

TEST_F(StillFramesTest, TheRandomPlayerMeetsNoStalePicture) {
  const StillFrames check;
  RandomPlayer player(driver, 7);
  for (int move = 0; move < RunLength("MOVES", 12) && !HasFailure(); ++move) {
    player.MakeAMove();
    player.Hesitate();
  }
  // Random moves may log errors, which would fail the test in the fixture's destructor if they
  // weren't taken here.
  TakeErrors();
}

TEST_F(StillFramesTest, PagesComeToRestAndThePageBehindTheMenuIsNotDrawn) {
  server.Change([](server::World& world) { server::StageScene(world, "no-tokens"); });
  for (const PageState page : {PageState::SETTINGS, PageState::HOME, PageState::GAMEROOM}) {
    SCOPED_TRACE(NameOf(page));
    Open(page);
    if (page == PageState::GAMEROOM) driver.Tap("buttonMainMenu");
    driver.Wait(13);
    // A new one for each page, so the count starts after the 13 seconds of settling.
    const StillFrames check;
    driver.Wait(3);
    EXPECT_GT(check.LeftOut(), 60) << "of 90";
  }
}

TEST_F(StillFramesTest, APageLeftAloneKeepsItsPicturesInMemory) {
  Open(PageState::PLAYER_INVENTORY);
  app->At(Phase::AfterFrame).Add([] { App::Current().At(Phase::Draw).Raise(); });
  driver.Wait(5);
  MemoryBudget::Current().SetLimit(1 << 20);
  driver.Wait(20);
  // Read after the long wait under the small limit: a picture dropped meanwhile and needed after
  // the tap would raise the count.
  const std::int64_t decoded = engine::Device::Counted().picturesDecoded;
  driver.Tap(Vec2(10, 300));
  EXPECT_EQ(engine::Device::Counted().picturesDecoded, decoded);
}

}  // namespace
}  // namespace vexa
