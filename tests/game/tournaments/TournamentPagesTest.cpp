#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/assets/Template.h"
#include "engine/platform/Settings.h"
#include "engine/ui/ScrollView.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/older/GroupStandingData.h"
#include "game/tournaments/older/MajorStatusPanel.h"
#include "game/tournaments/overview/TourneyButton.h"
#include "game/tournaments/secondary/VuverOzivarTournamentData.h"
#include "game/tournaments/widgets/TournamentMatchTile.h"
#include "game/tournaments/widgets/TournamentTableRow.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/Watching.h"

namespace vexa {
namespace {

using enum PageState;

constexpr PageState kStagePages[] = {TOURNAMENTS_MLOCQSE,         TOURNAMENTS_MLOCQSE, TOURNAMENTS_MINORGS,
                                     TOURNAMENTS_MAJORMINOR32TPO, TOURNAMENTS_M16TS,   TOURNAMENTS_MAJOR8TPO};

class TournamentPages : public GameTest {
 protected:
  void Begin(const char* scene, server::Luck luck = server::Luck::Win) {
    server.Change([&](server::World& world) {
      server::StageScene(world, scene);
      world.luck.coming = luck;
    });
    LogInWithoutMatches();
  }
  void OpenBrand(PageState page) {
    PageManager::Instance()->ShowPage(SECONDARYTOURNAMENTS_REDIRECT);
    WaitForPage(page);
  }
  void TapStage(int stage, PageState page) {
    driver.Tap("stageButtons " + std::to_string(stage));
    WaitForPage(page);
  }
  void Back(PageState page) {
    driver.Key("escape");
    WaitForPage(page);
  }
  std::string Status() { return driver.Sees("statusLabel") ? driver.Text("statusLabel") : ""; }
  template <class T>
  std::vector<Ref<T>> Shown(std::string_view holder) {
    return driver.Get(holder)->GetAllBelow<T>();
  }
  static std::string TextOf(const Component& widget, std::string_view label) {
    return widget.GetObject().FindBelow(label)->Get<Label>()->Text();
  }
  /// Checks that each drawn tile tells what the world knows, with the own score on the own side. Tells their number.
  int TilesAgreeWith(const server::World& world, std::string_view holder) {
    int drawn = 0;
    for (const auto& tile : Shown<TournamentMatchTile>(holder)) {
      if (!tile->matchData) continue;
      ++drawn;
      const server::Match& match = world.matches.at(std::stoll(tile->matchData->id));
      const auto shows = [&](const char* part) { return tile->GetObject().FindBelow(part)->IsActive(); };
      EXPECT_EQ(shows("isAlreadyPlayedParent") || shows("isUnseenParent"), match.IsOver());
      if (!shows("isAlreadyPlayedParent")) continue;
      const std::array score = {std::stoi(TextOf(*tile, "rightSideScoreAmountTxt")),
                                std::stoi(TextOf(*tile, "leftSideScoreAmountTxt"))};
      EXPECT_THAT(score, testing::UnorderedElementsAreArray(match.result->maps));
      const server::Id own = world.teams.front().id;
      if (!match.Has(own)) continue;
      const bool standsLeft = tile->GetObject().FindBelow("team2Icon")->FindBelow("ownGlow")->IsActive();
      EXPECT_EQ(score[standsLeft], match.result->maps[match.teams[1] == own]);
    }
    return drawn;
  }
  /// Checks the rows below `holder` against one group of a stage, best first.
  void TableAgreesWith(const server::World& world, const server::Tournament& tournament, std::size_t stage,
                       std::string_view holder, std::optional<int> group = {}) {
    const std::vector<server::Standing> ranking = server::Ranking(world, tournament, stage);
    if (!group) group = std::ranges::find(ranking, world.teams.front().id, &server::Standing::team)->group;
    std::vector<std::string> known, shown;
    for (const server::Standing& standing : ranking)
      if (standing.group == group)
        known.push_back(world.FindTeam(standing.team)->name + " " + std::to_string(standing.roundsWon) + ":" +
                        std::to_string(standing.roundsLost));
    for (const auto& row : Shown<TournamentTableRow>(holder))
      shown.push_back(TextOf(*row, "teamName") + " " + TextOf(*row, "winsAmountTxt") + ":" +
                      TextOf(*row, "lossesAmountTxt"));
    EXPECT_EQ(shown, known);
  }
  /// What each of the six stage buttons leads to; a "?" marks the view before a stage's start.
  std::string AllStages(int waitingIn = -1) {
    Open(TOURNAMENTS_OVERVIEW);
    std::string told;
    for (int stage = 0; stage < 6; ++stage) {
      TapStage(stage, stage == waitingIn ? TOURNAMENTS_DEFAULT : kStagePages[stage]);
      told += stage == waitingIn ? driver.Text("stageNameTxt") : Status();
      told += driver.Sees("notStartedStateHolder") ? "?|" : "|";
      Back(TOURNAMENTS_OVERVIEW);
    }
    return told;
  }
};

TEST_F(TournamentPages, TheStagesFollowTheTeamFromTheFirstQualifierToTheTitle) {
  Begin("open-qualifier");
  const Json stages = Ask("major/get-status")["stages"];
  const auto windTo = [&](int stage, double hours) {
    server.Wind(stages[stage]["time"].get<double>() + hours * 3600 - server.Now());
    SeeAllResults(server);
  };
  EXPECT_EQ(AllStages(), "Next match in|Starts in?|Starts in?|Starts in?|Starts in?|Starts in?|");
  windTo(3, -10);
  EXPECT_EQ(AllStages(3), "Completed|Completed|Completed|Regional playoffs|Starts in?|Starts in?|");
  windTo(5, 25);
  EXPECT_EQ(AllStages(), "Completed|Completed|Completed|Completed|Completed||");

  TapStage(5, TOURNAMENTS_MAJOR8TPO);
  EXPECT_TRUE(driver.Sees("matchElement_finale/isUnseenParent"));
  EXPECT_FALSE(driver.Sees("winHighlight"));
  PlayerPrefsManager::SetMatchIsWatched(
      Ask("major/get-stage", {{"stage", "champions"}})["rounds"][2]["matches"][0]["id"].get<std::string>());
  Back(TOURNAMENTS_OVERVIEW);
  TapStage(5, TOURNAMENTS_MAJOR8TPO);
  EXPECT_TRUE(driver.Sees("winHighlight"));
}

struct StageCase {
  const char* scene;
  int stage, drawnTiles;
};

class TournamentStages : public TournamentPages, public testing::WithParamInterface<StageCase> {};

TEST_P(TournamentStages, OpenInTheirStatesAndAgreeWithTheWorld) {
  const auto [scene, stage, drawnTiles] = GetParam();
  Begin(scene);
  std::string expected;
  for (int other = 0; other < 6; ++other)
    expected += other < stage ? "Completed|" : other == stage ? "Next match in|" : "Starts in?|";
  EXPECT_EQ(AllStages(), expected);

  TapStage(stage, kStagePages[stage]);
  server::World world = server.Snapshot();
  const char* const page = "inProgressOrFinishedStateHolder";
  EXPECT_EQ(TilesAgreeWith(world, page), drawnTiles);
  if (stage == 2 || stage == 4) TableAgreesWith(world, server::CurrentMajor(world, world.madeAt), stage, page);
}

INSTANTIATE_TEST_SUITE_P(All, TournamentStages,
                         testing::Values(StageCase{"closed-qualifier", 1, 3}, StageCase{"groups", 2, 3},
                                         StageCase{"regional", 3, 6}, StageCase{"swiss", 4, 3},
                                         StageCase{"final", 5, 7}),
                         [](const auto& each) { return "stage" + std::to_string(each.param.stage); });

TEST_F(TournamentPages, AnothersMatchShowsItsScoreAndCanBeWatched) {
  Begin("regional");
  Open(TOURNAMENTS_OVERVIEW);
  TapStage(3, TOURNAMENTS_MAJORMINOR32TPO);
  const auto tiles = Shown<TournamentMatchTile>("bracket");
  const auto other = std::ranges::find_if(tiles, [](const auto& tile) {
    return tile->matchData && IsScored(*tile->matchData) && !IsOwn(*tile->matchData);
  });
  ASSERT_NE(other, tiles.end());
  const std::string name = (*other)->GetObject().Name(), id = (*other)->matchData->id;
  const int major = (*other)->matchData->tournamentID;
  EXPECT_TRUE(driver.Sees(name + "/isAlreadyPlayedParent"));
  driver.Tap(name);
  WaitForPage(MATCHVIEWER);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetString("match_id"), id);
  driver.Wait(8);
  Back(TOURNAMENTS_MAJORMINOR32TPO);

  driver.Tap(name);
  WaitForPage(MATCHVIEWER);
  driver.Wait(8);
  driver.Tap("skipToPostmatchBtn");
  WaitForPage(MATCHES_POSTMATCH);
  EXPECT_TRUE(PlayerPrefsManager::MatchIsWatched(id));
  EXPECT_FALSE(PlayerPrefsManager::NewerMatchInTournamentIsWatched(FixtureType::Major, major, 0))
      << "the own ones are still to be watched";
}

TEST_F(TournamentPages, AMatchThatHeLeavesWaitsToBeWatchedUntilHeHasSeenItsResult) {
  Begin("entrance", server::Luck::Lose);
  server.Wind(660);
  const auto openSemiFinal = [&] {
    Open(HOME);
    driver.Wait(1);
    EXPECT_THAT(driver.Text("MatchesPanel"), testing::HasSubstr("Semi-final Ready"));
    driver.Tap("fixtureElementsContainer/text:Semi-final");
    WaitForPage(MATCHVIEWER);
    driver.Wait(8);
  };
  openSemiFinal();
  driver.Tap("beginMatchBtn");
  driver.Wait(15);
  EXPECT_EQ(server.Requests("match/play").size(), 1);
  openSemiFinal();
  driver.Tap("beginMatchBtn");
  driver.Wait(8);
  driver.Tap("MVSkipToEndBtn");
  driver.WaitFor("text:fulltime.");
  ASSERT_EQ(CurrentPage(), MATCHVIEWER) << "the final score tells it, before the result page does";
  Open(HOME);
  driver.Wait(1);
  EXPECT_THAT(driver.Text("MatchesPanel"), testing::HasSubstr("Current tournament Bronze match"));
  EXPECT_THAT(driver.Text("MatchesPanel"), testing::Not(testing::HasSubstr("Semi-final Ready")));
}

TEST_F(TournamentPages, AMatchThatCouldNotBeginIsStillToBeWatched) {
  Begin("entrance");
  server.Wind(660);
  for (const server::Fault& fault :
       {server::Fault::Reply(200, R"({"error": "match_not_started"})"), server::Fault::Status(500)}) {
    Open(HOME);
    driver.Tap("fixtureElementsContainer/text:Semi-final");
    WaitForPage(MATCHVIEWER);
    driver.Wait(8);
    server.Answer("match/play", fault, 1);
    driver.Tap("beginMatchBtn");
    driver.Wait(3);
    EXPECT_FALSE(TakeErrors().empty());
    Open(HOME);
    driver.Wait(1);
    EXPECT_THAT(driver.Text("MatchesPanel"), testing::HasSubstr("Semi-final Ready"));
  }
}

TEST_F(TournamentPages, OfSeveralMatchesToWatchATapOpensTheOldest) {
  Begin("groups");
  const auto openGroup = [&] {
    Open(TOURNAMENTS_OVERVIEW);
    TapStage(2, TOURNAMENTS_MINORGS);
  };
  const auto opened = [&](const char* place) {
    driver.Tap(place);
    WaitForPage(MATCHVIEWER);
    return PageManager::Instance()->GetPageOptions().GetString("match_id");
  };
  openGroup();
  std::vector<Fixture> matches;
  for (const auto& tile : Shown<TournamentMatchTile>("pageHolder")) matches.push_back(*tile->matchData);
  ASSERT_EQ(matches.size(), 3);
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(FixtureType::Major, matches[0].tournamentID,
                                                                      matches[0].timeStart - 1);
  driver.PauseFor(static_cast<double>(matches[1].timeStart) + 4000 - server.Now());
  openGroup();
  EXPECT_EQ(opened("majorGroupMatchElements 1"), matches[0].id);

  const auto openList = [&] {
    Open(TOURNAMENTS_OVERVIEW);
    driver.Drag(Vec2(640, 150), Vec2(640, 600));
    driver.Wait(1);
  };
  openList();
  EXPECT_EQ(opened("matchListView/TourneyGroup[1]/FixturePanel[1]"), matches[0].id);
  openList();
  EXPECT_EQ(opened("matchListView/TourneyGroup[1]/FixturePanel"), matches[2].id)
      << "before its start it gives nothing away";
}

TEST_F(TournamentPages, TwoDaysAfterAFinalItsWinnerIsToldToAll) {
  Begin("doz-final");
  driver.PauseFor(server::kDay);
  OpenBrand(SECONDARYTOURNAMENTS_DOZ);
  EXPECT_EQ(Status(), "Active");
  EXPECT_FALSE(driver.Sees("winHighlight"));
  driver.PauseFor(server::kDay + 2 * server::kHour);
  Open(HOME);
  OpenBrand(SECONDARYTOURNAMENTS_DOZ);
  EXPECT_EQ(Status(), "Winner of the grand final");
  EXPECT_TRUE(driver.Sees("winHighlight"));
}

TEST_F(TournamentPages, ABronzeMatchToWatchIsReadyAlsoAfterTheFinal) {
  Begin("vuverozivar", server::Luck::Lose);
  const auto bronze = [&] { return Ask("aux/get-status")["champions_rounds"].size() > 1; };
  for (int hours = 0; hours < 72 && !bronze(); ++hours) {
    server.Wind(3600);
    SeeAllResults(server);
  }
  server.Wind(server::kDay);
  OpenBrand(SECONDARYTOURNAMENTS_VUVEROZIVAR);
  EXPECT_TRUE(driver.Sees("matchElement_finale/isAlreadyPlayedParent"));
  EXPECT_TRUE(driver.Sees("matchElement_bronze/isUnseenParent"));
  EXPECT_EQ(Status(), "Ready");
}

TEST_F(TournamentPages, AQualifierOfOneRoundShowsOneTileAndWhereItLeads) {
  Begin("open-qualifier");
  Json stage = Ask("major/get-stage", {{"stage", "open_qual"}});
  stage["stage_rounds"] = {58};
  Open(TOURNAMENTS_MLOCQSE, PageOptions().SetData(Share(stage)).Add("tournamentStageState", "OnGoing"));
  EXPECT_EQ(Shown<TournamentMatchTile>("majorScrollerElement").size(), 1);
  EXPECT_TRUE(driver.Sees("nextTournamentStageNameTxt"));
}

TEST_F(TournamentPages, AStageThatIsStillToComeIsNotCompletedAlsoWithoutItsRounds) {
  Begin("groups");
  Json stage = Ask("major/get-stage", {{"stage", "legends"}});
  stage.erase("stage_rounds");
  stage["round_start_in"] = 0;
  Open(TOURNAMENTS_M16TS, PageOptions().SetData(Share(stage)));
  EXPECT_EQ(Status(), "Starting soon");
}

TEST_F(TournamentPages, ForAnOnlookerGroupsAreFinalOnlyWhenAllIsPlayed) {
  Begin("doz-playoffs");
  Json tournament = Ask("aux/get-status");
  const auto firstRowsColor = [&] {
    Open(SECONDARYTOURNAMENTS_DOZ, PageOptions().SetData(Share(tournament)));
    return driver.Get("groups 0/row 0/activeLine")->Get<Graphic>()->GetColor();
  };
  const Color advanced = firstRowsColor();
  Json& matches = tournament["preliminary_round"]["matches"];
  for (Json& match : matches) match.update({{"team1_id", 1}, {"team2_id", 2}, {"team1", nullptr}, {"team2", nullptr}});
  matches.push_back(Json(matches[0]));
  EXPECT_EQ(firstRowsColor(), advanced);
  matches.back()["score"] = nullptr;
  EXPECT_NE(firstRowsColor(), advanced);
}

TEST_F(TournamentPages, AFinalistCountsDownToTheFinalAndNotToTheBronzeMatch) {
  Begin("vuverozivar-final");
  Json tournament = Ask("aux/get-status");
  for (Json& round : tournament["champions_rounds"])
    round["matches"][0]["start_in"] = (round["round"] == 1 ? 5 : 2) * 3600 + 1800;
  Open(SECONDARYTOURNAMENTS_VUVEROZIVAR, PageOptions().SetData(Share(tournament)));
  EXPECT_THAT(driver.Text("statusTimer"), testing::ContainsRegex("^0?5h"));
}

TEST_F(TournamentPages, StagesThatPassWhileOwnMatchesWaitToBeWatchedAreNotCountedDownTo) {
  Begin("open-qualifier");
  const double groups = Ask("major/get-status")["stages"][2]["time"];
  driver.PauseFor(groups - 3600 - server.Now());
  EXPECT_EQ(AllStages(), "Ready|Completed?|Starts in?|Starts in?|Starts in?|Starts in?|");
  EXPECT_NE(driver.Text("stageButtons 2"), "Ongoing") << "drawn, but yet to begin";
  driver.PauseFor(7200);
  EXPECT_EQ(AllStages(), "Ready|Completed?|Ongoing?|Starts in?|Starts in?|Starts in?|");
  EXPECT_EQ(driver.Text("stageButtons 2"), "Ongoing");
}

TEST_F(TournamentPages, ATeamThatIsOutSeesTheOthersPlayOn) {
  Begin("knocked-out");
  EXPECT_EQ(AllStages(), "Completed|Completed|Eliminated|Eliminated||Eliminated?|");
  EXPECT_TRUE(driver.Sees("secondaryButton"));
  EXPECT_TRUE(driver.Sees("majorButton/text:Minor Groups"));
  driver.Tap("majorButton");
  WaitForPage(TOURNAMENTS_MINORGS);
  EXPECT_TRUE(driver.Sees("inProgressOrFinishedStateHolder"));
  Back(TOURNAMENTS_OVERVIEW);
  TapStage(4, TOURNAMENTS_M16TS);
  const Json swiss = Ask("major/get-stage", {{"stage", "legends"}});
  for (const int row : {0, 15}) {
    const std::string shown = "majorSwissStandingElements " + std::to_string(row);
    EXPECT_EQ(driver.Text(shown + "/teamName"), swiss["teams"][row]["name"].get<std::string>());
    EXPECT_EQ(driver.Text(shown + "/winsAmountTxt"), swiss["table"][row]["round_score"].dump());
  }
  EXPECT_TRUE(driver.Sees("matchElements 0/isAlreadyPlayedParent"));
}

TEST_F(TournamentPages, TheOwnStageIsAskedForByTheNameThatTheServerHasForIt) {
  Begin("swiss");
  Json major = Ask("major/get-status");
  major["team"]["stage"] = "challengers";
  for (Json& stage : major["stages"]) stage.erase("stage");  // they go by their places
  server.Answer("major/get-status", server::Fault::Reply(200, Json{{"data", major}}.dump()));
  server.Answer("major/get-stage",
                server::Fault::Reply(200, Json{{"data", Ask("major/get-stage", {{"stage", "legends"}})}}.dump()));
  for (const auto& [button, stage] : {std::pair("majorButton", "challengers"), {"stageButtons 4", "legends"}}) {
    Open(TOURNAMENTS_OVERVIEW);
    driver.Tap(button);
    WaitForPage(TOURNAMENTS_M16TS);
    EXPECT_EQ(server.Requests("major/get-stage").back().Field("stage"), stage);
  }
}

TEST_F(TournamentPages, AnOwnMatchIsUpcomingAndThenUnseenUntilItIsWatched) {
  Begin("groups");
  const auto reopen = [&](double minutes) {
    server.Wind(minutes * 60);
    Open(TOURNAMENTS_OVERVIEW);
    TapStage(2, TOURNAMENTS_MINORGS);
  };
  const std::string tile = "majorGroupMatchElements 0";
  reopen(0);
  driver.Tap(tile);
  driver.Wait(1);
  EXPECT_TRUE(driver.Sees(tile + "/isUpcomingParent"));
  reopen(46);
  EXPECT_TRUE(driver.Sees(tile + "/isUnseenParent"));
  EXPECT_EQ(Status(), "Ready");

  driver.Tap(tile);
  WaitForPage(MATCHVIEWER);
  const std::string id = PageManager::Instance()->GetPageOptions().GetString("match_id");
  EXPECT_EQ(id, Ask("major/get-status")["team"]["matches"][14]["id"].get<std::string>());
  driver.Wait(8);
  driver.Tap("skipToPostmatchBtn");
  driver.WaitUntil([&] { return PlayerPrefsManager::MatchIsWatched(id); });
  driver.Wait(1);
  reopen(0);
  EXPECT_TRUE(driver.Sees(tile + "/isAlreadyPlayedParent"));
  EXPECT_EQ(Status(), "Next match in");
}

TEST_F(TournamentPages, AMatchThatBeginsWhileItsPageIsOpenCanBeWatched) {
  Begin("champions");
  server.Wind(2500);
  Open(TOURNAMENTS_OVERVIEW);
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(
      FixtureType::Major, Ask("major/get-status")["team"]["matches"][0]["tournament_id"],
      static_cast<std::int64_t>(server.Now()));
  TapStage(5, TOURNAMENTS_MAJOR8TPO);
  EXPECT_EQ(Status(), "Next match in");
  driver.PauseFor(260);  // too short for it to load anew
  driver.Wait(1);
  EXPECT_EQ(Status(), "Ready");
  EXPECT_TRUE(driver.Sees("quarterLeft 0/isUnseenParent"));
  driver.Tap("quarterLeft 0");
  WaitForPage(MATCHVIEWER);
}

TEST_F(TournamentPages, AfterTheLastGroupMatchItCountsToTheNextStage) {
  Begin("through-groups");
  Open(TOURNAMENTS_OVERVIEW);
  EXPECT_FALSE(driver.Sees("secondaryButton"));
  driver.Tap("majorButton");
  WaitForPage(TOURNAMENTS_MINORGS);
  EXPECT_EQ(Status(), "Next stage in");
  EXPECT_THAT(driver.Text("statusTimer"), testing::StartsWith("11h"));
  EXPECT_TRUE(driver.Sees("winHighlight"));
}

TEST_F(TournamentPages, TheQualifierScrollsItsSixthRoundToTheMiddle) {
  Begin("before-draw");
  Open(TOURNAMENTS_OVERVIEW);
  TapStage(0, TOURNAMENTS_MLOCQSE);
  EXPECT_EQ(Status(), "Waiting for the next draw");
  EXPECT_EQ(Ask("major/get-status")["team"]["round"], 53) << "a winner is in the round to come";
  server.Wind(3600);
  Back(TOURNAMENTS_OVERVIEW);
  TapStage(0, TOURNAMENTS_MLOCQSE);
  driver.Wait(4);
  EXPECT_NEAR(driver.Find("MatchScrollerElement5")->Position().x, driver.Find("majorScrollerElement")->Position().x,
              0.5);
}

TEST_F(TournamentPages, AfterAPauseTheOverviewAndAStageTellWhereTheMajorStands) {
  Begin("groups");
  const Json stages = Ask("major/get-status")["stages"];
  const auto pauseUntil = [&](int stage) {
    driver.PauseFor(stages[stage]["time"].get<double>() - 3600 - server.Now());
    SeeAllResults(server);
    driver.PauseFor(3660);
    driver.Wait(1);
    driver.WaitUntil([] { return !IsLoading(); });
  };
  Open(TOURNAMENTS_OVERVIEW);
  TapStage(3, TOURNAMENTS_MAJORMINOR32TPO);
  EXPECT_EQ(Status(), "Starts in");
  pauseUntil(3);
  EXPECT_EQ(CurrentPage(), TOURNAMENTS_MAJORMINOR32TPO);
  EXPECT_EQ(Status(), "Ready");
  SeeAllResults(server);
  driver.PauseFor(3600);
  driver.Wait(1);
  EXPECT_EQ(Status(), "Next match in");

  Back(TOURNAMENTS_OVERVIEW);
  EXPECT_NE(driver.Text("stageButtons 4"), "Ongoing");
  pauseUntil(4);
  EXPECT_EQ(CurrentPage(), TOURNAMENTS_OVERVIEW);
  EXPECT_EQ(driver.Text("stageButtons 4"), "Ongoing");
}

TEST_F(TournamentPages, TheOverviewLoadsAnewWhenTheNextMajorStarts) {
  Begin("not-qualified");
  driver.PauseFor(Ask("major/get-status")["next_major_start_in"].get<double>() - 3);
  Open(TOURNAMENTS_OVERVIEW);
  EXPECT_TRUE(driver.Sees("majorStatusView/text:Not qualified"));
  driver.Wait(5);
  EXPECT_EQ(CurrentPage(), TOURNAMENTS_OVERVIEW);
  EXPECT_TRUE(driver.Sees("majorStatusView/text:Active")) << driver.Text("majorStatusView");
}

TEST_F(TournamentPages, AnOwnMatchThatHasBegunIsReadyInItsStageAndOpensFromTheOverview) {
  Begin("open-qualifier");
  server.Wind(50 * 60);
  Open(TOURNAMENTS_OVERVIEW);
  TapStage(0, TOURNAMENTS_MLOCQSE);
  EXPECT_EQ(Status(), "Ready");
  Back(TOURNAMENTS_OVERVIEW);
  driver.Swipe("statusView", Vec2(0, 500));
  driver.Wait(2);
  driver.Tap("matchListView/text:Open Qualifiers");
  WaitForPage(MATCHVIEWER);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetString("match_id"),
            Ask("major/get-status")["team"]["matches"][0]["id"].get<std::string>());
}

TEST_F(TournamentPages, WithoutOwnMatchesTheQualifiersStatusStandsBetweenNoticeAndRule) {
  Begin("prequalified");
  Open(TOURNAMENTS_OVERVIEW);
  TapStage(0, TOURNAMENTS_MLOCQSE);
  const auto height = [&](std::string_view path) { return driver.Get(path)->Position().y; };
  EXPECT_GT(height("text:Your team has no matches in this stage"), height("statusLabel") + 30);
  EXPECT_LT(height("text:One match a round: win it to go on, lose it and you are out."), height("statusLabel") - 30);
  EXPECT_EQ(driver.Get("statusLine")->Parent()->Children().back(), driver.Get("statusLine")) << "the panel covers it";
}

struct PreliminaryCase {
  const char* scene;
  server::Luck luck;
  PageState page;
  /// Before, during and after the match of each round.
  std::string told;
};

class TournamentPreliminaries : public TournamentPages, public testing::WithParamInterface<PreliminaryCase> {};

TEST_P(TournamentPreliminaries, NeverCountDownToAPlayedMatch) {
  const auto& [scene, luck, page, expected] = GetParam();
  Begin(scene, luck);
  server::World world = server.Snapshot();
  const server::Tournament cup = *server::CurrentSecondary(world, world.teams.front(), world.madeAt);
  std::string told;
  for (std::size_t round = 0; round < cup.format->stages[0].rounds.size(); ++round)
    for (const int minutes : {-10, 5, 30}) {
      server.Wind(cup.RoundTime(0, round) + minutes * 60 - server.Now());
      if (minutes == 30) SeeAllResults(server);
      Open(TOURNAMENTS_OVERVIEW);
      OpenBrand(page);
      told += Status() + "|";
      if (Status() == "Next match in") EXPECT_THAT(driver.Text("statusTimer"), testing::HasSubstr("m "));
    }
  EXPECT_EQ(told, expected);
}

INSTANTIATE_TEST_SUITE_P(
    All, TournamentPreliminaries,
    testing::Values(
        PreliminaryCase{"vureduruv", server::Luck::Lose, SECONDARYTOURNAMENTS_VUREDURUV,
                        "Next match in|Ready|Next match in|Next match in|Ready|Next match in|Next match in|Ready|"
                        "Eliminated|Eliminated|Eliminated|Eliminated|Eliminated|Eliminated|Eliminated|"},
        PreliminaryCase{"doz", server::Luck::Win, SECONDARYTOURNAMENTS_DOZ,
                        "Next match in|Ready|Next match in|Next match in|Ready|Next match in|Next match in|Ready|"
                        "Waiting for the next draw|"}),
    [](const auto& each) { return std::string(each.param.scene); });

class TournamentBrands : public TournamentPages,
                         public testing::WithParamInterface<std::pair<const char*, PageState>> {};

TEST_P(TournamentBrands, TellTheWinnerOnlyOnceTheFinalIsWatched) {
  const auto [scene, page] = GetParam();
  Begin(scene);
  Open(TOURNAMENTS_OVERVIEW);
  driver.Tap("secondaryButton");
  WaitForPage(page);
  EXPECT_EQ(Status(), "Next match in");

  server.Change([&](server::World& world) {
    const auto* tournament = server::CurrentSecondary(world, world.teams.front(), world.madeAt);
    server::Advance(world, const_cast<server::Tournament&>(*tournament), tournament->season.End());
    for (const server::Match* match : MatchesOf(world, *tournament, world.teams.front().id))
      if (match->round > 1) world.matches.at(match->id).isSeen.fill(true);
  });
  OpenBrand(page);
  EXPECT_NE(Status(), "Winner of the grand final");
  EXPECT_FALSE(driver.Sees("winHighlight"));
  const auto finale = Ask("aux/get-status")["match_ids"].back().get<std::string>();
  PlayerPrefsManager::SetMatchIsWatched(finale);
  PlayerPrefsManager::SetLastSeenMatch(finale);
  Back(TOURNAMENTS_OVERVIEW);
  OpenBrand(page);
  EXPECT_EQ(Status(), "Winner of the grand final");
  EXPECT_TRUE(driver.Sees("winHighlight"));
}

TEST_P(TournamentBrands, AgreeWithTheWorldAfterEveryRound) {
  const auto [scene, page] = GetParam();
  Begin(scene);
  server::World world = server.Snapshot();
  const server::Tournament planned = *server::CurrentSecondary(world, world.teams.front(), world.madeAt);
  const auto& stages = planned.format->stages;
  for (std::size_t stage = 0; stage < stages.size(); ++stage)
    for (std::size_t round = 0; round < stages[stage].rounds.size(); ++round) {
      SCOPED_TRACE(testing::Message() << "stage " << stage << ", round " << round);
      server.Wind(planned.RoundTime(stage, round) + 1800 - server.Now());
      SeeAllResults(server);
      Open(TOURNAMENTS_OVERVIEW);
      OpenBrand(page);
      world = server.Snapshot();
      EXPECT_GE(TilesAgreeWith(world, "pageHolder"), 2);
      if (stages.size() == 1) continue;
      const auto& tournament = *std::ranges::find(world.tournaments, planned.id, &server::Tournament::id);
      if (stages[0].kind == server::StageFormat::Kind::Swiss)
        TableAgreesWith(world, tournament, 0, "pageHolder");
      else
        for (int group = 0; group < stages[0].teams / 4; ++group)
          TableAgreesWith(world, tournament, 0, "groups " + std::to_string(group), group);
      if (round + 1 < stages[0].rounds.size() || stage > 0) EXPECT_EQ(driver.Sees("bracket"), stage > 0);
    }
}

INSTANTIATE_TEST_SUITE_P(All, TournamentBrands,
                         testing::Values(std::pair("vuverozivar", SECONDARYTOURNAMENTS_VUVEROZIVAR),
                                         std::pair("doz", SECONDARYTOURNAMENTS_DOZ),
                                         std::pair("zavez", SECONDARYTOURNAMENTS_ZAVEZ),
                                         std::pair("vureduruv", SECONDARYTOURNAMENTS_VUREDURUV)),
                         [](const auto& brand) { return std::string(brand.param.first); });

struct PodiumCase {
  const char* scene;
  PageState page;
  std::vector<server::Luck> matches;
  const char* told;
};

class TournamentPodium : public TournamentPages, public testing::WithParamInterface<PodiumCase> {};

TEST_P(TournamentPodium, IsNotCalledADefeat) {
  const auto& [scene, page, matches, told] = GetParam();
  Begin(scene);
  for (const server::Luck luck : matches) {
    server.Change([&](server::World& world) { world.luck.coming = luck; });
    server.Wind(18 * 3600);
    SeeAllResults(server);
  }
  const Json cup = Ask("aux/get-status");
  for (const Json& match : cup["match_ids"]) PlayerPrefsManager::SetMatchIsWatched(match.get<std::string>());
  Open(TOURNAMENTS_OVERVIEW);
  OpenBrand(page);
  EXPECT_TRUE(driver.Sees("matchElement_finale/isAlreadyPlayedParent"));
  EXPECT_EQ(Status(), told);
}

using enum server::Luck;
INSTANTIATE_TEST_SUITE_P(All, TournamentPodium,
                         testing::Values(PodiumCase{"doz-final", SECONDARYTOURNAMENTS_DOZ, {Lose}, ""},
                                         PodiumCase{"vuverozivar", SECONDARYTOURNAMENTS_VUVEROZIVAR, {Lose, Win}, ""},
                                         PodiumCase{
                                             "doz-playoffs", SECONDARYTOURNAMENTS_DOZ, {Lose, Lose}, "Eliminated"}),
                         [](const auto& place) { return "place" + std::to_string(place.index + 2); });

TEST_F(TournamentPages, TheFinalistsOfFourStandOnTheSidesFromWhichTheyCame) {
  Begin("vuverozivar");
  // The player's semi-final becomes the first one; he plays it as the second team.
  server.Change([](server::World& world) {
    const auto* cup = server::CurrentSecondary(world, world.teams.front(), world.madeAt);
    std::vector<server::Id>& semis = const_cast<server::Tournament*>(cup)->stages[0].rounds[0];
    if (!world.matches.at(semis[0]).Has(world.teams.front().id)) std::swap(semis[0], semis[1]);
    server::Match& own = world.matches.at(semis[0]);
    if (own.teams[0] == world.teams.front().id) std::swap(own.teams[0], own.teams[1]);
  });
  const auto matchOf = [&](const char* tile) {
    return driver.Get(tile)->Get<TournamentMatchTile>()->matchData.value();
  };
  OpenBrand(SECONDARYTOURNAMENTS_VUVEROZIVAR);
  const std::string right = matchOf("matchElement_semiRight").id;
  server.Wind(3600 * 24);
  SeeAllResults(server);
  Open(TOURNAMENTS_OVERVIEW);
  OpenBrand(SECONDARYTOURNAMENTS_VUVEROZIVAR);
  EXPECT_EQ(matchOf("matchElement_semiRight").id, right);
  const Fixture finale = matchOf("matchElement_finale");
  EXPECT_TRUE(matchOf("matchElement_semiRight").IsInMatch(finale.team1ID));
  EXPECT_TRUE(matchOf("matchElement_semiLeft").IsInMatch(finale.team2ID));
}

class TournamentNewcomer : public GameTest {
 protected:
  TournamentNewcomer() : GameTest(Device::New) {}
  void Found();
};

/// Founds a team whose tutorial is over, without its entrance, and logs in.
void TournamentNewcomer::Found() {
  Start();
  driver.WaitUntil([&] { return !server.Requests("public/connect").empty(); });
  const std::string token = server.Requests("public/connect").front().Field("token");
  Reopen();
  server.Ask("public/create-user", {{"token", token},
                                    {"team_name", "Night Owls"},
                                    {"country", "is"},
                                    {"logo", server.Snapshot().teams.front().logo}});
  server.Ask("tutorial/select-star-player", {{"token", token}, {"player", "1"}});
  server.Change([&](server::World& world) { world.TeamOfToken(token)->tutorial = "finished"; });
  LogIn();
}

TEST_F(TournamentNewcomer, FindsItsEntranceInTheOverviewOnceTheTutorialIsOver) {
  Found();
  for (const bool isFirstVisit : {true, false}) {
    Open(TOURNAMENTS_OVERVIEW);
    EXPECT_TRUE(driver.Sees("notQualifiedGroup"));
    driver.Tap("secondaryButton");
    WaitForPage(SECONDARYTOURNAMENTS_VUVEROZIVAR);
    EXPECT_EQ(driver.Sees("StaffModal"), isFirstVisit);
  }
}

TEST_F(TournamentNewcomer, OnItsSecondDayHomeCountsDownToTheNextMajor) {
  Found();
  server.Change([](server::World& world) { world.luck.coming = server::Luck::Win; });
  server.Wind(10 * 3600);
  SeeAllResults(server);
  server.Wind(30 * 3600);
  Open(HOME);
  driver.Tap("ClickEventArea");
  WaitForPage(SECONDARYTOURNAMENTS_VUVEROZIVAR);
  driver.Wait(1);
  driver.Tap("matchElement_finale");
  WaitForPage(MATCHVIEWER);
  driver.Wait(8);
  driver.Tap("skipToPostmatchBtn");
  WaitForPage(MATCHES_POSTMATCH);
  driver.Wait(1);
  driver.Tap("topBar/homeBtn");
  WaitForPage(HOME);
  EXPECT_FALSE(driver.Sees("NextMajorTimerLabel"));
  driver.Wait(2);
  driver.Tap("claimRewardButton");
  WaitForPage(VORNIXSTAGE);
  driver.Wait(5);
  driver.Tap("continueBtn");
  WaitForPage(HOME);
  EXPECT_TRUE(driver.Sees("NextMajorTimerLabel"));
}

TEST_F(TournamentPages, TheEntranceIsIntroducedOnceAlsoAcrossARestart) {
  server.Change([](server::World& world) {
    world.teams.front().created = world.madeAt;
    server::FoundEntrance(world, world.teams.front(), world.madeAt);
  });
  LogInWithoutMatches();
  OpenBrand(SECONDARYTOURNAMENTS_VUVEROZIVAR);
  EXPECT_TRUE(driver.Sees("StaffModal"));
  driver.Key("escape");
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("StaffModal"));
  EXPECT_EQ(PageManager::Instance()->DestinationPageState(), SECONDARYTOURNAMENTS_VUVEROZIVAR);
  Restart();
  WaitForPage(HOME);
  OpenBrand(SECONDARYTOURNAMENTS_VUVEROZIVAR);
  EXPECT_FALSE(driver.Sees("StaffModal"));
}

TEST_F(TournamentPages, AQuickSecondPressDoesNotShrinkAButtonForGood) {
  LogInWithoutMatches();
  Open(TOURNAMENTS_OVERVIEW);
  const Ref<TourneyButton> button = driver.Get("majorButton")->Get<TourneyButton>();
  for (int press = 0; press < 2; ++press) {
    button->OnPointerDown({});
    driver.Wait(0.2);
    button->OnPointerUp({});
    driver.WaitFrames();
  }
  driver.Wait(0.2);
  EXPECT_EQ(driver.Get("majorStatusView")->LocalScale().x, 1);
}

TEST_F(TournamentPages, ACupOfSixteenLeadsFromItsBracketToItsTablesAndBack) {
  Begin("vureduruv-playoffs");
  OpenBrand(SECONDARYTOURNAMENTS_VUREDURUV);
  driver.Wait(1);
  driver.Tap("stageSwitch");
  driver.Wait(1);
  driver.Tap("matchElements 0");
  WaitForPage(MATCHVIEWER);
  Back(SECONDARYTOURNAMENTS_VUREDURUV);
  for (int taps = 0; taps < 2; ++taps) {
    driver.Wait(1);
    driver.Tap("stageSwitch");
  }
  driver.Wait(1);
  driver.Tap("quarterRight 0");
  WaitForPage(MATCHVIEWER);
}

TEST_F(TournamentPages, TheOlderStatusPanelReloadsThePageOnlyAfterARealWait) {
  LogInWithoutMatches();
  for (const int seconds : {0, 1}) {
    Open(TOURNAMENTS_DEFAULT);
    const auto panel = Template::Load("Controls/Tournaments/older/MajorStatusPanel")
                           ->Instantiate<MajorStatusPanel>(driver.Get("TournamentDefault_Page"));
    MajorStatusData major;
    major.status = "active";
    major.next_match_in = seconds;
    panel->Init({}, major, std::nullopt);
    EXPECT_EQ(panel->status, MajorStatuses::Seeded);
    driver.Wait(3);
    EXPECT_EQ(bool(panel), seconds == 0);
  }
}

TEST_F(TournamentPages, TheCeremonyShowsItsTrophyAndLeadsHome) {
  LogInWithoutMatches();
  Open(VORNIXSTAGE, PageOptions().Add("tournament_name", "doz"));
  EXPECT_TRUE(driver.Sees("vornixModels 3"));
  EXPECT_FALSE(driver.Sees("vornixModels 1"));
  EXPECT_TRUE(driver.Sees("text:DOZ"));
  driver.Wait(5);
  driver.Tap("continueBtn");
  WaitForPage(HOME);
  EXPECT_EQ(PageManager::Instance()->GetHistoryString(3), "HOME");
}

TEST_F(TournamentPages, ASectionIsFoundInWhateverOrderItsRoundsCome) {
  Begin("swiss");
  Json stage = Ask("major/get-stage", {{"stage", "minor_playoff"}});
  std::reverse(stage["rounds"].begin(), stage["rounds"].end());
  for (Json& round : stage["rounds"]) std::reverse(round["matches"].begin(), round["matches"].end());
  const MajorRegionalPlayoffs section(stage);
  EXPECT_GT(section.quarterIndex, 0);
  EXPECT_EQ(std::ranges::count_if(section.semiMatches, [](const Fixture& match) { return IsOwn(match); }), 1);
  EXPECT_TRUE(IsOwn(section.finaleMatch.value().winningTeamID));
}

TEST_F(TournamentPages, ShortAndEmptyRepliesStillMakeAPage) {
  Begin("zavez-final");
  const auto options = [](const Json& data) {
    return PageOptions()
        .SetData(Share(data))
        .Add("tournamentStageState", "ongoing")
        .Add("current_stage", true)
        .Add("currentRoundStatus", "Active");
  };
  Json cut = Shortened(Ask("aux/get-status"), 1);
  cut.update(Shortened(Ask("major/get-stage", {{"stage", "minor_groups"}}), 1));
  cut.update({{"status", "active"}, {"teams", nullptr}});
  cut["matches"][0]["score"] = "2:x";
  for (const PageState page :
       {TOURNAMENTS_MLOCQSE, TOURNAMENTS_MINORGS, TOURNAMENTS_MAJORMINOR32TPO, TOURNAMENTS_M16TS, TOURNAMENTS_MAJOR8TPO,
        TOURNAMENTS_DEFAULT, SECONDARYTOURNAMENTS_DOZ, SECONDARYTOURNAMENTS_ZAVEZ, SECONDARYTOURNAMENTS_VUREDURUV,
        SECONDARYTOURNAMENTS_VUVEROZIVAR})
    for (const PageOptions& given : {options(cut), options(Json::object()), PageOptions()}) Open(page, given);
}

TEST_F(TournamentPages, DamagedRepliesAreReadOrRefused) {
  Begin("champion");
  const auto stage = [&](const char* key) { return Shortened(Ask("major/get-stage", {{"stage", key}}), 3); };
  ExpectDamageSurvived(stage("open_qual"), [](const Json& data) { MajorOpenQualifier{data}; }, 60);
  ExpectDamageSurvived(stage("legends"), [](const Json& data) { Major16TeamSwiss(data, false).NextMatch(); }, 60);
  ExpectDamageSurvived(stage("minor_playoff"), [](const Json& data) { MajorRegionalPlayoffs(data).NextMatch(); }, 60);
  ExpectDamageSurvived(
      Shortened(Ask("aux/get-status"), 3), [](const Json& data) { VuverOzivarTournamentData(data).NextMatch(); }, 60);

  for (const char* body : {R"({"data": {"stage": "legends", "table": 5}})", R"({"data": {}})"}) {
    Open(TOURNAMENTS_OVERVIEW);
    AnswerOnce("major/get-stage", body);
    driver.Tap("stageButtons 4");
    driver.Wait(2);
    EXPECT_FALSE(TakeErrors().empty());
    driver.Tap("text:Reload");
    WaitForPage(TOURNAMENTS_M16TS);
  }
}

TEST_F(TournamentPages, ACupThatCannotBeReadIsReportedAndThereIsAWayHome) {
  Begin("doz-playoffs");
  Json cup = Ask("aux/get-status");
  cup["preliminary_round"]["tables"]["1"][0]["round_score"] = 0.5;
  server.Answer("aux/get-status", server::Fault::Reply(200, Json{{"data", cup}}.dump()));
  PageManager::Instance()->ShowPage(SECONDARYTOURNAMENTS_REDIRECT);
  driver.Wait(2);
  EXPECT_EQ(server.Requests("public/log-error").size(), 1);
  driver.Tap("text:Reload");
  driver.Wait(2);
  driver.Tap("errorMessageManager/homeButton");
  WaitForPage(HOME);
  TakeErrors();
}

TEST_F(TournamentPages, EveryDamagedReplyEndsInAPage) {
  constexpr int kDamages = 6;
  Begin("champion");
  const auto damage = [&](const Json& reply, PageState page) {
    const auto open = [&](const Json& data) {
      Open(page, PageOptions()
                     .SetData(Share(data))
                     .Add("tournamentStageState", "OnGoing")
                     .Add("current_stage", true)
                     .Add("currentRoundStatus", "Active"));
      for (const std::string& error : TakeErrors())
        EXPECT_THAT(error, testing::ContainsRegex("^[a-z_]+[^ :]*: ")) << "names no field";
    };
    ExpectDamageSurvived(Shortened(reply, 3), open, kDamages);
  };
  for (const auto& [stage, page] : {std::pair{"open_qual", TOURNAMENTS_MLOCQSE},
                                    {"minor_groups", TOURNAMENTS_MINORGS},
                                    {"minor_playoff", TOURNAMENTS_MAJORMINOR32TPO},
                                    {"legends", TOURNAMENTS_M16TS},
                                    {"champions", TOURNAMENTS_MAJOR8TPO}})
    damage(Ask("major/get-stage", {{"stage", stage}}), page);
  for (const PageState page : {SECONDARYTOURNAMENTS_DOZ, SECONDARYTOURNAMENTS_ZAVEZ, SECONDARYTOURNAMENTS_VUREDURUV,
                               SECONDARYTOURNAMENTS_VUVEROZIVAR})
    damage(Ask("aux/get-status"), page);
}

TEST_F(TournamentPages, TheHintScrollsToTheEntranceAndLeavesOnlyItsButton) {
  Settings::Set("hints", "on");
  server.Change([](server::World& world) {
    world.teams.front().created = world.madeAt;
    server::FoundEntrance(world, world.teams.front(), world.madeAt);
  });
  LogInWithoutMatches();
  driver.Wait(2);
  ModalManager::Instance()->HideInstantly();
  Open(TOURNAMENTS_OVERVIEW);
  driver.Wait(2);
  driver.Tap("text:Got it");
  driver.Wait(3);
  driver.Drag(Vec2(640, 600), Vec2(640, 640));
  driver.Wait(3);
  EXPECT_NEAR(driver.Get("scrollRect")->Get<ScrollView>()->VerticalPosition(), 0.15, 0.001);
  driver.Tap("LogoContainer");
  driver.Tap("secondaryButton");
  WaitForPage(SECONDARYTOURNAMENTS_VUVEROZIVAR);
}

TEST(GroupStanding, AFirstLossHasItsMark) {
  using enum GroupStandingData::StandingStatus;
  const auto marks = [](int wins, int losses) {
    return GroupStandingData::GroupStandingDataFromToken({{"wins", wins}, {"losses", losses}}).standingStatus;
  };
  EXPECT_THAT(marks(0, 1), testing::ElementsAre(Lost, Undecided, Undecided));
  EXPECT_THAT(marks(2, 1), testing::ElementsAre(Lost, Won, Won));
  EXPECT_THAT(marks(2, 2), testing::Each(Undecided));
}

}  // namespace
}  // namespace vexa
