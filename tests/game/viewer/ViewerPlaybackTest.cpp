// The pace of the rounds, and the three controls. SEEDS=200 tries that many runs of random taps.

#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/motion/Animator.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/character/CharacterUniformController.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/viewer/hud/IntermissionTransition.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "game/viewer/playback/ViewerPlayback.h"
#include "tests/game/viewer/ViewerTest.h"

namespace vexa {
namespace {

constexpr const char *kPause = "MVPausePlayBtn", *kForward = "MVFastForwardBtn", *kSkip = "MVSkipToEndBtn";
constexpr const char* kControl = R"({"type": "MAP_CTRL", "team_id": 1, "area": "A"})";
constexpr const char* kCards = R"({"type": "CARD_PICK"})";

class ViewerPlaybackTest : public ViewerTest {
 protected:
  // Time counts from this call, so a chain of calls measures the gaps between events and must keep
  // their order. For 0.3 seconds it accepts about 0.26 to 0.40.
  void ExpectAfter(double seconds, const std::function<bool()>& condition) {
    const double took = SecondsUntil(condition);
    EXPECT_GE(took, seconds - 0.04);
    EXPECT_LE(took, seconds + 3.1 / 30);
  }

  // The number is captured by value, so the condition can be kept and polled after this call has
  // returned.
  auto RoundIs(int number) {
    return [=, this] { return driver.Text("roundCountTxt") == std::to_string(number); };
  }
  auto FeedHas(size_t rows) {
    return [=, this] { return Entries().size() == rows; };
  }
  bool IsLive(const char* button) { return driver.Get(button)->Get<MainButton>()->IsInteractable(); }
  bool IsCovered() { return driver.Sees("curtain"); }
  Color ColorOf(std::string_view path) { return driver.Get(path)->Get<Graphic>()->GetColor(); }
  std::string StateOf(const Object& object) { return std::string(object.Get<Animator>()->StateName()); }
};

TEST_F(ViewerPlaybackTest, KeepsThePaceOfTheLog) {
  Watch({{Format("{0}, {1}, {0}", kControl, kCards)}, {.actions = kControl, .terrorist = 2}});
  // The opening row and the first control. The next wait starts at this moment and measures the
  // control's pause of 0.3.
  driver.WaitUntil(FeedHas(2));
  ExpectAfter(0.3, [&] { return driver.Sees("CardPick"); });
  // The card row arrives 1.5 seconds after its cards and the next action 1.0 later, which together
  // make the 2.5 seconds a card pick pauses.
  ExpectAfter(1.5, FeedHas(3));
  ExpectAfter(1.0, FeedHas(4));
  ExpectAfter(0.3, [&] { return RoundIsOver(); });
  ExpectAfter(1.8, RoundIs(2));
  // The sides change before round 2. The 7 seconds cover that switch up to the round's first
  // action.
  ExpectAfter(7, FeedHas(2));
  WaitForRoundEnd();
  ExpectAfter(1.8, [&] { return driver.Text("TimeElapsed") == "fulltime."; });
  EXPECT_EQ(Score(), "2:0");
  ExpectAfter(5, [&] { return PageManager::Instance()->DestinationPageState() == PageState::MATCHES_POSTMATCH; });
}

TEST_F(ViewerPlaybackTest, TheClockHasRunOutWhenTheTimeHas) {
  // Time 44 of 115 leaves 71 seconds, or 1:11. Winning by TIMEOUT must then bring the clock to
  // zero although no action does.
  Watch({{.actions = R"({"type": "MAP_CTRL", "team_id": 1, "area": "A", "time": 44})", .winType = "TIMEOUT"}});
  driver.WaitFor("text:1:11");
  WaitForRoundEnd();
  EXPECT_EQ(driver.Text("TimeElapsed"), "0:00");
}

TEST_F(ViewerPlaybackTest, TheWinnerCheersOnHisSideOfTheScreen) {
  // Swapping puts team 2, which wins the only round, on the left. A cheer tied to the team's
  // number instead of its place would fail.
  SwapTeams();
  Watch({{.winner = 2}});
  driver.WaitFor("text:fulltime.");
  driver.Wait(1.2);
  Picture("cheer");
  const auto people = Scene::FindAll<CharacterUniformController>();
  ASSERT_EQ(people.size(), 2);
  for (const auto& person : people) {
    // Left of the centre means a negative x, whichever character is found first.
    const bool isLeft = person->GetObject().LocalPosition().x < 0;
    EXPECT_EQ(StateOf(person->GetObject()), isLeft ? "man_idle_facial_pride_001" : "man_seated_playing");
  }
}

TEST_F(ViewerPlaybackTest, ANewMapLightsThePipOfItsTeamAndBringsItsPlan) {
  SwapTeams();
  Give({{{.winner = 2}}, {}, {{.actions = R"({"type": "SHOT", "area": "B"})", .terrorist = 2}}});
  OpenGiven();
  Begin();
  // Read while no map has been won, as the measure for the comparisons below.
  const Color unlit = ColorOf("leftPips 1");
  driver.WaitFor("curtain");
  driver.Wait(2);
  // The left side's pip with index 1 lights up first; the one with index 0 has to stay dark.
  EXPECT_NE(ColorOf("leftPips 1"), unlit);
  for (const char* pip : {"leftPips 0", "rightPips 0", "rightPips 1"}) EXPECT_EQ(ColorOf(pip), unlit) << pip;

  WaitForRoundEnd();
  Picture("series");
  const Object& widget = Page()->intermissionTransition->GetObject();
  EXPECT_EQ(IconOf(widget, "Map"), "plan_nuke");
  // The overlay follows the area of the last action, B, on the plan of the new map.
  EXPECT_EQ(IconOf(widget, "Overlay"), "overlay_nuke_b");
  // Team 2 attacks on this map, so the rows must have changed their state as well.
  EXPECT_EQ(StateOf(Row("b1")->GetObject()), "attacker");
  EXPECT_EQ(StateOf(Row("a1")->GetObject()), "defender");
}

TEST_F(ViewerPlaybackTest, WhoTapsOnAfterBeginMatchSkipsNothing) {
  // Three card picks pause for 7.5 seconds, so the round is still running when the four taps are
  // done.
  Give({{{Format("{0}, {0}, {0}", kCards)}}});
  OpenGiven();
  // Remembered beforehand, because the button is gone after the first tap while the later taps
  // still land on the same place.
  const Vec2 begin = driver.PointOf("beginMatchBtn");
  for (int tap = 0; tap < 4; ++tap) {
    driver.Tap(begin);
    driver.Wait(1);
  }
  EXPECT_TRUE(IsLive(kForward) && IsLive(kSkip));
}

TEST_F(ViewerPlaybackTest, APauseIsTakenAfterTheRunningWaitAndASecondTapTakesItBack) {
  Watch({{Format("{0}, {0}, {1}", kCards, kControl)}});
  driver.Wait(0.2);
  driver.Tap(kPause);
  // The other two controls go dead with the tap itself, not when the pause takes hold.
  EXPECT_FALSE(IsLive(kForward) || IsLive(kSkip));
  driver.Wait(0.6);
  driver.Tap(kPause);
  // The second tap falls within the 2.5 seconds of the first card pick, so the pause is withdrawn
  // before it has stopped anything.
  EXPECT_TRUE(IsLive(kForward) && IsLive(kSkip));

  driver.WaitUntil([&] { return driver.FindAll("CardPick").size() == 2; });
  driver.Tap(kPause);
  // Far longer than a card pick lasts. If the pause were lost, the control would be in the feed by
  // now.
  driver.Wait(10);
  EXPECT_EQ(Entries().size(), 3) << "the round's start and both tactics, but not the action after them";
  EXPECT_TRUE(driver.Sees("playPauseBtnPlayIcon"));
  driver.Tap(kPause);
  WaitForRoundEnd();
}

TEST_F(ViewerPlaybackTest, AfterAPauseTheControlsLookAsBefore) {
  Watch({{}});
  // Describes the buttons by sprite and colour of the images in them. An image without a sprite
  // still counts through its colour.
  const auto look = [&] {
    std::vector<std::string> looks;
    for (const char* button : {kPause, kForward, kSkip})
      for (const Ref<Image>& image : driver.Get(button)->GetAllBelow<Image>())
        looks.push_back(
            Format("{0} {1}", image->GetSprite() ? image->GetSprite()->Name() : "", image->GetColor().Hex()));
    return looks;
  };
  const std::vector<std::string> before = look();
  driver.Tap(kPause);
  EXPECT_NE(look(), before);
  driver.Wait(0.6);
  driver.Tap(kPause);
  EXPECT_EQ(look(), before);
}

TEST_F(ViewerPlaybackTest, APauseOutlastsASideSwitchAndPlayWaitsForItsEnd) {
  Watch({{}, {.terrorist = 2}, {}});
  WaitForRoundEnd();
  driver.Tap(kPause);
  // Long enough for the switch of sides and a quiet round to have finished, had the pause not
  // held.
  driver.Wait(15);
  EXPECT_FALSE(IsCovered() || RoundIsOver());
  driver.Tap(kPause);
  EXPECT_TRUE(IsLive(kForward) && IsLive(kSkip));

  driver.WaitUntil(RoundIs(3));
  // Pauses and resumes while the sides are switching before round 3.
  for (const char* button : {kPause, kPause}) {
    driver.Wait(0.6);
    driver.Tap(button);
  }
  driver.Wait(4);
  // Only 5.2 seconds have passed since the round's number changed, less than the 7 a switch takes.
  // Had the second tap started the round at once, it would be over.
  EXPECT_FALSE(RoundIsOver());
  WaitForRoundEnd();
}

TEST_F(ViewerPlaybackTest, FastForwardTakesOverFromASideSwitchWhereverThatIs) {
  // The three moments all lie within the 7 seconds of the switch, near its start, on the way and
  // late in it.
  for (const double tappedAfter : {0.1, 2.0, 4.3}) {
    SCOPED_TRACE(tappedAfter);
    Watch(QuietRounds(9, 1));
    driver.WaitUntil(RoundIs(2));
    driver.Wait(tappedAfter);
    driver.Tap(kForward);
    driver.Wait(1);
    // The skip view must be fully opaque, not still fading in.
    EXPECT_TRUE(driver.Sees("skipView") && CanvasGroup::AlphaOf(*driver.Get("skipView")) == 1);
    driver.WaitUntil(RoundIs(9));
    ExpectAfter(4, [&] { return RoundIsOver(); });
    EXPECT_FALSE(IsCovered());
  }
}

TEST_F(ViewerPlaybackTest, FastForwardRunsToTheFirst13AndWorksOnce) {
  std::vector<GivenRound> rounds = QuietRounds(30);
  // The pause of the card pick holds the first round open for the tap on fast forward.
  rounds[0].actions = kCards;
  // This is round 4, which is passed over. Its kill must still be counted for both players at the
  // end.
  rounds[3].actions = R"({"type": "PLAYER_DAMAGE", "player_id": @a1, "enemy_player_id": @b1, "is_kill": true})";
  Watch(rounds);
  driver.WaitFor("CardPick");
  driver.Tap(kForward);
  driver.Wait(2);
  Picture("skip");
  EXPECT_FALSE(PageManager::Instance()->topBar->IsVisible());
  const auto colorsOf = [&](std::initializer_list<const char*> parts) {
    std::vector<std::string> colors;
    for (const char* part : parts) colors.push_back(ColorOf(part).Hex());
    return colors;
  };
  // Colours that belong to the left team. The list for the right team names its counterparts in
  // the same order, so the two can be compared crosswise.
  const auto own = [&] { return colorsOf({"Team01Score", "eqBalanceFill", "leftTeamEquipmentValueTxt"}); };
  const auto other = [&] { return colorsOf({"Team02Score", "eqBalanceBackground", "rightTeamEquipmentValueTxt"}); };
  const std::vector<std::string> ownBefore = own(), otherBefore = other();

  // The 2 is the wait after the tap. Together it has to come to 0.45 + 26 * 0.2 + 3 = 8.65
  // seconds.
  EXPECT_NEAR(2 + SecondsUntil(RoundIs(26)), 0.45 + 26 * 0.2 + 3, 0.15);
  // The 13th win falls in round 25, and playback takes over again in the round after it.
  EXPECT_EQ(Score(), "13:12");
  // The teams have changed sides by now, so each shows the colours the other had before.
  EXPECT_EQ(own(), otherBefore);
  EXPECT_EQ(other(), ownBefore);
  ExpectAfter(4, [&] { return RoundIsOver(); });
  EXPECT_TRUE(PageManager::Instance()->topBar->IsVisible() && !IsCovered());
  EXPECT_EQ(std::pair(Row("a1")->k, Row("b1")->d), std::pair(1, 1)) << "from a round that was passed over";

  driver.Tap(kPause);
  driver.Wait(0.6);
  driver.Tap(kPause);
  // Resuming brings skip back, but fast forward has been used and stays dead.
  EXPECT_TRUE(!IsLive(kForward) && IsLive(kSkip));
}

TEST_F(ViewerPlaybackTest, WithoutA13ItGoesToTheLastRoundAndDropsTheRowThatWasOnItsWay) {
  Watch({{kCards}, {.winner = 2}});
  driver.WaitFor("CardPick");
  driver.Tap(kForward);
  driver.WaitUntil(RoundIs(2));
  WaitForRoundEnd();
  // Only the opening and closing rows of round 2. A third one would be the card row of round 1
  // arriving late.
  EXPECT_EQ(Entries().size(), 2);
}

TEST_F(ViewerPlaybackTest, FastForwardDoesNothingAfterTheLastRound) {
  Watch(QuietRounds(1));
  WaitForRoundEnd();
  // The second tap makes sure that the first has not left anything half started.
  for (int tap = 0; tap < 2; ++tap) {
    driver.Tap(kForward);
    driver.Wait(2);
    EXPECT_FALSE(IsCovered());
  }
  WaitForPage(PageState::MATCHES_POSTMATCH);
}

TEST_F(ViewerPlaybackTest, SkipEndsAFastForwardAndShowsTheMapsWon) {
  Give({QuietRounds(2), {{.winner = 2}, {.winner = 2}, {}}});
  OpenGiven();
  Begin();
  driver.Tap(kForward);
  driver.Wait(0.75);
  driver.Tap(kSkip);
  while (Page()) {
    // The score has to be that of the maps. In rounds the last map ended 1:2, so a score left over
    // from it would be noticed. It is checked until the page goes, so no other value may flash up.
    ASSERT_EQ(Score() + " " + driver.Text("TimeElapsed"), "0:2 fulltime.");
    driver.WaitFrames();
  }
  WaitForPage(PageState::MATCHES_POSTMATCH);
  EXPECT_TRUE(PageManager::Instance()->topBar->IsVisible());
}

TEST_F(ViewerPlaybackTest, RandomTapsNeverStopItAndItLeavesNothingBehind) {
  std::vector<GivenRound> rounds = QuietRounds(3, 2);
  rounds[1].actions = Format("{0}, {1}", kControl, kCards);
  Give({rounds, QuietRounds(1)});
  driver.SetFrameRate(15);
  // Counts inactive objects too, since one that is merely hidden would still be left behind.
  const auto leftovers = [] {
    return std::tuple(Scene::FindAll<Camera>(Inactive::Include).size(),
                      Scene::FindAll<CharacterUniformController>(Inactive::Include).size(),
                      Scene::FindAll<IntermissionTransition>(Inactive::Include).size(),
                      Scene::FindAllTagged("HighlightClip3DHolder").size());
  };
  // Starts an empty call only to learn the newest id. Ids rise, so two such readings enclose the
  // animations started between them.
  const auto nextTween = [] { return Tween::Call(nullptr, 0, {}).Id(); };
  const auto atHome = leftovers();
  // Where the buttons come to rest: a finger may be there before them.
  const Vec2 pause(468, 60), forward(640, 60), skip(812, 60);

  const char* wanted = std::getenv("SEEDS");
  // Six runs unless SEEDS says otherwise, ending at the first run that fails.
  for (int seed = 0; seed < (wanted ? std::atoi(wanted) : 6) && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    // Seeded with the run's number, which the trace prints, so a failing run repeats the same
    // choices.
    Random dice(seed);
    OpenGiven();
    const TweenId firstTween = nextTween();
    EXPECT_TRUE(DeviceInfo::IsKeptAwake());
    driver.Tap("beginMatchBtn");
    driver.WaitFor("MatchPanel");
    for (int left = dice.Range(1, 14); left > 0; --left) {
      // Mixes short gaps, in which taps fall into running transitions, with waits long enough to
      // reach other phases of a round.
      driver.Wait(dice.Range(0, 3) == 0 ? dice.Range(0.f, 5.f) : dice.Range(0.f, 0.8f));
      // Escape, skip or the end of the match may have closed the page already.
      if (!Page()) break;
      const int choice = dice.Range(0, 20);
      // 0 leaves the page, 1 skips to the end, 2 to 6 fast-forward and the rest go to pause.
      choice == 0 ? driver.Key("escape") : driver.Tap(choice == 1 ? skip : choice < 7 ? forward : pause);
    }
    driver.Wait(1.5);
    // If the last taps left it paused, it would never end by itself and the wait below would run
    // out.
    if (driver.Sees("playPauseBtnPlayIcon")) driver.Tap(kPause);
    TweenId lastTween = firstTween;
    // While the page exists, each poll notes the newest id and answers false. The last reading
    // thus covers what was started up to the page's end.
    driver.WaitUntil([&] { return Page() ? (lastTween = nextTween(), false) : true; }, 60);

    driver.Wait(0.5);
    EXPECT_TRUE(PageManager::Instance()->topBar->IsVisible());
    Open(PageState::HOME);
    EXPECT_EQ(leftovers(), atHome);
    EXPECT_FALSE(DeviceInfo::IsKeptAwake());
    EXPECT_EQ(PageManager::Instance()->pageBackground->GetColor(), Color::White());
    // An animation still running here would belong to a page that no longer exists.
    for (TweenId id = firstTween; id <= lastTween; ++id) EXPECT_FALSE(Tween::IsRunning(id));
  }
}

}  // namespace
}  // namespace vexa
