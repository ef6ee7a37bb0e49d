/*
 * Plays the choice of a star player and the intro stage that follows it. A tap on one of three
 * panels sends the choice, the camera moves, the screen goes dark and the stage brings on the
 * team. The tests look in at set moments of these animations, so their waits are part of what they
 * check. The server's record of the star and its list of requests tell whether a choice arrived
 * once, again or not at all.
 */
#include "engine/core/Clock.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/ui/CanvasGroup.h"
#include "game/character/CharacterUniformController.h"
#include "game/identity/LogoShootRequester.h"
#include "game/squad/onboarding/StarPlayerCameraTween.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/squad/SquadTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

constexpr char kCandidates[] = "tutorial/get-star-players", kSelect[] = "tutorial/select-star-player";

class StarPickTest : public SquadTest {
 protected:
  static std::string Panel(int place) { return "starPlayerInfoPanels " + std::to_string(place); }
  void OpenPick() {
    Open(PageState::STARPLAYER_SELECT);
    driver.Wait(2);
  }
};

class EachStarTest : public StarPickTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(Squad, EachStarTest, testing::Range(0, 3));

TEST_P(EachStarTest, StandsOnTheStarsPlaceOfTheIntroStage) {
  const int place = GetParam();
  const std::string role = std::array{"Rifler", "Sniper", "Support"}[place];
  OpenPick();
  // Read now, because the name is needed on the stage, when the panels are gone.
  const std::string star = driver.Text(Panel(place) + "/nameText");
  EXPECT_EQ(driver.Text(Panel(place) + "/roleText"), role);
  const Vec3 start = driver.Get("cameraTweenTool")->Position();
  driver.Tap(Panel(place) + "/mainButton");
  driver.Wait(3.2);
  const Vec3 moved = driver.Get("cameraTweenTool")->Position() - start;
  // The camera moves sideways with the place: -0.3 for the left panel, 0 for the middle one and
  // 0.3 for the right.
  EXPECT_LT(glm::distance(moved, Vec3(0.3f * (place - 1), 0.05f, 0.55f)), 0.001f);

  Open(PageState::INTROSTAGE);
  driver.Wait(4.5);
  // After 4.5 seconds the star isn't announced yet; 4 seconds later his name and role are there.
  EXPECT_EQ(driver.Text("playerHolderPositionAnimator"), "");
  driver.Wait(4);
  EXPECT_EQ(driver.Text("starPlayerStageHolder"), star + " " + role);
  EXPECT_EQ(driver.Get("playerHolder")->ChildCount(), 5);
  EXPECT_EQ(driver.Get("logoScreen")->Get<MeshRenderer>()->SharedMaterial()->GetTexture("_MainTex"),
            driver.Get("logoRequester")->Get<LogoShootRequester>()->GetTexture());
  // At 8.5 seconds the button must still be hidden, and 2 seconds later it has to take a tap.
  EXPECT_FALSE(driver.Sees("continueBtn"));
  driver.Wait(2);
  driver.Tap("continueBtn");
  WaitForPage(PageState::HOME);
}

TEST_F(StarPickTest, CompletesOneStepAtTheHireAndOneInTheDark) {
  BeginTutorial(R"(<use template='Tutorial/Steps/None' Index='0' pageState='STARPLAYER_SELECT'/>
                   <use template='Tutorial/Steps/None' Index='1' pageState='STARPLAYER_SELECT'/>
                   <use template='Tutorial/Steps/None' Index='2' pageState='INTROSTAGE'/>)");
  WaitForPage(PageState::STARPLAYER_SELECT);
  driver.Wait(2);
  // The point is taken before the choice, so the second tap lands there whatever has become of
  // that panel. It must not hire a second star, which the single request at the end confirms.
  const Vec2 other = driver.PointOf(Panel(0) + "/mainButton");
  driver.Tap(Panel(1) + "/mainButton");
  driver.Tap(other);
  // Hits the moment when the screen is fully dark and the next page isn't up yet. A change to the
  // animation's length means changing this figure.
  driver.Wait(7.15);
  EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, 1);
  EXPECT_EQ(driver.Get("FadeScreen")->Get<CanvasGroup>()->Alpha(), 1);
  WaitForPage(PageState::INTROSTAGE);
  EXPECT_EQ(server.Requests(kSelect).size(), 1);
}

TEST_F(StarPickTest, NoCandidatesOfferAReloadAndARefusalAnotherTry) {
  // The reply claims success but leaves nobody to choose from, so the page has to treat it as a
  // failure.
  AnswerOnce(kCandidates, R"({"data": {"success": true, "players": []}})");
  PageManager::Instance()->ShowPage(PageState::STARPLAYER_SELECT);
  driver.WaitFor("text:Reload");
  driver.Wait(1);
  driver.Tap("text:Reload");
  driver.Wait(3);

  // Clears the list, so that the one error report counted below can only come from the refusal.
  server.ForgetRequests();
  AnswerOnce(kSelect, R"({"data": {"success": false}})");
  driver.Tap(Panel(0) + "/mainButton");
  driver.Wait(1);
  const auto reports = server.Requests("public/log-error");
  ASSERT_EQ(reports.size(), 1);
  EXPECT_TRUE(reports[0].Field("data").starts_with("Step number:"));
  // A refusal must free the buttons again, also those of the other panels.
  driver.Tap(Panel(2) + "/mainButton");
  driver.Wait(0.2);
  EXPECT_EQ(OwnTeam().star, OwnTeam().starCandidates[2].id);
  EXPECT_THAT(TakeErrors(), testing::Contains("Response returned error"));
}

TEST_F(StarPickTest, APickThatIsNeverAnsweredCanBeSentAgain) {
  OpenPick();
  server.Answer(kSelect, server::Fault::Never(), 1);
  driver.Tap(Panel(1) + "/mainButton");
  driver.WaitFor("text:Reload");
  driver.Wait(0.6);
  driver.Tap("text:Reload");
  // The panels' texts vanish once the choice is accepted. Reload has to repeat the choice by
  // itself, as no panel is tapped again.
  driver.WaitUntil([&] { return driver.Text("panels").empty(); });
  EXPECT_EQ(OwnTeam().star, OwnTeam().starCandidates[1].id);
}

TEST_F(StarPickTest, TheTestModePlaysTheMoveAndTakesItBack) {
  OpenPick();
  const Ref<Object> rig = driver.Get("cameraTweenTool");
  const Vec3 start = rig->Position();
  rig->Get<StarPlayerCameraTween>()->ActivateTestMode = true;
  rig->Get<StarPlayerCameraTween>()->MakeSelection(2);
  driver.Key("t");
  driver.Wait(3.1);
  EXPECT_EQ(driver.Text("panels"), "");
  driver.Key("r");
  // Read without a wait and compared exactly: the key puts the camera back at once and doesn't
  // play the move in reverse.
  EXPECT_EQ(rig->Position(), start);
  EXPECT_NE(driver.Text("panels"), "");
}

TEST_F(StarPickTest, TheIntroStageGoesOnWithoutAShirtAndWithAnyNumberOfPlayers) {
  Doctor("player/get-players", [](Json& data) {
    // With everybody on the team, the stage must still hold just five.
    for (Json& player : data["players"]) player["on_team"] = true;
  });
  PageManager::Instance()->ShowPage(PageState::INTROSTAGE);
  driver.WaitUntil([&] { return driver.Sees("playerHolder") && driver.Get("playerHolder")->ChildCount() == 5; });
  const double began = Clock::GameTime();
  const auto uniform = driver.Get("playerHolder")->GetBelow<CharacterUniformController>();
  // Each look resets the flag, so the shirt never counts as ready. The stage has to stop waiting
  // for it by itself, which brings the button after about 15.5 seconds.
  driver.WaitUntil([&] { return uniform->ready = false, driver.Sees("continueBtn"); });
  EXPECT_NEAR(Clock::GameTime() - began, 15.5, 0.2);

  // With no players in the reply the stage stays empty, but the button must come all the same.
  AnswerOnce("player/get-players", "{}");
  Open(PageState::INTROSTAGE);
  driver.WaitFor("continueBtn");
  EXPECT_EQ(driver.Text("playerHolderPositionAnimator"), "");
}

}  // namespace
}  // namespace vexa
