/*
 * Plays made-up matches in the viewer and checks how a highlight clip takes over from the replay
 * and hands back to it. Small helpers build the clips as JSON, and each test puts them into
 * rounds, opens the match and waits for the hand-off, the moment playback reports a highlight.
 * From there the tests measure on the game clock until playback runs again, then check that
 * nothing of the clip is left on screen. The times in the tests belong together: a clip shows
 * about 2.8 seconds after the hand-off, and closing it takes about 2.7.
 */
#include <cstdlib>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RawImage.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/viewer/clips/MatchHighlightController.h"
#include "game/viewer/clips/actors/Actor.h"
#include "game/viewer/clips/maps/ClipCast.h"
#include "game/viewer/clips/maps/Map.h"
#include "game/viewer/clips/maps/MapProvider.h"
#include "game/viewer/playback/ViewerHighlights.h"
#include "game/viewer/playback/ViewerPlayback.h"
#include "server/wire/Records.h"
#include "server/world/Catalogue.h"
#include "server/world/Items.h"
#include "tests/game/support/TutorialSteps.h"
#include "tests/game/viewer/ViewerTest.h"

namespace vexa {
namespace {

// The ids go in without quotes, so that a mark such as @a1 and a bare number such as 900 both fit.
std::string Kill(std::string_view by, std::string_view of) {
  return Format(R"({"type": "shoot", "player_id": {0}, "target_id": {1}, "damage": 100, "kill": true})", by, of);
}

// The members are a ready piece of JSON without a comma at its end. The seed is fixed because a
// clip without one draws a new seed each time it is read.
std::string Clip(std::string_view members, std::vector<std::string> shots = {}) {
  return Format(R"({"highlight": true, "seed": 1, {0}, "actions": [{1}]})", members, Join(shots, ","));
}

// The viewpoint a1 kills two of three opponents and then falls to the third, so two skulls and one
// opposing face are what should remain.
const std::string kTwoKills = Clip(R"("area": "B", "pov": @a1, "t_ids": [@a1], "ct_ids": [@b1, @b2, @b3])",
                                   {Kill("@a1", "@b1"), Kill("@a1", "@b2"), Kill("@b3", "@a1")});
const std::string kNoFight = Clip(R"("pov": @a1, "t_ids": [@a1], "ct_ids": [@b1])");

class HighlightTest : public ViewerTest {
 protected:
  ViewerHighlights& Highlights() const { return *Page()->highlights; }

  void WaitForHandOff() {
    driver.WaitUntil([&] { return Page()->playback->isPlayingHighlight; }, 120);
  }
  // Time is counted from the call, not from the hand-off, so tests add what they waited before. If
  // playback already runs, the result is about 0.
  double SecondsUntilResumed() {
    const double start = Clock::GameTime();
    driver.WaitUntil([&] { return Page()->playback->isPlay; }, 50);
    return Clock::GameTime() - start;
  }
  // Taps a fixed point instead of looking the button up by name, so the tap also happens while no
  // button is there.
  void TapSkipAnyway() { driver.Tap(Vec2(1100, 60)); }
  /// Whether the cover stands in its place, and hides all that is behind it.
  bool IsCovered() { return driver.Get("curtain")->AnchoredPosition().x == 0; }
  int Skulls() const { return static_cast<int>(driver.FindAll("skullIcon").size()); }

  // Takes the running total of highlights in this match, not the number since the last check. The
  // wait moves the game clock on by 0.6 seconds, so take any timing before calling this.
  void ExpectBroadcastIsBack(int highlights) {
    driver.Wait(0.6);
    EXPECT_EQ(Highlights().highlightCount, highlights);
    EXPECT_TRUE(driver.Sees("scoreUIHolder") && driver.Sees("MVPausePlayBtn"));
    for (const char* gone :
         {"highlightUI", "HighlightVidPopup", "skipHighlightBtn", "curtain", "Eye Camera", "Smoke(Clone)"})
      EXPECT_FALSE(driver.Sees(gone)) << gone;
    EXPECT_EQ(driver.Get("highlightVideoGroup")->Get<CanvasGroup>()->Alpha(), 0);
  }
};

TEST_F(HighlightTest, CutsToTheViewpointCountsHisKillsAndGoesOn) {
  Watch({{kTwoKills}, {}});
  WaitForHandOff();
  driver.Wait(2);
  EXPECT_EQ(driver.Text("LeftAliveAmountLabel"), "3");
  EXPECT_EQ(driver.Get("RightLogo")->Get<RawImage>()->GetTexture(), Page()->rightTeamLogo->GetTexture());
  EXPECT_EQ(IconOf(Page()->intermissionTransition->GetObject(), "Overlay"), "overlay_inferno_b");
  EXPECT_FALSE(driver.Sees("MVSkipToEndBtn"));

  // With the 2 seconds waited above this makes 2.8 from the hand-off to the clip. The cover is
  // still in place at that moment.
  EXPECT_NEAR(SecondsUntil([&] { return driver.Sees("highlightUI"); }), 0.8, 0.1);
  EXPECT_TRUE(IsCovered());
  EXPECT_EQ(Highlights().currentEncounter->GetObject().Name(), "B T");
  EXPECT_EQ(Scene::FindFirst<Map>()->GetMapType(), MapType::Inferno);
  EXPECT_EQ(driver.Text("viewpointName"), "a1");
  EXPECT_EQ(driver.FindAll("ctFaceIcon").size(), 3);

  driver.WaitUntilGone("skipHighlightBtn", 40);
  // Three opponents less two kills leave one face. The viewpoint's own death adds no skull.
  EXPECT_EQ(Skulls(), 2);
  EXPECT_EQ(driver.FindAll("ctFaceIcon").size(), 1);
  EXPECT_NEAR(SecondsUntilResumed(), 2.7, 0.15);
  ExpectBroadcastIsBack(1);
}

TEST_F(HighlightTest, TheViewpointHoldsTheRoundsWeaponInItsSkin) {
  // The round gives him a pistol and a rifle, and only the rifle gets a skin below. A skin texture
  // on the weapon in his hands therefore shows both that the rifle was chosen and that its skin
  // came through.
  Give({{{.actions = kNoFight, .info = R"("player_weapons": {"@a1": [@glock, @ak47]})"}, {}}});
  server::Skin skin;
  skin.type = &*std::ranges::find(server::SkinTypes(), "ak47", [](const auto& type) { return type.weapon->key; });
  // The match data has to be changed between Give and OpenGiven, before the page is opened with
  // it.
  for (Json& reference : Match()["weapon_reference"])
    if (reference["type"] == "ak47") reference["skin"] = server::SkinJson(skin, 0);
  OpenGiven();
  Begin();
  driver.WaitFor("highlightUI", 120);
  driver.Wait(0.4);
  const auto actors = Scene::FindAll<Actor>();
  // The viewpoint is the one actor seen in first person, which tells him from the others.
  const Ref<Actor> viewpoint = *std::ranges::find_if(actors, [](const auto& actor) { return !actor->IsThirdPerson(); });
  EXPECT_EQ(viewpoint->GetEquippedWeaponId(), WeaponId::Ak47);
  EXPECT_TRUE(viewpoint->Rig().Weapons().EquippedWeapon()->GetRenderer()->SharedMaterial()->GetTexture("_Skin"));
  Picture("highlight-skin");
}

TEST_F(HighlightTest, OnAMapThatTheGameDoesNotKnowTheRoundsPlayWithoutClips) {
  Give({{{kTwoKills}, {}}});
  Match()["maps"][0]["name"] = "lighthouse";
  OpenGiven();
  Begin();
  WaitForRoundEnd();
  EXPECT_FALSE(Scene::FindFirst<MatchHighlightController>());
  ExpectBroadcastIsBack(0);
}

TEST_F(HighlightTest, PlaysOnlyOnAllowedMaps) {
  Give({{{kNoFight}}, {{kNoFight}}});
  OpenGiven();
  // Set between opening the page, which holds the object, and Begin, so that it applies from the
  // first round on. The first hand-off must then come on Nuke with a count of 0, which shows that
  // the clip on the map before was passed over.
  Highlights().AllowedHighlights = {MapType::Nuke};
  Begin();
  WaitForHandOff();
  EXPECT_EQ(IconOf(Page()->intermissionTransition->GetObject(), "Map"), "plan_nuke");
  EXPECT_EQ(Highlights().highlightCount, 0);
}

TEST_F(HighlightTest, InTheTutorialOnlyTheFirstCompletesAStepAndBringsTheControls) {
  Give({{{kNoFight}, {kNoFight}, {}}});
  PageManager::Instance()->ShowPage(PageState::MATCHVIEWER, PageOptions().Add("TutorialResult", reply));
  // The three steps after the first leave room to advance again, so a second highlight that
  // wrongly completed a step would show up as step + 2.
  BeginTutorial(
      "<use template='Tutorial/Steps/Box' Index='0' pageState='MATCHVIEWER' ScreenMask='beginMatchBtn'/>"
      "<repeat count='3' from='1'><use template='Tutorial/Steps/None' Index='{i}' pageState='MATCHVIEWER'/></repeat>");
  WaitForPage(PageState::MATCHVIEWER);
  Begin();
  const int step = TutorialManager::Instance()->CurrentStepNumber;
  for (int count = 0; count < 2; ++count) {
    WaitForHandOff();
    SecondsUntilResumed();
    driver.Wait(1.1);
    EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, step + 1);
    EXPECT_NO_THROW(driver.PointOf("MVPausePlayBtn"));
  }
}

TEST_F(HighlightTest, ASkipCountsByWhenItComes) {
  struct Case {
    const std::string& clip;
    // Both are seconds after the hand-off. A tap at 2 still comes before the clip and resumes at
    // 4. A tap at 1.2 is too early to count, so the clip runs to its end: 6.2 + 2.7 = 8.9. A tap
    // at 7 cuts the running clip, 7 + 2.7 = 9.7.
    double tapAt, resumesAt;
  };
  // The clip without a fight ends by itself at 6.2, under the cover of the last skip.
  const Case cases[] = {
      {kTwoKills, 2, 4}, {kNoFight, 1.2, 8.9}, {kTwoKills, 3, 6.5}, {kTwoKills, 7, 9.7}, {kNoFight, 5.8, 8.5}};
  std::vector<GivenRound> rounds;
  for (const Case& one : cases) rounds.push_back({one.clip});
  // A last round without a clip gives the replay something to go on with after the fifth skip.
  rounds.emplace_back();
  Watch(rounds);
  int count = 0;
  for (const auto& [clip, tapAt, resumesAt] : cases) {
    SCOPED_TRACE(tapAt);
    WaitForHandOff();
    // The sum below counts from tapAt, so the wait is a little shorter to leave time for the tap
    // itself.
    driver.Wait(tapAt - 0.07);
    TapSkipAnyway();
    EXPECT_NEAR(tapAt + SecondsUntilResumed(), resumesAt, 0.25);
    // The first case is skipped before its clip begins, so no cast exists yet. From the second on
    // one does, and it stays for later clips.
    EXPECT_EQ(bool(Scene::FindFirst<ClipCast>()), count > 0);
    ExpectBroadcastIsBack(++count);
  }
}

/// SKIPS=200 makes the long sweep of it.
TEST_F(HighlightTest, AfterSkipsAtAnyTimeAndLeavingThePageNothingRemains) {
  // Skips come in batches of five, so 7 runs ten of them. Text that isn't a number reads as 0 and
  // runs none.
  const int skips = std::getenv("SKIPS") ? std::atoi(std::getenv("SKIPS")) : 5;
  // A fixed seed draws the same times on every run, so a failure can be repeated.
  Random dice(7);
  for (int done = 0; done < skips; done += 5) {
    Watch(std::vector<GivenRound>(5, {kTwoKills}));
    for (int count = 1; count <= 5; ++count) {
      WaitForHandOff();
      driver.Wait(dice.Range(0.f, 7.f));
      TapSkipAnyway();
      driver.Wait(dice.Range(0.f, 1.5f));
      // The fifth highlight is left up to 1.5 seconds after its tap, so the page is closed while
      // the clip may still be playing or closing.
      if (count == 5) break;
      TapSkipAnyway();
      SecondsUntilResumed();
      ExpectBroadcastIsBack(count);
    }
    Open(PageState::HOME);
    driver.Wait(3);
    EXPECT_FALSE(Scene::FindFirst<MatchHighlightController>() || Scene::FindFirst<Actor>());
  }
}

TEST_F(HighlightTest, TheReplayGoesOnAfterAClipThatMakesNoSense) {
  const std::string six = R"("t_ids": [@a2, @a3, @a4, @a5, 901, @a1], "ct_ids": [@b1, @b2, @b3, @b4, @b5, 902])";
  // The number is how many kills should give a skull. A viewpoint who is on neither side gets
  // none. Of the shots by 900, the one at 903, who isn't in the clip, doesn't count and the one at
  // 901 does. With six on a side, the kill of the sixth opponent, 902, isn't counted but that of
  // b1 is.
  const std::pair<std::string, int> clipsAndKills[] = {
      {R"({"highlight": true})", 0},
      {Clip(R"("pov": 900, "t_ids": [@a1], "ct_ids": [@b1])", {Kill("@a1", "@b1")}), 0},
      {Clip(R"("pov": 900, "t_ids": [901], "ct_ids": [900])", {Kill("900", "903"), Kill("900", "901")}), 1},
      {Clip(R"("pov": @a1, )" + six, {Kill("@a1", "902"), Kill("@a1", "@b1")}), 1}};
  // This round only has an action of type HIGHLIGHT and must not start a clip: the count after the
  // first real one is still 1.
  std::vector<GivenRound> rounds = {{R"({"type": "HIGHLIGHT"})"}};
  for (const auto& [clip, kills] : clipsAndKills) rounds.push_back({clip});
  rounds.emplace_back();
  Watch(rounds);
  int count = 0;
  for (const auto& [clip, kills] : clipsAndKills) {
    SCOPED_TRACE(clip);
    WaitForHandOff();
    driver.WaitFor("skipHighlightBtn");
    driver.WaitUntilGone("skipHighlightBtn", 40);
    EXPECT_EQ(Skulls(), kills);
    SecondsUntilResumed();
    ExpectBroadcastIsBack(++count);
  }
  // Errors may be logged, but none that speaks of an exception. Leaving out the first letter
  // matches it in either case.
  for (const std::string& error : TakeErrors()) EXPECT_THAT(error, testing::Not(testing::HasSubstr("xception")));
}

TEST_F(HighlightTest, AMapWhoseFileIsMissingClosesTheHighlightAtOnce) {
  Watch({{kNoFight}, {kNoFight}, {}});
  WaitForHandOff();
  SecondsUntilResumed();
  // The first clip has loaded its map, so that one is destroyed and every reference is pointed at
  // a path without a file. The second clip then has to load and can't.
  Scene::FindFirst<Map>()->GetObject().Destroy();
  for (auto& reference : Scene::FindFirst<MapProvider>()->_mapReferences) reference.resourcePath = "Clips/Maps/lost";
  WaitForHandOff();
  driver.Wait(3.2);
  EXPECT_TRUE(IsCovered());
  // The clip would show at 2.8 and is closed right there, which takes the usual 2.7, so playback
  // resumes at 5.5. The failed highlight still counts as the second.
  EXPECT_NEAR(3.2 + SecondsUntilResumed(), 2.8 + 2.7, 0.2);
  ExpectBroadcastIsBack(2);
}

}  // namespace
}  // namespace vexa
