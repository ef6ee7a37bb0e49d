#include "engine/ui/Label.h"
#include "game/character/CharacterUniformController.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/matchday/prematch/PrematchController.h"
#include "game/matchday/prematch/PrematchSlide.h"
#include "game/matchday/prematch/stars/PrematchVetoSequenceElement.h"
#include "tests/game/matchday/PlayedMatchTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;

class PrematchTest : public PlayedMatchTest {
 protected:
  /// Opens the viewer with `Match()` as it stands.
  void Present() {
    server.Answer("match/get-info", server::Fault::Reply(200, Json{{"status", 200}, {"data", data}}.dump()), 1);
    OpenViewer(id);
  }

  Json& Match() { return data["prematch"]; }
  Json& Own() { return Match()[OwnKey(Match())]; }
  Json& Other() { return Match()[OtherKey(Match())]; }

  static Ref<PrematchController> Controller() { return Scene::FindFirst<PrematchController>(); }
  void WaitForSlide(int slide) {
    driver.WaitUntil([&] { return Controller()->currentSlide == slide; });
  }

  bool IsLit(const std::string& path) const {
    return driver.Get(path)->Get<Label>()->GetColor() == PrematchPart::Highlight();
  }

  /// "54 61 right 21": both figures, the bar that grew, and its width.
  std::string Comparison(const std::string& name) const {
    std::string told = driver.Text(name + "/leftTeamTxt") + " " + driver.Text(name + "/rightTeamTxt");
    for (const std::string side : {"left", "right"}) {
      const Ref<Object> bar = driver.Find(Format("{0}/{1}BarFill", name, side));
      EXPECT_EQ(IsLit(Format("{0}/{1}TeamTxt", name, side)), bool(bar)) << name;
      if (bar) told += Format(" {0} {1}", side, std::round(bar->Width()));
    }
    return told;
  }

  std::string id = NewMatch();
  Json data = Ask("match/get-info", {{"match_id", id}});
};

TEST_F(PrematchTest, TheSlidesTakeTheirTurnsAndTimes) {
  Present();
  EXPECT_TRUE(driver.Sees("ladderLogo"));
  EXPECT_EQ(driver.Text("leftTeamHolder/teamNameTxt"), TextOf(Own()["name"]));
  WaitForSlide(1);
  for (const auto& [seconds, next] : {std::pair(9, 2), {9, 3}, {8, 2}, {9, 3}}) {
    driver.Wait(seconds - 0.15);
    EXPECT_NE(Controller()->currentSlide, next);
    driver.WaitUntil([&] { return Controller()->currentSlide == next; }, 0.3);
  }
  EXPECT_FALSE(Controller()->GetObject().GetBelow<CharacterUniformController>()) << "the stars have left";
}

TEST_F(PrematchTest, TheLastVetoOfAMapDecidesAndTheDearestPlayerIsTheStar) {
  Match()["veto"] = *ParseJson(R"([{"name": "nuke", "type": "b"}, {"name": "nuke", "type": "d"}, {"name": "moon"},
                                   {"name": "cache", "type": "p"}, {"name": "cache", "type": "b"}])");
  Match()["maps"] = {"nuke", "train"};
  for (Json& player : Own()["players"]) player["sell_value"] = 5;
  Own()["players"][2]["sell_value"] = Own()["players"][3]["sell_value"] = 9;
  Own()["players"][2]["roles"] = {{"rif", 40}, {"sni", 40}, {"igl", 40}, {"sup", 40}, {"str", 99}};
  Present();
  WaitForSlide(1);
  driver.Wait(5.8);
  Picture("veto");
  EXPECT_EQ(driver.Text("vetoSequence"),
            "Map veto Cache Ban Dust 2 Ban Inferno Ban Mirage Ban Nuke Pick Overpass Ban Train Ban");
  EXPECT_EQ(driver.Get("elements 4/animationObject")->AnchoredPosition().x, 0);
  EXPECT_EQ(std::abs(driver.Get("elements 0/animationObject")->AnchoredPosition().x), 90);
  EXPECT_EQ(driver.Text("leftStarPlayerInfo/playerNicknameTxt"), TextOf(Own()["players"][2]["nickname"]));
  EXPECT_THAT(driver.Text("leftStarPlayerInfo"), HasSubstr("40 Sniper 40 Rifler"));
  driver.Wait(1.5);
  EXPECT_EQ(driver.Text("mapHolder"), "Nuke");
}

TEST_F(PrematchTest, EachBanSlidesToTheTeamThatMadeItWhicheverOfTheTwoIsThePlayers) {
  for (const bool swapped : {false, true}) {
    if (swapped) std::swap(Match()["team1"], Match()["team2"]);
    Present();
    WaitForSlide(1);
    driver.Wait(5.8);
    Picture(Format("veto-as-{0}", OwnKey(Match())));
    std::map<float, int> mapsAtPlace;
    for (const auto& row : driver.Get("vetoSequence")->GetAllBelow<PrematchVetoSequenceElement>()) {
      const Json& vetoes = Match()["veto"];
      const auto veto =
          std::ranges::find(vetoes, row->identifier, [](const Json& each) { return TextOf(each["name"]); });
      const float expected = (*veto)["type"] != "b" ? 0 : (*veto)["team"] == teamId ? -90 : 90;
      EXPECT_EQ(row->GetObject().FindBelow("animationObject")->AnchoredPosition().x, expected) << *veto;
      ++mapsAtPlace[expected];
    }
    EXPECT_THAT(mapsAtPlace, ElementsAre(Pair(-90, 3), Pair(0, 1), Pair(90, 3)));
  }
}

TEST_F(PrematchTest, ComparesRolesCardsAndChancesWithThePlayersTeamOnTheLeft) {
  if (OwnKey(Match()) == "team1") std::swap(Match()["team1"], Match()["team2"]);
  const auto give = [](Json& team, const std::vector<std::array<float, 5>>& players) {
    for (size_t index = 0; const auto& [sniper, support, rifler, leader, rating] : players) {
      Json& player = team["players"][index];
      player["nickname"] = Format("p{0}", index++);
      player["roles"] = {{"sni", sniper}, {"sup", support}, {"rif", rifler}, {"igl", leader}};
      player["stats"] = {{"avg_rating", rating}};
    }
  };
  // Of the two equal snipers the better rated takes the role, and the other is left to support.
  give(Own(),
       {{70.9f, 90, 0, 0, 1}, {70.9f, 99, 0, 30, 1.2f}, {0, 0, 60, 0, 0.9f}, {0, 0, 60, 0, 1.1f}, {0, 0, 80, 0, 1}});
  give(Other(), {{70.2f, 0, 0, 0, 1}, {0, 40, 0, 0, 1}, {0, 0, 56, 50, 1}, {0, 0, 56, 0, 1}, {0, 0, 56, 0, 1}});
  const auto cards = [](const std::vector<int>& defence, const std::vector<int>& attack) {
    Json list = {{{"map", "train"}, {"side", "CT"}, {"level", 9}}};
    for (const int level : attack) list.push_back({{"map", "nuke"}, {"side", "T"}, {"level", level}});
    for (const int level : defence) list.push_back({{"map", "nuke"}, {"side", "CT"}, {"level", level}});
    return list;
  };
  Own()["cards"] = cards({2, 6, 4}, {1, 1, 2, 1, 1});
  Other()["cards"] = cards({2}, {8});
  Own().erase("tacticscards");
  Other().erase("tacticscards");
  Match()["maps"] = {"nuke", "train"};
  Match()["win_chance"] = {{35, 65}, {90, 10}};
  Present();

  WaitForSlide(2);
  driver.Wait(4);
  EXPECT_EQ(Comparison("sniperSkillAverage"), "70 70");
  EXPECT_EQ(Comparison("supportSkillAverage"), "90 40 left 120");
  EXPECT_EQ(Comparison("riflerSkillAverage"), "66 56 left 24");
  EXPECT_EQ(Comparison("iglSkillAverage"), "30 50 right 48");
  EXPECT_EQ(driver.Text("leftPlayerSkillGroup"), "p1 70 30 1.2 p0 90 1 p4 80 1 p3 60 1.1 p2 60 0.9");
  EXPECT_TRUE(IsLit("leftPlayerSkillGroup/elements 0/playerRatingValueTxt"));
  EXPECT_TRUE(IsLit("leftPlayerSkillGroup/elements 2/highestRoleValueTxt"));
  EXPECT_FALSE(IsLit("leftPlayerSkillGroup/elements 3/highestRoleValueTxt"));
  EXPECT_FALSE(IsLit("leftPlayerSkillGroup/iglRoleValueTxt"));
  EXPECT_TRUE(IsLit("rightPlayerSkillGroup/iglRoleValueTxt"));

  WaitForSlide(3);
  driver.Wait(4);
  EXPECT_EQ(Comparison("ctCardStrengths"), "12 2 left 120");
  EXPECT_EQ(Comparison("tCardStrengths"), "5 8 right 36");
  EXPECT_EQ(Comparison("cardWinChance"), "65% 35% left 156");
  std::vector<int> levels;
  for (const auto& view :
       driver.Get("leftTeamTacticCards")->GetAllBelow<TacticsCardsInventoryCollumnView>(Inactive::Include))
    if (view->tacticCardData) levels.push_back(view->tacticCardData->level());
  EXPECT_THAT(levels, ElementsAre(6, 4, 2, 2, 1, 1, 1, 1));
  EXPECT_EQ(driver.FindAll("crossHolder").size(), 1);
  EXPECT_TRUE(driver.Sees("leftTeamTacticCards/tacticCardElements 7/crossHolder"));

  WaitForSlide(2);
  driver.Wait(1.5);
  EXPECT_EQ(Comparison("sniperSkillAverage"), "0 0") << "it counts anew";
  driver.Wait(2.5);
  EXPECT_EQ(Comparison("supportSkillAverage"), "90 40 left 120");
}

TEST_F(PrematchTest, ShowsWhatThereIsOfAThinRecord) {
  for (const char* key : {"maps", "veto", "win_chance"}) Match().erase(key);
  Own()["players"] = Json::array({Own()["players"][0]});
  Other()["players"] = Json::array();
  Present();
  WaitForSlide(2);
  EXPECT_EQ(driver.FindAll("prematchSlide2/playerNicknameTxt").size(), 1);
  WaitForSlide(3);
  driver.Wait(4);
  EXPECT_EQ(Comparison("cardWinChance"), "50% 50%");
  EXPECT_TRUE(driver.Sees("equalVisual"));
}

TEST_F(PrematchTest, WithoutAVetoTheMapsShowAsPicksAndAPlayedMatchShowsItsOwn) {
  Match().erase("veto");
  Match()["maps"] = {"train"};
  const auto expectOnlyPick = [&](int row) {
    WaitForSlide(1);
    driver.Wait(5.8);
    EXPECT_EQ(driver.FindAll("pickHolder").size(), 1);
    EXPECT_TRUE(driver.Sees(Format("elements {0}/pickHolder", row)));
  };
  Present();
  expectOnlyPick(6);

  data = Ask("match/play", {{"match_id", id}});
  data["match"]["maps"][0]["name"] = "nuke";
  data["match"]["veto"] = {{{"name", "dust2"}, {"type", "p"}}};
  Present();
  expectOnlyPick(1);
}

TEST_F(PrematchTest, ACountdownEndsInButtonsAndNoSlides) {
  Match()["start_in"] = 5;
  Present();
  EXPECT_FALSE(driver.Sees("beginMatchBtn") || driver.Sees("skipToPostmatchBtn"));
  EXPECT_THAT(driver.Text("nextMatchInParent"), HasSubstr("Starts in"));
  Picture("countdown");
  driver.Wait(10);
  EXPECT_TRUE(driver.Sees("beginMatchBtn") && driver.Sees("skipToPostmatchBtn"));
  EXPECT_FALSE(driver.Sees("nextMatchInParent"));
  EXPECT_EQ(Controller()->currentSlide, 0);
}

// MOMENTS=30 takes a finer sweep.
TEST_F(PrematchTest, BeginAtAnyMomentAsksOnceAndLeavesNothingOfTheSlides) {
  const int moments = std::getenv("MOMENTS") ? std::atoi(std::getenv("MOMENTS")) : 5;
  server.Answer("match/play", server::Fault::Never());
  for (int moment = 0; moment < moments; ++moment) {
    // Closest together at the start, while the slides load.
    const int frames = 240 * moment * moment / (moments * moments);
    SCOPED_TRACE(frames);
    Open(PageState::HOME);
    PageManager::Instance()->ShowPage(PageState::MATCHVIEWER, PageOptions().Add("match_id", id));
    driver.WaitUntil([&] { return Controller() && !driver.Text("leftTeamHolder").empty(); });
    driver.WaitFrames(frames);
    const int slide = Controller()->currentSlide;
    // Past the buttons, which the load screen still covers in the first frames.
    Controller()->BeginMatchClick();
    Controller()->SkipMatchClick();
    driver.Wait(3);
    EXPECT_EQ(server.Requests("match/play").size(), moment + 1);
    EXPECT_EQ(Controller()->currentSlide, slide);
    EXPECT_FALSE(Controller()->GetObject().GetBelow<PrematchSlide>(Inactive::Include));
    EXPECT_FALSE(Scene::FindFirst<CharacterUniformController>());
    EXPECT_THAT(TakeErrors(), IsEmpty());
  }
}

}  // namespace
}  // namespace vexa
