// The sample server's matches from the first tap to the post-match page, held against their logs.

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/matchday/MatchDAO.h"
#include "game/matchday/PostMatchDataEntity.h"
#include "game/ui/framework/PageManager.h"
#include "game/viewer/clips/maps/Map.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "game/viewer/playback/ViewerHighlights.h"
#include "tests/game/viewer/ViewerTest.h"

namespace vexa {
namespace {

/// Adds a log up without any of the game's code.
struct Tally {
  // `team` is 0 for team 1 and 1 for team 2. Kills and deaths run on through the match, while
  // health starts again at 100 in each round.
  struct Player {
    int team = 0, kills = 0, deaths = 0, health = 0;
  };

  explicit Tally(const Json& match) {
    for (const int team : {0, 1})
      for (const Json& player : match[team ? "team2" : "team1"]["players"]) players[player["id"]].team = team;
  }

  // Leaves the state at the end of the round: cash is what the players of a team start with plus
  // their CASH actions. A round may be played only once, because kills and deaths add up.
  void Play(const Json& round) {
    cash = {};
    for (auto& [id, player] : players) {
      player.health = 100;
      cash[player.team] += round["round_info"]["player_cash"][std::to_string(id)].get<int>();
    }
    for (const Json& action : round["actions"]) Read(action);
  }

  // Goes down through sub_actions, so that damage or cash nested at any depth counts as well.
  void Read(const Json& action) {
    const std::string type = action.value("type", "");
    if (type == "CASH") cash[players.at(action["player_id"]).team] += action["cash"].get<int>();
    if (type == "PLAYER_DAMAGE") Fire(action);
    for (const Json& below : action.value("sub_actions", Json::array())) Read(below);
  }

  void Fire(const Json& action) {
    Player& actor = players.at(action["player_id"]);
    // The explosion kills the actor himself, and nobody is credited with it. The branch returns
    // before an enemy's id is looked up.
    if (action.value("damage_type", "") == "BOMB_EXPLOSION") {
      actor.health = 0, ++actor.deaths;
      return;
    }
    Player& enemy = players.at(action["enemy_player_id"]);
    // One action may hurt both sides: damage 100 with is_kill and return_damage 27 takes a fresh
    // enemy to 0 and a fresh actor to 73, with one kill and one death. Health is not clamped at 0,
    // so the rows can match only if the log never takes more than is left.
    enemy.health -= action["damage"].get<int>();
    actor.health -= action["return_damage"].get<int>();
    if (action["is_kill"]) ++actor.kills, ++enemy.deaths;
    if (action["is_return_kill"]) ++enemy.kills, ++actor.deaths;
  }

  std::map<int, Player> players;
  std::array<int, 2> cash = {};
};

class WholeMatchTest : public ViewerTest {
 protected:
  Json MatchOf(const std::string& id) { return Ask("match/get-info", {{"match_id", id}})["match"]; }
  // The comparison serves as an index: 0 when the player's team is team 1, 1 when it is team 2.
  static int OwnTeamIn(const Json& match) { return match["team2"]["id"] == DataManager::Instance().GetUser().id; }

  void OpenAndBegin(const std::string& id) {
    Open(PageState::MATCHVIEWER, PageOptions().Add("match_id", id));
    Begin();
  }

  void ExpectRowsToShow(const Tally& tally) {
    const auto rows = Scene::FindAll<PlayerStatusEntryHandler>();
    // A failed ASSERT leaves only this helper; the caller finds out through HasFailure.
    ASSERT_EQ(rows.size(), 10);
    for (const auto& row : rows) {
      const Tally::Player& player = tally.players.at(row->player_id);
      const Object& parts = row->GetObject();
      EXPECT_EQ(parts.FindBelow("Kills")->Get<Label>()->Text(), std::to_string(player.kills));
      EXPECT_EQ(parts.FindBelow("Deaths")->Get<Label>()->Text(), std::to_string(player.deaths));
      EXPECT_FLOAT_EQ(parts.FindBelow("healthBarFill")->Get<Image>()->FillAmount(), player.health / 100.f);
    }
  }

  void WatchHighlight(const Json& clip, const std::string& map) {
    driver.WaitFor("highlightUI", 120);
    EXPECT_EQ(ToLower(NameOf(Scene::FindFirst<Map>()->GetMapType())), map);
    const std::string area = clip["area"];
    // Only the first letter counts: an area that begins with b has to give B.
    EXPECT_EQ(NameOf(Page()->highlights->currentEncounter->support.mapArea), ToUpper(area.substr(0, 1)));
    driver.WaitUntilGone("skipHighlightBtn", 40);
    const auto isOwnKill = [&](const Json& shot) { return shot["kill"] && shot["player_id"] == clip["pov"]; };
    EXPECT_EQ(driver.FindAll("skullIcon").size(), std::ranges::count_if(clip["actions"], isOwnKill));
    driver.WaitFor("feed");
  }

  void FollowToThePostMatchPage(const Json& match) {
    driver.SetFrameRate(5);
    // The player's team is shown on the left wherever the record has it. With left = 1, a score of
    // 3 and 5 has to read 5:3.
    const int left = OwnTeamIn(match), right = 1 - left;
    EXPECT_EQ(driver.Text("leftInMatchGroupElementsHolder/teamName"), TextOf(match[left ? "team2" : "team1"]["name"]));
    Tally tally(match);
    std::array<int, 2> score = {};
    for (const Json& map : match["maps"]) {
      for (const Json& round : map["rounds"]) {
        // The previous round's win must first leave the feed, or the wait for this round's end
        // would be over at once and its log would be held against the old display.
        driver.WaitUntil([&] { return !RoundIsOver(); });
        for (const Json& action : round["actions"])
          if (action.contains("highlight")) WatchHighlight(action, map["name"]);
        driver.WaitUntil([&] { return RoundIsOver(); }, 120);
        tally.Play(round);
        score = round["score"];
        ASSERT_EQ(Score(), Format("{0}:{1}", score[left], score[right]));
        // The logged score is the one before the round, and the page still shows it while the win
        // is in the feed. Counting up afterwards leaves the map's final score for the check after
        // the loops.
        ++score[round["round_info"]["winner"].get<int>() - 1];
        EXPECT_EQ(driver.Text("leftInMatchGroupElementsHolder/cash"), Format("{0}$", tally.cash[left]));
        EXPECT_EQ(driver.Text("rightInMatchGroupElementsHolder/cash"), Format("{0}$", tally.cash[right]));
        ExpectRowsToShow(tally);
        ASSERT_FALSE(HasFailure()) << "in " << map["name"] << " at " << round["score"];
      }
    }
    driver.WaitFor("text:fulltime.");
    if (match["maps"].size() > 1) {
      // A series ends with maps won instead of rounds: 1:1 before the last map and winner 2 make
      // 1:2.
      score = match["maps"].back()["score"];
      ++score[match["maps"].back()["winner"].get<int>() - 1];
    }
    EXPECT_EQ(Score(), Format("{0}:{1}", score[left], score[right]));

    WaitForPage(PageState::MATCHES_POSTMATCH);
    const PageOptions options = PageManager::Instance()->GetPageOptions();
    EXPECT_EQ(options.GetObject<Team>("team2")->teamID(), match["team2"]["id"]);
    const MatchDAO told(PostMatchDataEntity::FromJson(**options.GetObject<SharedJson>("data")).match);
    for (const int team : {0, 1}) {
      for (int place = 0; const PlayerStat& stats : told.playerStats.at(team)) {
        // Statistics and players are paired by their place within the team; the player's id then
        // leads to the tally.
        const Tally::Player& seen = tally.players.at((team ? told.team2 : told.team1).players.at(place++).playerID());
        EXPECT_EQ(stats.kills(), seen.kills);
        EXPECT_EQ(stats.deaths(), seen.deaths);
      }
    }
  }
};

TEST_F(WholeMatchTest, ANewOneIsPlayedOnceAndAddsUp) {
  const std::string id = TextOf(Ask("ladder/create-match")["match_id"]);
  OpenAndBegin(id);
  // The log is fetched only after Begin. Before a new match is played its teams are found under
  // "prematch", as the next test reads them.
  FollowToThePostMatchPage(MatchOf(id));
  ASSERT_EQ(server.Requests("match/play").size(), 1);
  EXPECT_EQ(server.Requests("match/play")[0].Field("match_id"), id);
}

TEST_F(WholeMatchTest, AddsUpFromTheOtherPlaceInTheRecordToo) {
  // Finds where a new match puts the player's team. The fixture sought below must have it in the
  // other place, so that the mapping to left and right is tested both ways.
  const int placeInTheNewOne = [&] {
    const std::string id = TextOf(Ask("ladder/create-match")["match_id"]);
    return OwnTeamIn(Ask("match/get-info", {{"match_id", id}})["prematch"]);
  }();
  const Json fixtures = Ask("ladder/get-ladder")["matches"];
  const auto other = std::ranges::find_if(fixtures, [&](const Json& fixture) {
    return fixture["status"] == "played" && OwnTeamIn(fixture) != placeInTheNewOne;
  });
  ASSERT_NE(other, fixtures.end());
  OpenAndBegin((*other)["id"]);
  FollowToThePostMatchPage(MatchOf((*other)["id"]));
}

TEST_F(WholeMatchTest, APlayedSeriesWithOvertimeAddsUpAndIsNotPlayedAgain) {
  const Json fixtures = Ask("aux/get-status")["preliminary_round"]["matches"];
  const auto withOvertime = std::ranges::find_if(fixtures, [&](const Json& fixture) {
    const server::Fields fields = {{"token", DataManager::Instance().ApiToken()}, {"match_id", fixture["id"]}};
    // A round that starts at 15:15 marks overtime. The search runs on the raw text, so it depends
    // on the reply being written without spaces.
    return Contains(server.Ask("match/get-info", fields), R"("score":[15,15])");
  });
  ASSERT_NE(withOvertime, fixtures.end());
  OpenAndBegin((*withOvertime)["id"]);
  FollowToThePostMatchPage(MatchOf((*withOvertime)["id"]));
  EXPECT_TRUE(server.Requests("match/play").empty());
}

}  // namespace
}  // namespace vexa
