#include "engine/assets/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/achievements/AchievementPage.h"
#include "game/economy/achievements/AchievementsConfig.h"
#include "game/economy/shop/BetaShopSection.h"
#include "game/economy/shop/ShopProductPrefab.h"
#include "game/economy/shop/Shop_Page.h"
#include "tests/game/support/ShopTest.h"

namespace vexa {

namespace {

class ShopPageTest : public ShopTest {};

TEST_F(ShopPageTest, PacksAreFoundByNameAndCountTheirContents) {
  const Json contents = Json::parse(R"([{"rewards": [{"type": "cash", "amount": 100},
      {"type": "tacticscard", "rarity": 1, "amount": 3}, {"type": "tacticscard", "rarity": 2, "amount": 2}]},
      {"rewards": [{"type": "tacticscard", "rarity": 3, "amount": 1}, {"type": "tacticscard", "rarity": 4, "amount": 1},
      {"token": "youth", "amount": 5}, {"type": "cash", "amount": 98999999}]}])");
  Json products = Json::array();
  for (const char* name : {"Tactics Pack", "token pack", "Combo Pack"})
    products.push_back({{"name", name}, {"value", contents}});
  AnswerWith("shop/get-shop", {{"sections", {{{"section", "items"}}, {{"section", "beta"}, {"products", products}}}},
                               {"tabs", {"beta", "", "nonsense"}}});
  Open(PageState::SHOP);

  EXPECT_EQ(server.Requests("shop/get-shop").at(0).Field("platform"),
            server.Requests("shop/get-shop").at(0).Field("DEVICE_PLATFORM"));
  EXPECT_EQ(driver.Text("tacticsItem/cashLabel"), "x 98M");
  EXPECT_EQ(driver.Text("tacticsItem/taticCardAmountLabel"), "6");
  EXPECT_EQ(driver.Text("comboItem/taticCardAmountLabel"), "7");
  EXPECT_EQ(driver.Text("comboItem/youthTokenAmountLabel"), "x 5");
  EXPECT_EQ(driver.Text("tokensItem"), "Token pack");
  EXPECT_EQ(Page<Shop_Page>()->betaShopSection->comboPackIndex, 2);
  EXPECT_EQ(Page<Shop_Page>()->_availableTabs,
            (std::vector{ShopSection::SectionType::BETA, ShopSection::SectionType::NONE}));
  EXPECT_FALSE(driver.Sees("chestDemoButton"));
}

TEST_F(ShopPageTest, AnOlderSectionsOfferLeadsHomeWhenItEndsAndAStrikeFitsItsText) {
  Open(PageState::SHOP);
  const Ref<Object> page = &Page<GamePage>()->GetObject();
  const auto price = Template::Load("Controls/Shop/older/ShopProductPrefab")->Instantiate<ShopProductPrefab>(page);
  const Ref<Label> before = driver.Get("before")->Get<Label>();
  price->SetStrikeSize(before, price->GetObject().FindBelow("strike"));
  before->SetText("80,000");
  Template::Load("Controls/Shop/older/ShopSection")->Instantiate<ShopSection>(page)->SetOfferCountdown(3);
  driver.Wait(0.5);
  EXPECT_FLOAT_EQ(driver.Get("strike")->Width(), before->RenderedSize().x + 10);
  EXPECT_THAT(driver.Text("offerAvailable"), testing::StartsWith("Offer ends in 0"));
  WaitForPage(PageState::HOME);
}

class AchievementsTest : public ShopTest {};

TEST_F(AchievementsTest, TheNearestComeFirstAndFinishedOnesLastWithAFullBar) {
  Open(PageState::TEAM_ACHIEVEMENTS);
  EXPECT_EQ(driver.FindAll("achievementNameTxt").size(), 10);

  const auto entry = [](const char* type, int current, int goal, int next, bool claimable = false) {
    return Json{{"claimable", claimable},   {"type", type},       {"goal_value", goal},
                {"current_value", current}, {"current_level", 1}, {"next", next},
                {"max_level", 3},           {"claimed_level", 0}, {"gift_rarity", 1}};
  };
  AnswerWith("team/get-achievements",
             {{"complete", 1},
              {"total", 5},
              {"achievements",
               {entry("sponsor", 5, 10, 1), entry("youth", 10, 10, 1, true), entry("dynasty", 10, 10, 0),
                entry("play_match", 10, 10, 2), entry("unheard_of", 3, 0, 1)}}});
  Page<AchievementPage>()->TryGetAchievements();
  Settle();
  EXPECT_EQ(driver.Text("headerText"), "1 of 5 achievements completed");
  std::vector<std::string> names;
  for (const Ref<Object>& label : driver.FindAll("achievementNameTxt")) names.push_back(label->Get<Label>()->Text());
  EXPECT_THAT(names, testing::ElementsAre("Talent scout", "Match day", "Dealmaker", "-", "Dynasty"));
  EXPECT_FALSE(driver.Sees("3/progressBar"));
  EXPECT_EQ(driver.Get("4/progressBar")->AnchorMax().x, 1);
}

TEST_F(AchievementsTest, EveryTypeHasItsKeyTextsAndAnIconOfItsOwn) {
  std::set<const Sprite*> icons;
  std::vector<AchivementInfo> all;
  for (const auto& member : EnumTypeOf<AchievementType>().Members()) {
    EXPECT_EQ(static_cast<int>(AchievementsConfig::ConvertJsonToEnum(ToLower(member.name))), member.value);
    const AchivementInfo& info =
        all.emplace_back(AchievementsConfig::GetAchievementInfo(AchievementType(member.value)));
    EXPECT_THAT(info.title + info.description, testing::Not(testing::HasSubstr("/"))) << member.name;
    EXPECT_NE(info.title, "-") << member.name;
    if (info.icon) icons.insert(info.icon.Get());
  }
  EXPECT_EQ(icons.size(), 43);
  EXPECT_EQ(AchievementsConfig::ConvertJsonToEnum("Ladder"), AchievementType::PLAY_BALL);
  EXPECT_EQ(AchievementsConfig::GetAchievementInfo(AchievementType(43)).title, "-");
}

}  // namespace

}  // namespace vexa
