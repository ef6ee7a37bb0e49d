#include <nlohmann/json.hpp>
#include <set>

#include "engine/assets/Template.h"
#include "engine/core/Random.h"
#include "engine/motion/Animator.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/FixturePanelV2.h"
#include "game/ladder/fixtures/older/HUBMatchElement.h"
#include "game/ladder/fixtures/older/MatchesPanel.h"
#include "game/tournaments/MiniMajorStatusElement.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {

namespace {

constexpr int kHour = 3600, kSeason = 5;

class MatchesTest : public GameTest {
 protected:
  MatchesTest() {
    LogIn();
    // Only what is asked for matters here.
    for (const char* path : {"match/get-info", "aux/get-status", "major/get-status"})
      server.Answer(path, server::Fault::Never());
  }

  /// `start` is in seconds from now. An id that ends in "*" has been watched.
  static Json Match(std::string id, const char* type, const char* status, int start, int season = kSeason) {
    if (id.ends_with('*')) PlayerPrefsManager::SetMatchIsWatched(id);
    const std::int64_t time = DateAndTimeHelper::CurrentDateTimeInSeconds() + start;
    const bool hasBegun = *status != 0;
    return {{"id", id},
            {"type", type},
            {"status", status},
            {"round", type == std::string("major") ? 35 : 3},
            {"tournament_id", 77},
            {"season", season},
            {"time_start", time},
            {"time_started", hasBegun ? time : 0},
            {"start_in", std::max(0, start)},
            {"team1", {{"id", PlayerPrefHelper::OwnTeamId()}, {"country", "de"}}},
            {"team2", {{"id", 9}, {"country", "fr"}}}};
  }

  template <class T>
  Ref<T> Show(const std::string& path) {
    PageManager::Instance()->ClearPageHolder();
    return Template::Load(path)->Instantiate<T>(PageManager::Instance()->pageHolder);
  }

  /// The page that a tap asks for, with its options; home is open again afterwards.
  std::string Follow(const FingerTarget& target) {
    driver.Tap(target);
    driver.WaitFrames(3);
    std::string page = NameOf(CurrentPage());
    for (const char* key : {"match_id", "tournament_id", "is_entrance"})
      if (const PageOptions options = PageManager::Instance()->GetPageOptions(); options.Has(key))
        page += " " + options.GetString(key);
    Open(PageState::HOME);
    return page;
  }

  /// The rows' ids from the top down.
  std::string Rows() {
    std::vector<std::string> ids;
    for (const auto& row : driver.Get("fixtureElementsContainer")->GetAllBelow<FixturePanelV2>())
      ids.push_back(row->matchData.id);
    return Join(ids, " ");
  }

  struct Scene {
    Json home;
    std::string statusTexts, all, official, tap;
  };

  /// One for each state of the status panel.
  static std::vector<Scene> Scenes() {
    const auto home = [](const char* status, bool hasAux, Json matches) {
      matches.push_back(Match("l1*", "ladder", "played", -kHour));
      matches.push_back(Match("l2", "ladder", "played", -9 * kHour));
      Json data = {{"major_season", kSeason}, {"matches", matches}};
      if (*status)
        data["major_status"] = {{"status", status}, {"current_stage", "legends"}, {"next_major_start_in", 9000}};
      if (hasAux) data["aux_status"] = {{"tournament_id", 77}, {"round", 2}, {"is_bronze", true}};
      return data;
    };
    const Json seen = Match("m1*", "major", "played", -8 * kHour), next = Match("m4", "major", "", 9000);
    const Json first = Match("a1", "doz", "played", -5 * kHour), second = Match("a2", "doz", "played", -4 * kHour);
    const Json lastSeason = Match("a0", "zavez", "played", -60 * kHour, kSeason - 1);
    const Json older = Match("a6", "zavez", "played", -7 * kHour, kSeason - 1);
    const Json newer = Match("a7", "zavez", "played", -6 * kHour, kSeason - 1);
    return {{home("active", true,
                  {seen, Match("m3", "major", "played", -2 * kHour), Match("m2", "major", "played", -3 * kHour), next}),
             "Latest Major match Minor Groups Ready", "l2 l1* m1*", "m1*", "MATCHVIEWER m2"},
            {home("active", true, {next, second, first, Match("l3", "ladder", "", 0)}),
             "Current tournament Bronze match", "a1 l2 l1*", "a1", "SECONDARYTOURNAMENTS_REDIRECT 77 true"},
            {home("eliminated", true, {seen, Match("a3", "doz", "", 9000), Match("a4", "doz", "", 9900)}),
             "Eliminated Next Major starts in 2h 29m", "a3 l2 l1* m1*", "a3 m1*", "TOURNAMENTS_OVERVIEW"},
            {home("eliminated", true, Json::array({Match("a5", "doz", "live", -60)})),
             "Current tournament Bronze match", "l2 l1*", "", "SECONDARYTOURNAMENTS_REDIRECT 77 true"},
            {home("active", true, {seen, next, first, newer, older, lastSeason}),
             "Next Major match Minor Groups 2h 29m", "a6 l2 l1* m1* a0", "a6 m1* a0", "MATCHVIEWER m4"},
            {home("", false, Json::array()), "Major Starting soon", "l2 l1*", "", "TOURNAMENTS_OVERVIEW"},
            {home("qualified", false, Json::array({seen})), "Next Major match Waiting for draw", "l2 l1* m1*", "m1*",
             "TOURNAMENTS_OVERVIEW"}};
  }

  void ServeHome(Json data) {
    for (const char* needed : {"training", "ladder_info", "youth", "trade_offers"}) data[needed] = Json::object();
    server.Mend("team/get-home");
    server.Answer("team/get-home", server::Fault::Reply(200, Json{{"data", data}}.dump()));
    Open(PageState::HOME);
  }

  static std::vector<Fixture> Parsed(const Json& matches) {
    std::vector<Fixture> fixtures;
    for (const Json& match : matches) fixtures.push_back(Fixture::FixtureFromToken(match));
    return fixtures;
  }

  void Fill(MatchesPanelV2& panel, const Json& home) {
    if (const Ref<MatchesPanel> older = panel.Get<MatchesPanel>())
      older->Init(Parsed(home["matches"]), Read<std::optional<MajorStatusData>>(home, "major_status"),
                  Read<std::optional<AuxStatusData>>(home, "aux_status"), kSeason);
    else
      panel.Init(WrapAll<FixtureDAO>(Read<Records<FixtureDTO>>(home, "matches")),
                 MajorStatusDAO(Read<std::shared_ptr<MajorStatusDTO>>(home, "major_status")),
                 AuxStatusDAO(Read<std::shared_ptr<AUXStatusDTO>>(home, "aux_status")), kSeason);
    driver.Wait(0.1);
  }
};

TEST_F(MatchesTest, OnePanelGoesThroughAllSixStatesUnderEachFilter) {
  for (const char* path : {"Controls/Fixtures/MatchesPanelV2", "Controls/Fixtures/older/MatchesPanel"}) {
    const Ref<MatchesPanelV2> panel = Show<MatchesPanelV2>(path);
    driver.Wait(0.1);
    driver.Tap("text:Official");
    for (const Scene& scene : Scenes()) {
      SCOPED_TRACE(scene.statusTexts);
      Fill(*panel, scene.home);
      EXPECT_EQ(Trim(driver.Text("tournamentStatusPanel")), scene.statusTexts);
      EXPECT_EQ(Rows(), scene.official);
      EXPECT_EQ(driver.Sees("NoMatchesObject"), scene.official.empty());
      driver.Tap("filters/text:Ladder");
      EXPECT_EQ(Rows(), "l2 l1*");
      driver.Tap("text:All");
      EXPECT_EQ(Rows(), scene.all);
      driver.Tap("text:Official");
      if (scene.official.empty()) EXPECT_EQ(driver.Text("noMatchesSubTextTxt"), "There are none in this category.");
    }
  }
}

TEST_F(MatchesTest, AtHomeEachStateLeadsToItsPage) {
  for (const Scene& scene : Scenes()) {
    ServeHome(scene.home);
    EXPECT_EQ(driver.Sees("auxWaitingForDrawObject"), scene.statusTexts.starts_with("Major "));
    EXPECT_EQ(Follow("ClickEventArea"), scene.tap);
  }
}

TEST_F(MatchesTest, TheFirstStatusPanelShowsEachStatesOwnWidgets) {
  const auto panel = Show<TournamentStatusPanelBase>("Controls/Fixtures/older/TournamentStatusPanel");
  const Fixture match = Fixture::FixtureFromToken(Match("m", "major", "", 0));
  const std::pair<TournamentStatus, const char*> states[] = {
      {{.isEntrySeen = false, .auxIsBronze = false, .auxRound = 1}, "Current tournament Final"},
      {{.isEliminated = true}, "Eliminated Starting soon"},
      {{.isInMajor = true, .isNextMajorMatchScheduled = true, .fixture = match},
       "Next Major match Tournament match Starting soon"},
      {{.isEntrySeen = false, .auxIsBronze = false, .auxRound = 4}, "Current tournament Tournament match"},
      {{.nextMajorStartIn = 30}, "Major Next Major starts in 29s"}};
  for (const auto& [status, texts] : states) {
    panel->Init(status);
    driver.Wait(0.1);
    EXPECT_EQ(driver.Text("TournamentStatusPanel"), texts);
  }
}

TEST_F(MatchesTest, TheStagePillFillsByStageWhateverItShowedBefore) {
  const auto pill = Show<MiniMajorStatusElement>("Controls/Fixtures/MiniMajorStatus");
  for (const auto& [stage, width] : {std::pair(3, 207), {6, 0}, {5, 314}, {-1, 0}, {0, 44}}) {
    pill->Init(stage);
    EXPECT_EQ(driver.Get("barFill")->Width(), width);
    EXPECT_EQ(driver.Get("notches 2")->Get<Image>()->GetColor().a < 1, stage > 2);
  }
}

TEST_F(MatchesTest, OnlyTheCountdownOnShowReloadsThePageAndOnce) {
  const Ref<MatchesPanelV2> panel = driver.Get("MatchesPanel")->Get<MatchesPanelV2>();
  const Json out = {{"matches", Json::array()},
                    {"major_status", {{"status", "eliminated"}, {"next_major_start_in", 2}}}};
  const Json in = {{"matches", Json::array({Match("m", "major", "", 3)})}, {"major_status", {{"status", "active"}}}};
  server.ForgetRequests();
  for (const Json& home : {out, in, in}) {
    Fill(*panel, home);
    driver.Wait(1.5);
  }
  driver.Wait(1);
  EXPECT_TRUE(server.Requests("team/get-home").empty());
  driver.Wait(5);
  EXPECT_EQ(server.Requests("team/get-home").size(), 1);
}

TEST_F(MatchesTest, TheStartOfAMatchWithoutARowLoadsHomeAnew) {
  const Ref<MatchesPanelV2> panel = driver.Get("MatchesPanel")->Get<MatchesPanelV2>();
  server.ForgetRequests();
  Fill(*panel, {{"matches", Json::array({Match("a", "doz", "", 3)})},
                {"major_status", {{"status", "not_qualified"}, {"next_major_start_in", 9000}}},
                {"aux_status", {{"tournament_id", 77}, {"round", 3}, {"is_bronze", false}}}});
  EXPECT_EQ(Rows(), "");
  driver.Wait(2);
  EXPECT_TRUE(server.Requests("team/get-home").empty());
  driver.Wait(6);
  EXPECT_EQ(server.Requests("team/get-home").size(), 1);
}

TEST_F(MatchesTest, ARowsCountdownOutlastsAChangeOfFilterAndEndsInReady) {
  ServeHome({{"matches", Json::array({Match("a", "zavez", "", 10)})}});
  driver.Wait(6);
  driver.Tap("text:Official");
  driver.Wait(4.5);
  EXPECT_EQ(driver.Text("FixturePanelV2"), "Semi-final Ready");
  EXPECT_TRUE(driver.Sees("AnimatedSymbols 0"));
  EXPECT_EQ(Follow("FixturePanelV2"), "MATCHVIEWER a");
}

TEST_F(MatchesTest, ATutorialStepCanHideThePanel) {
  BeginTutorial("<use template='Tutorial/Steps/None' Index='0' pageState='HOME' HideHomeMatchPanel='true'/>");
  Open(PageState::HOME);
  EXPECT_FALSE(driver.Sees("MatchesPanel"));
}

TEST_F(MatchesTest, RowsShowTheirStateAndLeadToTheirPage) {
  Json rewarded = Match("r*", "vureduruv", "played", -kHour);
  rewarded["has_unclaimed_reward"] = true;
  const struct {
    Json match;
    const char *texts, *parts, *tap;
  } rows[] = {
      {Match("a", "major", "", 0), "Waiting for draw", "TournamentLogoes 1,AnimatedSymbols 1", "TOURNAMENTS_OVERVIEW"},
      {Match("b", "zavez", "", 0), "Waiting for draw", "TournamentLogoes 4,AnimatedSymbols 1",
       "SECONDARYTOURNAMENTS_REDIRECT 77 false"},
      {Match("c", "doz", "", 100), "Semi-final 1m 39s", "TournamentLogoes 3,TeamFlag,AnimatedSymbols 1",
       "MATCHVIEWER c"},
      {Match("d", "ladder", "", 100), "Ladder Ready", "TournamentLogoes 0,TeamFlag,AnimatedSymbols 0", "MATCHVIEWER d"},
      {Match("e*", "cup", "played", -kHour), "Cup Match 15. Jun", "TeamFlag,AnimatedSymbols 0", "MATCHVIEWER e*"},
      {rewarded, "Semi-final 15. Jun", "GradientMask,TournamentLogoes 5,TeamFlag,AnimatedSymbols 2", "MATCHVIEWER r*"}};
  for (const auto& [match, texts, parts, tap] : rows) {
    const Ref<FixturePanelV2> row = Show<FixturePanelV2>("Rows/ladder/FixturePanelV2");
    row->Init(FixtureDAO(Read<FixtureDTO>(match)));
    driver.Wait(0.1);
    EXPECT_EQ(driver.Text("FixturePanelV2"), texts);
    std::vector<std::string> shown;
    row->GetObject().Search(Inactive::Skip, [&](Object& part) {
      for (const char* kind : {"GradientMask", "TournamentLogoes", "TeamFlag", "AnimatedSymbols"})
        if (part.Name().starts_with(kind)) shown.push_back(part.Name());
      return false;
    });
    EXPECT_EQ(Join(shown, ","), parts);
    if (driver.Sees("TeamFlag")) EXPECT_EQ(driver.Get("TeamFlag")->Get<Image>()->GetSprite(), Sprite::Load("Flags/fr"));
    EXPECT_EQ(Follow(row), tap);
  }
}

TEST_F(MatchesTest, ARowIsStillReadyAtExactly48HoursAndALiveMatchHasNone) {
  const auto statusOf = [&](const Json& match) {
    const Ref<FixturePanelV2> row = Show<FixturePanelV2>("Rows/ladder/FixturePanel");
    row->Init(Fixture::FixtureFromToken(match));
    return row->Status;
  };
  EXPECT_EQ(statusOf(Match("a", "major", "played", -48 * kHour)), FixtureStatuses::NotWatched);
  EXPECT_EQ(statusOf(Match("a", "major", "played", -48 * kHour - 1)), FixtureStatuses::Watched);
  EXPECT_EQ(statusOf(Match("a", "major", "live", 0)), FixtureStatuses::Unknown);
  EXPECT_FALSE(driver.Sees("FixturePanel"));
}

TEST_F(MatchesTest, TheLatestMajorMatchOfAGroupIsItsFirstUnwatched) {
  MatchList list;
  list.fixtures = Parsed({Match("a*", "major", "played", -300), Match("b", "major", "played", -200),
                          Match("c", "major", "played", -100), Match("d", "major", "", 100)});
  EXPECT_EQ(list.GetLatestMajorMatch()->id, "b");
  list.fixtures.back().round = 34;
  EXPECT_EQ(list.GetLatestMajorMatch()->id, "d");
  EXPECT_EQ(list.GetLatestUnSceduledMajorMatch()->id, "b");
}

TEST_F(MatchesTest, ACupMatchThatWasPassedOverMakesRoomForTheNext) {
  MatchList list;
  list.fixtures = Parsed({Match("passed", "doz", "played", -5 * kHour), Match("seen*", "doz", "played", -4 * kHour),
                          Match("next", "doz", "", kHour)});
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(Fixture::FixtureType::DOZ, 77,
                                                                      list.fixtures[1].timeStarted);
  EXPECT_THAT(list.HiddenIDs(TournamentPanelStatuses::Eliminated), testing::Not(testing::Contains("next")));
}

TEST_F(MatchesTest, HubTilesShowTheirEightStates) {
  using enum HUBMatchStatus;
  Json overdue = Match("a", "major", "", 0), rewarded = Match("r", "major", "played", 0);
  overdue["start_in"] = -5;
  rewarded["has_unclaimed_reward"] = true;
  const std::tuple<Json, HUBMatchStatus, const char*, const char*> tiles[] = {
      {Match("a", "doz", "live", 0), Live, "Semi-final Live", "cogs"},
      {Match("a", "ladder", "", 0), Ready, "Ladder Ready", "play"},
      {Match("a", "doz", "played", 0), UnseenAux, "Tournament Match Ready", "play"},
      {Match("a", "major", "", 30), Coming, "Minor Groups 29s", "hourglass"},
      {rewarded, Unclaimed, "Minor Groups Ready", "crate"},
      {Match("w*", "doz", "played", 0), Done, "Semi-final 15. Jun", "play"},
      {overdue, Created, "Minor Groups 15. Jun", "play"},
      {Match("a", "doz", "", 2), ComingAux, "Tournament Match 1s", "hourglass"}};
  for (const auto& [match, status, texts, icon] : tiles) {
    const Ref<HUBMatchElement> tile = Show<HUBMatchElement>("Rows/ladder/older/HUBMatchElement");
    tile->Init(Fixture::FixtureFromToken(match), 0);
    driver.Wait(0.1);
    EXPECT_EQ(tile->status, status);
    EXPECT_EQ(driver.Text("HUBMatchElement"), texts);
    EXPECT_TRUE(driver.Sees(Format("HUBMatchElement/{0}", icon))) << texts;
  }
  driver.Wait(2);
  EXPECT_TRUE(driver.Sees("HUBMatchElement/play"));
  EXPECT_EQ(Follow("HUBMatchElement"), "MATCHVIEWER a");
}

TEST_F(MatchesTest, AHubTilesCrateRestsBetweenItsFourFidgets) {
  Json rewarded = Match("r", "major", "played", 0);
  rewarded["has_unclaimed_reward"] = true;
  Show<HUBMatchElement>("Rows/ladder/older/HUBMatchElement")->Init(Fixture::FixtureFromToken(rewarded), 0);
  Random::Shared().Seed(1);
  std::vector<std::string> states;
  driver.Get("HUBMatchElement/crate")->Get<Animator>()->onStateEnter.Add([&](std::string name) {
    states.push_back(name);
  });
  driver.SetFrameRate(5);
  driver.Wait(200);
  std::erase(states, "crateIconIdle");
  EXPECT_EQ(std::set(states.begin(), states.end()).size(), 4);
  EXPECT_THAT(states.size(), testing::AllOf(testing::Ge(18), testing::Le(40)));
}

}  // namespace

}  // namespace vexa
