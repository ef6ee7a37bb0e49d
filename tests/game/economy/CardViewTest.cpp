#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "engine/draw/Material.h"
#include "engine/ui/Image.h"
#include "game/economy/cards/CardDetailsPage.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class CardViewPage : public GamePage, public CardDetailsPage {
 public:
  void ShowCardDetails(const TacticCard& card) override { opened.push_back(card.id()); }

  std::vector<int> opened;

 private:
  void Start() override {}
};

class CardViewTest : public GameTest {
 protected:
  CardViewTest() {
    LogIn();
    view = Template::Load("Controls/TacticCard")
               ->Instantiate<TacticsCardsInventoryCollumnView>(PageManager::Instance()->pageHolder);
  }

  void Fill(const std::string& fields, Ref<GamePage> page = {}) {
    view->SetData({TacticCard(FromJsonText<TacticCardDTO>("{" + fields + "}"))}, page);
  }

  Ref<TacticsCardsInventoryCollumnView> view;
};

TEST_F(CardViewTest, OneViewShowsCardAfterCard) {
  const struct {
    const char* fields;
    const char *texts, *frame;
    float barShare;
    std::size_t skills;
  } cases[] = {
      {R"("map": "dust2", "name": "A Rush", "rarity": 4, "level": 2, "amount": 3, "next_level_cost": 10,
          "requirements": ["he", "rifle", "smoke", "fire"])",
       "A rush Dust 2 Level 2 3/10", "frame_t_4", 0.3f, 3},
      {R"("map": "nuke", "name": "Hold B", "rarity": 5, "side": "CT", "amount": 12, "next_level_cost": 10, "requirements": ["he"])",
       "Hold B Nuke Level 1 12/10", "frame_ct", 1, 0},
      {R"("map": "train", "name": "B Rush", "rarity": 9, "amount": 2, "requirements": ["flash"])",
       "B rush Train Level 1 2/0", "frame_t_5", 1, 1},
      {R"("map": "cache", "name": "B Rush", "rarity": 0)", "B rush Cache Level 1 0/0", "frame_t_1", 0, 0}};
  for (const auto& [fields, texts, frame, barShare, skills] : cases) {
    Fill(fields);
    EXPECT_EQ(driver.Text("TacticCard"), texts);
    EXPECT_EQ(driver.Get("backgroundImg")->Get<Image>()->SharedMaterial()->GetTexture("_MainTex")->Name(), frame);
    EXPECT_FLOAT_EQ(driver.Get("TacticCard/progressBar")->Width(), 235.44f * barShare) << texts;
    EXPECT_EQ(driver.FindAll("skills/icon").size(), skills) << texts;
  }
}

TEST_F(CardViewTest, ATapOpensTheCardThatItShowsNow) {
  const Ref<CardViewPage> page = Object::Create("page")->Add<CardViewPage>();
  Fill(R"("id": 4)", page);
  Fill(R"("id": 5)");
  driver.Tap("TacticCard");
  EXPECT_THAT(page->opened, testing::ElementsAre(5));
}

}  // namespace
}  // namespace vexa
