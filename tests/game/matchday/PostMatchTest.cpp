#include "engine/assets/Styles.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/matchday/postmatch/PostMatchTabData.h"
#include "game/matchday/postmatch/overview/PostMatchMVPPanel.h"
#include "game/tutorial/TutorialManager.h"
#include "tests/game/matchday/PlayedMatchTest.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* kClaim = "team/claim-reward";

class PostMatchTest : public PlayedMatchTest {
 protected:
  void Show() { Open(PageState::MATCHES_POSTMATCH, PageOptions().Add("data", data)); }
  Json& Match() { return data["match"]; }

  void OpenTab(const std::string& name) {
    driver.Tap("TabHolder/text:" + name);
    driver.Wait(0.3);
  }

  /// Makes the first map this long, with the teams winning in turn and team 1 first.
  void GiveRounds(int count) {
    Json& rounds = Match()["maps"][0]["rounds"];
    Json round = rounds[0];
    rounds.clear();
    for (int index = 0; index < count; ++index) {
      round["score"] = {(index + 1) / 2, index / 2};
      round["round_info"].update({{"winner", 1 + index % 2}, {"t", index < 15 ? 1 : 2}, {"win_type", "BOMB_DEFUSE"}});
      rounds.push_back(round);
    }
  }

  std::vector<std::string> Names(int table) const {
    std::vector<std::string> names;
    for (const auto& row : driver.Get("TeamPanelHolder")->Child(table)->FindBelow("PlayerPanelHolder")->Children())
      names.push_back(row->FindBelow("PlayerNameLabel")->Get<Label>()->Text());
    return names;
  }

  int Tiles() const { return driver.Get("RewardSection/RewardHolder")->ChildCount(); }

  std::string id = NewMatch();
  Json data = Ask("match/play", {{"match_id", id}});
};

class PostMatchClaimTest : public PlayedMatchTest, public testing::WithParamInterface<bool> {};

TEST_P(PostMatchClaimTest, SkipReadClaimProceedAndComeBack) {
  const bool won = GetParam();
  std::string id;
  Json match;
  do {
    id = NewMatch();
    match = Ask("match/play", {{"match_id", id}})["match"];
  } while ((Format("team{0}", match["maps"][0]["winner"].get<int>()) == OwnKey(match)) != won);
  OpenViewer(id);
  driver.Tap("skipToPostmatchBtn");
  WaitForPage(PageState::MATCHES_POSTMATCH);
  EXPECT_TRUE(PlayerPrefsManager::MatchIsWatched(id));
  EXPECT_EQ(std::stoi(driver.Text("Score/MainTeamScoreLabel")) > std::stoi(driver.Text("Score/OpposingTeamScoreLabel")),
            won);

  const Json& stats = match["player_stats"][OwnKey(match) == "team1" ? 0 : 1];
  driver.Tap("text:Players");
  driver.Wait(0.3);
  int kills = 0;
  for (size_t index = 0; index < stats.size(); ++index) {
    const auto of = [&](const char* key) { return stats[index][key].get<int>(); };
    kills += of("kills");
    EXPECT_THAT(driver.Text("Table"),
                HasSubstr(Format("{0} {1} {2} {3} {4} {5}% {6} {7} {8} {9}%",
                                 TextOf(match[OwnKey(match)]["players"][index]["nickname"]), of("kills"), of("assists"),
                                 of("deaths"), of("damage"), of("headshots"), of("multi_kills"), of("opening_kills"),
                                 of("clutches_won"), of("kast"))));
  }
  driver.Tap("text:Teams");
  driver.Wait(0.3);
  EXPECT_EQ(driver.Texts("Stats").at(4), std::to_string(kills));

  const std::string cash = driver.Text("cash/amount");
  driver.Tap("ClaimButton");
  if (won) {
    OpenCrate(*this);
    while (CrateDialog()) {
      driver.Tap(Vec2(640, 40));
      driver.Wait(1);
    }
  }
  driver.WaitFor("RewardSection/Header");
  if (!won) EXPECT_EQ(driver.Text("cash/amount"), cash) << "before the reward has flown there";
  driver.Wait(3);
  if (!won) EXPECT_NE(driver.Text("cash/amount"), cash);
  Picture(won ? "won" : "lost");
  const std::string tiles = driver.Text("RewardSection/RewardHolder");
  EXPECT_NE(tiles, "");

  driver.Tap("ProceedBtn");
  WaitForPage(PageState::TOURNAMENTS_LADDER);
  driver.Key("escape");
  WaitForPage(PageState::MATCHES_POSTMATCH);
  EXPECT_FALSE(driver.Sees("ClaimButton"));
  EXPECT_EQ(driver.Text("RewardSection/RewardHolder"), tiles);
  EXPECT_EQ(server.Requests(kClaim).size(), 1);
  driver.Key("escape");
  WaitForPage(PageState::HOME);
}
INSTANTIATE_TEST_SUITE_P(WonAndLost, PostMatchClaimTest, testing::Bool());

TEST_F(PostMatchTest, AfterManyMatchesTheWayHomeIsShortAndPassesOverThem) {
  Open(PageState::TOURNAMENTS_LADDER);
  for (int match = 0; match < 3; ++match) {
    OpenViewer(NewMatch());
    driver.Tap("skipToPostmatchBtn");
    WaitForPage(PageState::MATCHES_POSTMATCH);
    driver.Tap("ProceedBtn");
    WaitForPage(PageState::TOURNAMENTS_LADDER);
  }
  for (const PageState page : {PageState::MATCHES_POSTMATCH, PageState::TOURNAMENTS_LADDER, PageState::HOME}) {
    driver.Key("escape");
    WaitForPage(page);
  }
}

TEST_F(PostMatchTest, WhoProceedsRightAfterTheTapHasClaimedAndSeesWhatHeGot) {
  Show();
  server.Answer(kClaim, server::Fault::Late(3));
  const std::string cash = driver.Text("cash/amount");
  driver.Tap("ClaimButton");
  driver.Tap("ProceedBtn");
  WaitForPage(PageState::TOURNAMENTS_LADDER);
  driver.WaitUntil([&] { return CrateDialog() || driver.Text("cash/amount") != cash; });
  EXPECT_EQ(server.Requests(kClaim).size(), 1);
  const Json fixtures = Ask("ladder/get-ladder")["matches"];
  const auto fixture = std::ranges::find(fixtures, id, [](const Json& one) { return one["id"].get<std::string>(); });
  EXPECT_FALSE((*fixture)["has_unclaimed_reward"]);
}

TEST_F(PostMatchTest, AClaimThatIsNeverAnsweredIsNoDeadEnd) {
  Show();
  server.Answer(kClaim, server::Fault::Never(), 1);
  driver.Tap("ClaimButton");
  driver.WaitFor("text:Reload");
  driver.Wait(1);
  driver.Tap("text:Reload");
  driver.WaitUntil([&] { return CrateDialog() || driver.Sees("RewardSection/Header"); });
}

TEST_F(PostMatchTest, AfterAReplyWithoutRewardTheButtonIsBack) {
  Show();
  for (int missed = 0; const char* reply : {R"({"status": 200, "data": {"reward": null}})", R"({"status": 200})",
                                            R"({"status": 200, "data": {"reward": []}})"}) {
    server.Answer(kClaim, server::Fault::Reply(200, reply), 1);
    driver.Tap("ClaimButton");
    driver.Wait(2);
    EXPECT_EQ(PlayerPrefHelper::GetInt(PlayerPrefHelper::OwnTeamId(), "MissedPostMatchClaims"), ++missed);
    EXPECT_EQ(CanvasGroup::AlphaOf(*driver.Get("ClaimButton")), 1) << "it was fading as the reply came";
    EXPECT_THAT(driver.Texts("TabHolder"), ElementsAre("Overview", "Players", "Teams"));
    EXPECT_EQ(driver.FindAll("Score").size(), 1);
  }
  server.Answer(kClaim, server::Fault::Reply(200, R"({"status": 200, "data": {"reward": {"rewards": [
      {"type": "cash", "amount": 5}, {"type": "credits", "amount": 2}, {"type": "skin"}]}}})"));
  driver.Tap("ClaimButton");
  driver.WaitFor("RewardSection/Header");
  EXPECT_EQ(Tiles(), 3);
}

TEST_F(PostMatchTest, MoreThanFourRewardsHaveAScrollBar) {
  const auto& skins = server::SkinTypes();
  std::vector<std::string> rewards = {R"({"type": "cash", "amount": 5000})", R"({"type": "key", "amount": 2})",
                                      SkinReward(skins[3]), SkinReward(skins[40])};
  for (const bool hasFifth : {false, true}) {
    if (hasFifth) rewards.push_back(SkinReward(skins[70]));
    data["postmatch"]["reward"][OwnKey(Match())] = Json::parse(CrateOf(rewards, 4));
    Show();
    driver.Wait(1);
    Picture(Format("rewards-{0}", rewards.size()));
    EXPECT_EQ(driver.Sees("RewardSection/verticalBar"), hasFifth);
    if (!hasFifth)
      EXPECT_THAT(driver.Texts("RewardHolder"), ElementsAre("x5,000", "Cash", "x2", "Keys", "Nova", "Famas"));
  }
}

TEST_F(PostMatchTest, AFailedClaimIsNoDeadEnd) {
  for (const server::Fault& fault : {server::Fault::Status(500), server::Fault::Garbage(), server::Fault::Cut()}) {
    Show();
    server.Answer(kClaim, fault);
    driver.Tap("ClaimButton");
    driver.WaitFor("text:Reload");
    server.Mend();
    driver.Tap("text:Reload");
    driver.WaitUntil(
        [&] { return CrateDialog() || driver.Sees("RewardSection/Header") || driver.Sees("ClaimButton"); });
    ModalManager::Instance()->CloseAll();
    driver.Wait(1);
    TakeErrors();
  }
}

TEST_F(PostMatchTest, CutsTheRoundsIntoHalvesAndBlocksOfOvertime) {
  const std::pair<int, const char*> cases[] = {
      {0, ""},
      {3, "Final 1-3 1:2;"},
      {16, "Normal 1-15 7:8;Final 16-16 8:8;"},
      {30, "Normal 1-15 7:8;Final 16-30 15:15;"},
      {36, "Normal 1-15 7:8;Normal 16-30 15:15;Final 31-36 18:18;"},
      {37, "Normal 1-15 7:8;Normal 16-30 15:15;Overtime 31-36 18:18;Final 37-37 18:19;"},
  };
  const Json played = data;
  for (const auto& [count, expected] : cases) {
    data = played;
    GiveRounds(count);
    data["postmatch"]["players_killed"] = {{1, 5}, {2}};
    const MatchDAO match(Read<MatchDTO>(Match()));
    const PostMatchDAO summary(Read<PostMatchDTO>(data["postmatch"]));
    const auto groups = PostMatchTabData(match, summary, false, Color::White(), Color::Black()).GetMapRounds();
    std::string told;
    for (const auto& [status, rounds] : groups)
      told += Format("{0} {1}-{2} {3}:{4};", NameOf(status.RoundType), rounds.front().RoundNumber,
                     rounds.back().RoundNumber, status.MainTeamRoundsWon, status.OpposingTeamRoundsWon);
    EXPECT_EQ(told, expected);
    if (count < 16) continue;
    const RoundStatus& first = groups[0].Rounds[0];
    EXPECT_EQ(std::pair(first.MainTeam.MembersKilled, first.OpposingTeam.MembersKilled), std::pair(5, 1));
    EXPECT_EQ(std::pair(first.MainTeam.RoundType, first.OpposingTeam.RoundType),
              std::pair(RoundTypes::None, RoundTypes::Diffuse));
    EXPECT_EQ(first.MainTeam.TeamColor, Color::White());
    EXPECT_EQ(groups[1].Rounds[0].MainTeam.TeamColor, Color::Black());
  }
}

TEST_F(PostMatchTest, ASeriesTellsWhoWonTheMatchAlsoAfterALostFirstMap) {
  GiveRounds(25);
  const int own = OwnKey(Match()) == "team1" ? 1 : 2, other = 3 - own;
  const Json map = Match()["maps"][0];
  const std::string firstMap = own == 1 ? "Map 1 · 13:12" : "Map 1 · 12:13";
  for (const auto& [winners, color] : {std::pair(std::vector{other, own, own}, "win"),
                                       {std::vector{own, other, other}, "lose"},
                                       {std::vector{own, 0}, "win"}}) {
    Match()["maps"] = Json::array();
    for (const int winner : winners) {
      Match()["maps"].push_back(map);
      Match()["maps"].back()["winner"] = winner;
    }
    Show();
    const auto mapsOf = [&](int team) { return std::to_string(std::ranges::count(winners, team)); };
    EXPECT_EQ(driver.Text("MainTeamScoreLabel"), mapsOf(own));
    EXPECT_EQ(driver.Text("OpposingTeamScoreLabel"), mapsOf(other));
    EXPECT_EQ(driver.Get("MainTeamScoreLabel")->Get<Label>()->GetColor(), Styles::Color(color));
    EXPECT_EQ(driver.Text("firstMapLabel"), firstMap);
    Picture(Format("series-{0}", color));
    OpenTab("Players");
    std::vector<std::string> scores;
    for (const Ref<Object>& score : driver.FindAll("ScoreLabel")) scores.push_back(score->Get<Label>()->Text());
    EXPECT_THAT(scores, ElementsAre(mapsOf(own), mapsOf(other)));
    if (winners.size() < 3) continue;
    OpenTab("Teams");
    EXPECT_THAT(driver.Text("Stats"), testing::StartsWith(own == 1 ? "39 36 Rounds" : "36 39 Rounds"));
  }
}

TEST_F(PostMatchTest, SixtyRoundsScroll) {
  GiveRounds(60);
  Show();
  driver.Wait(1);
  Picture("overtime");
  for (int swipe = 0; swipe < 4; ++swipe) driver.Drag(Vec2(500, 100), Vec2(500, 420));
  driver.Wait(1);
  EXPECT_NEAR(driver.PointOf("MapRoundHolder/text:60").y, 126, 20);
}

TEST_F(PostMatchTest, BothTablesSortTogetherAndTiesKeepTheRecordsOrder) {
  for (const int team : {0, 1})
    for (size_t index = 0; const int kills : {5, 9, 5, 1, 7}) {
      Match()[Format("team{0}", team + 1)]["players"][index]["nickname"] = std::string(1, "abcdb"[index]);
      Match()["player_stats"][team][index++]["kills"] = kills;
    }
  Show();
  OpenTab("Players");
  driver.Press("sortButton 0");
  driver.Wait(0.2);
  EXPECT_GT(driver.Get("sortButton 0")->Get<Image>()->Tint().a, 0.1f) << "it lights up under the finger";
  driver.Move(Vec2(640, 700));
  driver.Release();
  for (const char* expected : {"bbacd", "dacbb", "bbacd"}) {
    driver.Tap("sortButton 0");
    EXPECT_EQ(Join(Names(0), ""), expected);
    EXPECT_EQ(Join(Names(1), ""), expected);
  }
  driver.Tap("PostMatchPlayer");
  WaitForPage(PageState::PLAYER);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("player_id"),
            Match()[OwnKey(Match())]["players"][1]["id"]);
}

TEST_F(PostMatchTest, OfTwoOtherTeamsEachLogoOpensItsOwnRoom) {
  const std::int64_t other = Match()[OtherKey(Match())]["id"];
  Match()["team1"].update({{"id", 77}, {"team_id", 77}});
  Match()["team2"].update({{"id", other}, {"team_id", other}});
  for (const auto& [tab, logo] :
       {std::pair("Overview", "MainTeamLogoSpace"), {"Players", "TeamLogo"}, {"Teams", "LeftTeamLogo"}}) {
    Show();
    EXPECT_FALSE(driver.Sees("RewardSection"));
    OpenTab(tab);
    driver.Tap(logo);
    WaitForPage(PageState::GAMEROOM);
    EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetLong("teamID"), other);
    driver.Key("escape");
    WaitForPage(PageState::MATCHES_POSTMATCH);
    EXPECT_TRUE(driver.Sees(logo)) << "the same tab is open";
  }
}

TEST_F(PostMatchTest, ProceedLeadsToTheMatchsCompetition) {
  for (const auto& [type, target] : {std::pair("major", PageState::TOURNAMENTS_OVERVIEW),
                                     {"doz", PageState::SECONDARYTOURNAMENTS_REDIRECT},
                                     {"cup", PageState::HOME},
                                     {"new", PageState::HOME}}) {
    Match()["type"] = type;
    Show();
    driver.Tap("ProceedBtn");
    EXPECT_EQ(PageManager::Instance()->DestinationPageState(), target) << type;
  }
}

TEST_F(PostMatchTest, ShowsWhatThereIsOfAThinRecordAndGoesHomeWithoutOne) {
  Match()["player_stats"] = Json::array({Json::array()});
  Match()["maps"] = Json::array();
  data.erase("postmatch");
  Show();
  OpenTab("Players");
  OpenTab("Teams");
  for (const auto& bar : driver.FindAll("FillImg")) EXPECT_EQ(bar->Get<Image>()->FillAmount(), 0.5f);
  EXPECT_EQ(driver.FindAll("FillImg").size(), 11);

  for (const PageOptions& options :
       {PageOptions(), PageOptions().Add("data", ParseJson(R"({"match": {"maps": 5}})"))}) {
    Show();
    PageManager::Instance()->ShowPage(PageState::MATCHES_POSTMATCH, options);
    WaitForPage(PageState::HOME);
  }
}

TEST_F(PostMatchTest, ABestPlayerWithoutAnAppearanceShowsHisNameButNoFigure) {
  for (Json& player : Match()[OtherKey(Match())]["players"]) player.erase("appearance");
  Show();
  const auto figures = driver.FindAll("CharacterHolder");
  ASSERT_EQ(figures.size(), 2);
  EXPECT_GT(figures[0]->ChildCount(), figures[1]->ChildCount());
  EXPECT_NE(driver.FindAll("NickNameLabel").at(1)->Get<Label>()->Text(), "");
}

TEST_F(PostMatchTest, AccoladesShowDecimalsOnlyWhenTheyHaveSome) {
  EXPECT_EQ(PostMatchMVPPanel::TextOf({"kills", 25}), "Kills (25)");
  EXPECT_EQ(PostMatchMVPPanel::TextOf({"damage", 87.456f}), "ADR (87.46)");
  EXPECT_EQ(PostMatchMVPPanel::TextOf({"headshots", 60}), "HS (60%)");
  EXPECT_EQ(PostMatchMVPPanel::TextOf({"headshots", 62.5f}), "HS (62.50%)");
  EXPECT_EQ(PostMatchMVPPanel::TextOf({"aces", 1200}), Format("{0}/aces (1,200)", "Game"));
}

TEST_F(PostMatchTest, InTheTutorialTheClaimCompletesTwoSteps) {
  Show();
  BeginTutorial(
      "<use template='Tutorial/Steps/Box' Index='0' pageState='MATCHES_POSTMATCH' ScreenMask='ClaimButton'/>"
      "<repeat count='3' from='1'><use template='Tutorial/Steps/None' Index='{i}' "
      "pageState='MATCHES_POSTMATCH'/></repeat>");
  Open(PageState::MATCHES_POSTMATCH, PageOptions().Add("TutorialResult", Json{{"data", data}}));
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("ProceedBtn"));
  server.Answer(
      "tutorial/claim-match-reward",
      server::Fault::Reply(200, R"({"status": 200, "data": {"reward": {"rewards": [{"type": "cash", "amount": 5}]}}})")
          .After(1));
  driver.Tap("ClaimButton");
  driver.WaitFor("RewardSection/Header");
  driver.Wait(2);
  EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, 2);
  EXPECT_EQ(server.Requests(kClaim).size(), 0);
}

}  // namespace
}  // namespace vexa
