#include "engine/assets/Assets.h"
#include "engine/draw/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/app/SoundManager.h"
#include "game/identity/creation/SignUp.h"
#include "game/tutorial/TutorialManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;

constexpr const char* kFilm = "content/videos/intro_480p.mp4";

class IntroVideoTest : public GameTest {
 protected:
  IntroVideoTest() : GameTest(Device::New) {
    server.PutFile("videos/intro_480p.mp4", *Assets::Read("Samples/red-then-blue.mp4"));
  }

  /// Waits for team creation, and tells which steps were reported on the way.
  std::string StepsLogged() {
    WaitForPage(PageState::LOGOCREATOR);
    driver.Wait(3);
    EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, 4);
    EXPECT_TRUE(Music().IsPlaying() && Music().OneShotCount() == 0 && Music().Volume() == 0.5f);
    std::string steps;
    for (const server::Request& event : server.Requests("public/send-delta-event"))
      steps += TextOf(Member(*ParseJson(event.Field("params")), "tutorialStep"));
    server.ForgetRequests();
    return steps;
  }
  static SoundSource& Music() { return *SoundManager::Instance()->musicSource; }
  Pixel Shown() { return driver.Get("rawImage")->Get<RawImage>()->GetTexture()->ReadPixels().At(0, 0); }
};

TEST_F(IntroVideoTest, PlaysWithSoundByTheGamesClockAndLeadsOn) {
  Start();
  SoundManager::Instance()->SetSoundMuted(true);
  WaitForPage(PageState::INTROVIDEO);
  driver.PauseFor(60);
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("text:Reload")) << "the time away counts as loading";
  driver.WaitFor("playProgressBar");
  driver.Wait(0.5);
  EXPECT_TRUE(Music().OneShotCount() == 1 && !Music().IsPlaying() && !Music().IsMuted());
  driver.PauseFor(60);
  EXPECT_GT(Shown().r, 200);
  driver.Wait(0.8);
  EXPECT_GT(Shown().b, 200);
  EXPECT_EQ(StepsLogged(), "02");
}

TEST_F(IntroVideoTest, ATapOnTheFilmBringsTheSkipButton) {
  Start();
  WaitForPage(PageState::INTROVIDEO);
  driver.Tap("screenButton");
  driver.WaitFor("playProgressBar");
  EXPECT_THROW(driver.Tap("skipVideo"), DriverError);
  driver.Tap("screenButton");
  driver.Wait(0.3);
  driver.Tap("skipVideo");
  EXPECT_EQ(StepsLogged(), "03");
}

TEST_F(IntroVideoTest, TheServerMayLeaveItOut) {
  server.Change([](server::World& world) { world.skipsIntroVideo = true; });
  Start();
  WaitForPage(PageState::LOGOCREATOR);
  EXPECT_THAT(server.Requests(kFilm), testing::IsEmpty());
  EXPECT_EQ(StepsLogged(), "01");
}

TEST_F(IntroVideoTest, ALateLoginsTimeOutStaysOpenWithoutTheFilmSoThatReloadStillLeadsOn) {
  server.Change([](server::World& world) { world.skipsIntroVideo = true; });
  server.Answer("public/connect", Fault::Late(12), 1);
  server.Answer(TeamProposal::kPath, Fault::Lost(), 1);
  Start();
  driver.WaitUntil([&] { return !server.Requests(TeamProposal::kPath).empty(); });
  driver.Wait(11);
  driver.Tap("text:Reload");
  EXPECT_EQ(StepsLogged(), "01");
  EXPECT_FALSE(driver.Sees("text:Reload"));
}

TEST_F(IntroVideoTest, TheFilmsOwnTimeOutClosesWhenItFails) {
  server.Answer(kFilm, Fault::Status(404).After(12), 1);
  Start();
  driver.WaitFor("text:Reload");
  EXPECT_EQ(StepsLogged(), "02");
  EXPECT_FALSE(driver.Sees("text:Reload"));
  TakeErrors();
}

TEST_F(IntroVideoTest, AFilmThatFailsLeadsOnAndCompletesNoStepTooMany) {
  for (const Fault& fault : {Fault::Status(404), Fault::Garbage(), Fault::Cut()}) {
    Reopen();
    server.Answer(kFilm, fault, 1);
    Start();
    EXPECT_EQ(StepsLogged(), "02");
  }

  Reopen();
  server.Answer(kFilm, Fault::Never());
  Start();
  driver.WaitFor("text:Reload");
  driver.Wait(1);
  driver.Tap("text:Reload");
  EXPECT_EQ(StepsLogged(), "02");
  TakeErrors();
}

}  // namespace
}  // namespace vexa
