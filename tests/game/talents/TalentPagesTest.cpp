#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "game/app/DataManager.h"
#include "game/talents/older/OlderTalentTexts.h"
#include "game/talents/older/TalentTreeCategory.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::Contains;
using testing::Each;
using testing::Not;

class TalentPagesTest : public GameTest {
 protected:
  /// At level 5 the coach has two points and the others one each.
  void OpenAt(int level, PageState page, int firstCoachTalent = 0) {
    LogInWithoutMatches();
    SetLevel(level, 50);
    ChangeOwnTeam([&](server::Team& team) { team.staff.talents[0][1] = firstCoachTalent; });
    Open(page);
  }

  std::size_t Ticks(const std::string& card) const { return driver.FindAll(card + "/checkmarkSet").size(); }
  bool Offers(const std::string& card) const {
    return driver.Sees(card + "/levelUpHolderRect") && driver.Get(card + "/levelUpHolderRect")->Height() > 0;
  }
  void Tap(const std::string& place, double wait = 0.6) {
    driver.Tap(place);
    driver.Wait(wait);
  }
  void LevelUp(const std::string& card, double wait = 0.6) {
    Tap(card + "/levelUpBtn", 0.5);
    Tap(card + "/levelUpBtn", wait);
  }

  const std::string coach0 = "coachTalentCategoryHolders 0", coach1 = "coachTalentCategoryHolders 1";
  const std::string director0 = "sportsDirTalentCategoryHolders 0";
};

TEST_F(TalentPagesTest, EveryCardHasItsNameAndItsLevelsTheirTexts) {
  OpenAt(5, PageState::STAFFTALENTTREE);
  EXPECT_EQ(driver.Text("xpAmountTxt"), "50XP/500XP");
  EXPECT_EQ(driver.Get("barFill")->Width(), 18);
  EXPECT_EQ(driver.Text(coach0 + "/headerTxt"), "Aim drills");
  EXPECT_EQ(driver.Text(coach0 + "/talentsHolders 3/talentStringTxt"), "Always\ntrains an aiming skill");
  for (const char* tab : {"tabs 1", "tabs 2", "tabs 0"}) {
    Tap(tab);
    EXPECT_EQ(driver.FindAll("talentStringTxt").size(), 25);
    EXPECT_THAT(driver.Texts("sheet"), Each(Not(testing::ContainsRegex("TalentTree|amount"))));
  }
}

TEST_F(TalentPagesTest, ATalentOfANewerServerIsLeftOut) {
  LogInWithoutMatches();
  Json staff = Ask("staff/get");
  staff["staff"]["1"]["talents"][0]["talent"] = 77;
  AnswerWith("staff/get", staff);
  Open(PageState::STAFFTALENTTREE);
  EXPECT_EQ(driver.FindAll("talentStringTxt").size(), 20);
  EXPECT_THAT(driver.Texts("sheet"), Each(Not(testing::HasSubstr("TalentTree"))));
}

TEST_F(TalentPagesTest, ALateAnswerGoesToTheCardThatAsked) {
  OpenAt(5, PageState::STAFFTALENTTREE);
  server.Answer("staff/add-talent", Fault::Late(2), 1);
  LevelUp(coach1);
  driver.Tap(coach1 + "/levelUpBtn");
  Tap("tabs 1", 0.1);
  LevelUp(director0, 3);

  EXPECT_EQ(server.Requests("staff/add-talent").size(), 2);
  EXPECT_EQ(Ticks("sportsDirCards"), 1);
  EXPECT_FALSE(Offers(director0));
  EXPECT_FALSE(driver.Sees("tabs 1/badge"));
  Tap("tabs 0");
  EXPECT_EQ(Ticks(coach0), 0);
  EXPECT_EQ(Ticks(coach1), 1);

  // The last point, and the tab is left while the buttons fold.
  LevelUp(coach1, 0.1);
  Tap("tabs 2", 0.1);
  Tap("tabs 0", 0.1);
  EXPECT_EQ(Ticks(coach1), 2);
  EXPECT_FALSE(Offers(coach0) || Offers(coach1) || driver.Sees("checkmarkAnimateImage"));
}

TEST_F(TalentPagesTest, AnAnswerThatWasOvertakenOffersNoPointThatIsSpent) {
  OpenAt(5, PageState::STAFFTALENTTREE);
  EXPECT_TRUE(driver.Sees("coachCards/nextLevelMark"));
  server.Answer("staff/add-talent", Fault::LateReply(2), 1);
  LevelUp(coach0);
  LevelUp(coach1, 4);
  EXPECT_EQ(Ticks("coachCards"), 2);
  EXPECT_FALSE(driver.Sees("coachCards/nextLevelMark"));
}

TEST_F(TalentPagesTest, ComesBackToTheMemberWhoWasOpen) {
  OpenAt(5, PageState::STAFFTALENTTREE);
  Tap("tabs 1");
  Open(PageState::SHOP);
  driver.Key("escape");
  WaitForPage(PageState::STAFFTALENTTREE);
  EXPECT_TRUE(driver.Sees("sportsDirCards"));
  EXPECT_FALSE(driver.Sees("coachCards"));
}

TEST_F(TalentPagesTest, WhoComesBackBeforeTheAnswerIsNotOfferedAPointThatIsSpent) {
  OpenAt(5, PageState::STAFFTALENTTREE);
  server.Answer("staff/add-talent", Fault::Late(3), 2);
  LevelUp(coach0);
  LevelUp(coach1);
  Open(PageState::HOME);
  Open(PageState::STAFFTALENTTREE);
  EXPECT_EQ(Ticks("coachCards"), 2);
  EXPECT_FALSE(Offers(coach0) || Offers(coach1));
}

TEST_F(TalentPagesTest, ASpentPointShowsInTheNextTraining) {
  OpenAt(5, PageState::STAFFTALENTTREE);
  EXPECT_EQ(driver.Text(coach1 + "/talentsHolders 0/talentStringTxt"), "+5%\nXP from training");
  LevelUp(coach1);
  Open(PageState::GAMEROOM);
  Tap("runTeamTrainingBtn", 1);
  Open(PageState::STAFFTALENTTREE);
  EXPECT_EQ(driver.Text("xpAmountTxt"), "113XP/500XP") << "63 more, where 60 are usual";
}

TEST_F(TalentPagesTest, ATalentAtItsTopLosesItsButtonAndARefusalShowsAllAsOnOpening) {
  OpenAt(20, PageState::STAFFTALENTTREE, 4);
  LevelUp(coach0, 1.5);
  EXPECT_FALSE(Offers(coach0));
  EXPECT_TRUE(Offers(coach1));

  Tap("tabs 1");
  SetLevel(2);
  LevelUp(director0, 2);
  EXPECT_EQ(Ticks("coachCards"), 0);
  EXPECT_FALSE(driver.Sees("tabs 1/badge"));
  LevelUp(coach0);
  EXPECT_EQ(Ticks(coach0), 1);
}

TEST_F(TalentPagesTest, TheOlderTreeOpensItemsAndTiersAsPointsAreSpent) {
  OpenAt(6, PageState::TALENTTREE);
  Tap("items 2");
  EXPECT_EQ(driver.Text("talentViewerName"), "Welcome to the talent tree");
  Tap("items 0");
  for (int point = 0; point < 5; ++point) Tap("upgradeTalentButton");
  EXPECT_FALSE(driver.Sees("unavailableMarkers 0"));
  EXPECT_EQ(driver.Text("pointsToNextTier 1"), "5");
  Tap("items 2");
  EXPECT_THAT(driver.Texts("viewer"), Contains("Stream revenue increased by 5%"));

  Tap("text:COACH");
  Tap("upgradeTalentButton");
  EXPECT_EQ(driver.Text("availablePointsAmountTxt"), "1") << "nothing is chosen in this tree";
  Tap("items 1");
  Tap("upgradeTalentButton");
  Tap("upgradeTalentButton");
  EXPECT_EQ(server.Requests("team/add-talent").size(), 6);
}

// The reply doesn't say what a talent hangs from, so the templates and the server each have their own list.
TEST_F(TalentPagesTest, TheOlderTreesOfferWhatTheServerWouldGrant) {
  OpenAt(server::Staff::kTopLevel, PageState::TALENTTREE);
  const auto categories = driver.Get("TalentTreePage")->GetAllBelow<TalentTreeCategory>(Inactive::Include);
  ASSERT_EQ(categories.size(), 3);
  const auto team = OwnTeam().id;

  for (int number = 1; const Ref<TalentTreeCategory>& category : categories) {
    const auto staff = static_cast<Staff::StaffType>(number);
    const std::string key = std::to_string(number++);
    const Json talents = Ask("team/get-talent-tree")["tree"][key]["talents"];
    for (std::size_t wanted = 0; wanted < talents.size(); ++wanted) {
      const Ref<TalentTreeItem> item = category->Item(wanted);
      EXPECT_EQ(item->tier, talents[wanted]["tier"]) << talents[wanted];
      for (std::size_t missing = 0; missing < talents.size(); ++missing) {
        // Two points in each of the others open every tier.
        server.Change([&](server::World& world) {
          world.treePoints.clear();
          for (std::size_t place = 0; place < talents.size(); ++place)
            if (place != wanted && place != missing) world.treePoints[{talents[place]["type"], team}] = 2;
        });
        const Json tree = Ask("team/get-talent-tree")["tree"][key];
        category->Fill(tree, staff, {5, 10, 15, 20});
        EXPECT_EQ(item->isSelectable, item->talent.canUpgrade) << item->talent.type << " without " << talents[missing];
      }
    }
  }
}

TEST_F(TalentPagesTest, TheOlderTextsKnowEachOfTheServersTalentsAndItsLevels) {
  LogInWithoutMatches();
  const Json trees = Ask("team/get-talent-tree")["tree"];
  for (int category = 1; category <= 3; ++category)
    for (const Json& talent : trees[std::to_string(category)]["talents"]) {
      const auto texts =
          OlderTalentTexts::Of(static_cast<Staff::StaffType>(category), talent["type"].get<std::string>());
      EXPECT_NE(texts.name, "Not found") << talent;
      EXPECT_EQ(6 - std::ranges::count(texts.levels, ""), talent["max_points"].get<int>()) << talent;
    }
}

}  // namespace
}  // namespace vexa
