#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/Renewal.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

/// Long enough for at least two tokens of each kind.
constexpr double kNight = 30'000;

/// A team that has spent all its tokens. Home's own case is in HomePageTest.
class RenewalTest : public GameTest {
 protected:
  RenewalTest() {
    server.Change([](server::World& world) { server::StageScene(world, "no-tokens"); });
    LogInWithoutMatches();
  }

  void SpendANightAway() {
    driver.PauseFor(kNight);
    Settle();
  }
  void Settle() {
    driver.Wait(1);
    driver.WaitUntil([] { return !IsLoading(); });
  }
  std::size_t Asked(std::string_view path) const { return server.Requests(path).size(); }
  int Counted(const char* tokens) { return std::stoi(driver.Text(Format("{0}/amount", tokens))); }
};

TEST_F(RenewalTest, TheLadderPlaysWithTheTokensThatCameButNeverReloadsInASearch) {
  Open(PageState::TOURNAMENTS_LADDER);
  while (driver.Sees("claimRewardMatchBtn")) {
    driver.Tap("claimRewardMatchBtn");
    driver.Wait(3);
    while (ModalManager::Instance()->CurrentModal()) driver.Key("escape");
    Settle();
  }
  EXPECT_FALSE(driver.Sees("playLadderMatchBtn/highlightGlow"));
  SpendANightAway();
  EXPECT_TRUE(driver.Sees("playLadderMatchBtn/highlightGlow"));
  EXPECT_GT(Counted("ladderTokens"), 0);

  const std::size_t loads = Asked("ladder/get-ladder");
  server.Answer("ladder/create-match", server::Fault::Late(2), 1);
  driver.Tap("playLadderMatchBtn");
  driver.Wait(1);
  driver.PauseFor(kNight);
  WaitForPage(PageState::MATCHVIEWER);
  EXPECT_EQ(Asked("ladder/get-ladder"), loads);
}

TEST_F(RenewalTest, HomeAsksOnceForANightsTokens) {
  const std::size_t loads = Asked("team/get-home");
  SpendANightAway();
  driver.Wait(10);
  EXPECT_EQ(Asked("team/get-home"), loads + 1);
  EXPECT_GT(Counted("ladderTokens"), 0);
}

TEST_F(RenewalTest, AFailureThatThePlayerHasNoPartInStaysUnseenAndIsMadeUpForLater) {
  for (const auto& [page, path] :
       {std::pair(PageState::HOME, "team/get-home"), {PageState::TOURNAMENTS_LADDER, "ladder/get-ladder"}}) {
    ChangeOwnTeam([&](server::Team& team) {
      team.ladderTokens.counted = 0;
      team.ladderTokens.countedAt = static_cast<server::Time>(server.Now()) + 10 - team.ladderTokens.period;
    });
    Open(page);
    server.Answer(path, server::Fault::Status(500), 1);
    driver.Wait(12);
    EXPECT_TRUE(PageManager::PageIsInSight()) << path;
    EXPECT_EQ(Counted("ladderTokens"), 0) << path;
    driver.Wait(40);
    EXPECT_EQ(Counted("ladderTokens"), 1) << path;
  }
}

TEST_F(RenewalTest, AnAnswerFromBeforeADeedWasBookedIsNotShown) {
  server.Answer("team/get-home", server::Fault::LateReply(3), 1);
  driver.PauseFor(kNight);
  driver.Wait(1);
  ChangeOwnTeam([&](server::Team& team) {
    const auto now = static_cast<server::Time>(server.Now());
    team.trainingTokens.Add(-team.trainingTokens.Count(now), now);
  });
  const std::size_t loads = Asked("team/get-home");
  Renewal::ReloadIfShown({PageState::HOME});
  driver.Wait(5);
  EXPECT_EQ(Asked("team/get-home"), loads + 1);
  EXPECT_EQ(Counted("trainingTokens"), 0);
  EXPECT_TRUE(driver.Sees("trainBtn/countdown"));
}

TEST_F(RenewalTest, TheAcademySpinsWithTheTokensThatCameButKeepsASpinUnderWay) {
  server.Change([](server::World& world) { world.teams.front().academy.spin.clear(); });
  Open(PageState::YOUTH);
  SpendANightAway();
  EXPECT_GT(Counted("youthTokens"), 1);

  const std::size_t loads = Asked("youth/get");
  driver.Tap("spinBtn");
  driver.Wait(0.5);
  driver.PauseFor(kNight);
  driver.Wait(1);
  EXPECT_EQ(Asked("youth/get"), loads);
  driver.Wait(5);
  EXPECT_EQ(Asked("youth/get"), loads + 1);
  EXPECT_EQ(Asked("youth/spin"), 1);
  driver.Tap("acceptSpinBtn");
}

TEST_F(RenewalTest, TheGamerRoomCountsTheTokensThatCameOnceATrainingsResultsAreClosed) {
  Open(PageState::GAMEROOM);
  SpendANightAway();
  const int tokens = Counted("trainingTokens");
  EXPECT_GT(tokens, 1);

  const std::size_t loads = Asked("team/get-game-room");
  driver.Tap("runTeamTrainingBtn");
  driver.Wait(2);
  driver.PauseFor(kNight);
  driver.WaitFor("closeButton");
  driver.PauseFor(kNight);
  driver.Wait(2);
  EXPECT_EQ(Asked("team/get-game-room"), loads);
  driver.Tap("closeButton");
  driver.Wait(3);
  Settle();
  EXPECT_EQ(Asked("team/get-game-room"), loads + 1);
  EXPECT_GT(Counted("trainingTokens"), tokens);
}

TEST_F(RenewalTest, AnotherClubsGamerRoomStaysAsItIs) {
  Open(PageState::GAMEROOM, PageOptions().Add("teamID", static_cast<int>(server.Snapshot().teams.at(3).id)));
  SpendANightAway();
  EXPECT_EQ(Asked("team/get-game-room"), 1);
}

}  // namespace
}  // namespace vexa
