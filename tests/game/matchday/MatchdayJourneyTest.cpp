// A whole match day by taps alone: what one page books or shows must hold on the next.

#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/matchday/prematch/PrematchController.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "server/world/World.h"
#include "tests/game/matchday/PlayedMatchTest.h"
#include "tests/game/support/GiftCrates.h"

namespace vexa {
namespace {

class MatchdayJourneyTest : public PlayedMatchTest {
 protected:
  void Go(const std::string& button, PageState page) {
    driver.Tap(button);
    WaitForPage(page);
  }

  /// Opens the crate if one has come, and taps on until its dialog has gone.
  void GetThroughCrate() {
    if (CrateDialog()) OpenCrate(*this);
    while (CrateDialog()) {
      driver.Tap(Vec2(640, 40));
      driver.Wait(1);
    }
  }

  /// The ladder offers no match while a reward waits.
  void StartLadderMatch() {
    Go("ladderRedirectBtn", PageState::TOURNAMENTS_LADDER);
    driver.Wait(2);
    while (driver.Sees("claimRewardMatchBtn")) {
      driver.Tap("claimRewardMatchBtn");
      driver.Wait(3);
      GetThroughCrate();
    }
    Go("playLadderMatchBtn", PageState::MATCHVIEWER);
  }

  void WaitForSlide(int slide) {
    driver.WaitUntil([&] { return Scene::FindFirst<PrematchController>()->currentSlide == slide; });
    driver.Wait(5);
    Picture(Format("slide{0}", slide));
  }

  static std::string TextBelow(const Object& row, std::string_view name) {
    return row.FindBelow(name)->Get<Label>()->Text();
  }

  /// Swaps an active card of the open editor for an inactive one, and gives the ids of those that are then active.
  std::set<int> SwapCards() {
    for (const char* state : {"text:Active", "text:Inactive"}) {
      driver.Tap(state);
      driver.Wait(1);
    }
    std::set<int> active;
    for (int place = 0; driver.Sees(Format("activateCardButtons {0}", place)); ++place)
      if (driver.Text(Format("activateCardButtons {0}", place)) == "Active")
        active.insert(driver.Get(Format("terroristTacticCards {0}", place))->Get<CardView>()->tacticCardData->id());
    return active;
  }

  using CardView = TacticsCardsInventoryCollumnView;
};

TEST_F(MatchdayJourneyTest, CardsAndBansOutlastARestartAndShowInTheNextPresentation) {
  Open(PageState::MAPTACTICS);
  std::map<std::string, std::set<int>> chosen;
  for (int tab = 0; tab < 7; ++tab) {
    driver.Tap(Format("tabs {0}", tab));
    driver.Wait(0.6);
    if (tab > 0) EXPECT_EQ(driver.Get("playerPictureImage")->Get<RawImage>()->GetColor().a, 1) << "no second fade-in";
    chosen[driver.Get("terroristTacticCards 0")->Get<CardView>()->tacticCardData->mapID()] = SwapCards();
  }
  EXPECT_EQ(server.Requests("tactics/set-card-active").size(), 7);
  Picture("editor");

  driver.Tap("buttonMainMenu");
  driver.Wait(1);
  driver.Tap("tacticsSubmenuBtn");
  driver.Wait(1);
  Go("mapSelectBtn", PageState::BANMAPS);
  // Without this ban the match would be on Dust 2.
  driver.Wait(1);
  const auto placeOf = [&](const char* map) {
    return driver.Get(std::string("clipboardNamesObj/") + map)->SiblingIndex();
  };
  driver.Drag(Vec2(244 + 152 * placeOf("dust2"), 400), Vec2(244 + 152 * 6, 400));
  driver.Wait(1);
  Picture("bans");
  ASSERT_EQ(placeOf("dust2"), 6);

  Reopen();
  LogIn();
  StartLadderMatch();
  driver.SetFrameRate(5);
  for (const int slide : {1, 2, 3}) WaitForSlide(slide);

  std::string map;
  std::set<int> shown;
  for (const auto& view : driver.Get("leftTeamTacticCards")->GetAllBelow<CardView>()) {
    if (!view->tacticCardData || view->tacticCardData->side() != TacticCard::TacticSide::Terrorist) continue;
    map = view->tacticCardData->mapID();
    shown.insert(view->tacticCardData->id());
  }
  EXPECT_NE(map, "dust2");
  EXPECT_EQ(shown, chosen.at(map));
}

TEST_F(MatchdayJourneyTest, FromTheLadderThroughTheBroadcastToTheReward) {
  // Strong enough to win.
  server.Change([&](server::World& world) {
    for (server::Player& player : world.FindTeam(teamId)->players) player.skills.fill(99);
  });
  const auto points = [&] { return server.Snapshot().FindTeam(teamId)->ladder.PointsInTier(); };
  const int pointsBefore = points();
  StartLadderMatch();
  driver.Tap("beginMatchBtn");
  driver.WaitFor("FeedEntry");
  driver.SetFrameRate(5);
  driver.Wait(14);
  Picture("round");
  driver.WaitFor("text:fulltime.", 3600);
  driver.Wait(2);
  Picture("cheer");
  const std::string score = driver.Text("ScoreLeftTeamTxt") + ":" + driver.Text("ScoreRightTeamTxt");
  std::map<std::string, std::string> broadcast;
  for (const auto& row : Scene::FindAll<PlayerStatusEntryHandler>()) {
    const Object& parts = row->GetObject();
    broadcast[TextBelow(parts, "Name")] = TextBelow(parts, "Kills") + "-" + TextBelow(parts, "Deaths");
  }
  ASSERT_EQ(broadcast.size(), 10);

  WaitForPage(PageState::MATCHES_POSTMATCH);
  driver.SetFrameRate(30);
  driver.Wait(1);
  Picture("overview");
  EXPECT_EQ(driver.Text("Score/MainTeamScoreLabel") + ":" + driver.Text("Score/OpposingTeamScoreLabel"), score);
  driver.Tap("text:Players");
  driver.Wait(0.5);
  Picture("players");
  std::map<std::string, std::string> table;
  for (const auto& holder : driver.FindAll("PlayerPanelHolder"))
    for (const auto& row : holder->Children())
      table[TextBelow(*row, "PlayerNameLabel")] = TextBelow(*row, "values 0") + "-" + TextBelow(*row, "values 2");
  EXPECT_EQ(table, broadcast);

  driver.Tap("text:Teams");
  driver.Tap("ClaimButton");
  driver.WaitUntil([&] { return CrateDialog() || driver.Sees("RewardSection/Header"); });
  GetThroughCrate();
  driver.Wait(2);
  Picture("claimed");
  EXPECT_NE(driver.Text("RewardSection/RewardHolder"), "");
  Go("ProceedBtn", PageState::TOURNAMENTS_LADDER);
  for (const char* path : {"ladder/create-match", "match/play", "team/claim-reward"})
    EXPECT_EQ(server.Requests(path).size(), 1) << path;

  ASSERT_GT(points(), pointsBefore);
  driver.Wait(1);
  Picture("ladder");
  EXPECT_EQ(driver.Text("rankingPointsAmountTxt"), Format("{0} pts", points()));
  EXPECT_THAT(driver.Text("fixturePanelElement"), testing::Not(testing::HasSubstr("Ready")))
      << "the newest row has been watched";
  Go("openRankingsBtn", PageState::LADDER_RANKINGS);
  EXPECT_EQ(driver.Get("backgroundYou")->Find("../ptsTxt")->Get<Label>()->Text(),
            Format("{0} pts", OwnTeam().ladder.PointsClimbed()));

  // At home the match has completed its mission, whose card follows the prize's.
  Go("homeBtn", PageState::HOME);
  driver.Tap("nextSlideBtn");
  driver.WaitFor("1/questCompleteParticle", 3);
  driver.Wait(1);
  const auto spins = [&] { return server.Snapshot().FindTeam(teamId)->youthTokens.Count(Clock::UnixSeconds()); };
  const int spinsBefore = spins();
  driver.Tap("1/claimRewardButton");
  driver.Wait(3);
  EXPECT_GT(spins(), spinsBefore);
  EXPECT_EQ(driver.Text("1/questNameTxt"), "Put in the hours");
}

}  // namespace
}  // namespace vexa
