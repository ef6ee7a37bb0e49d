#include "engine/draw/Screen.h"
#include "game/app/Preview.h"
#include "game/economy/older/RewardModal.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/GiftCrates.h"

namespace vexa {
namespace {

using LootType = Loot::LootType;

class OlderRewardsTest : public GameTest {
 protected:
  OlderRewardsTest() { LogIn(); }

  void OpenChest(std::vector<Loot> loot) {
    ModalManager::Instance()
        ->SetModal<RewardModal>(ModalType::REWARD_CHESTS)
        ->Init(std::move(loot), [this] { ++closed; }, RewardModal::kChooseChest);
    ModalManager::Instance()->Show();
    driver.Wait(1.5);
  }
  void Show(const char* name) {
    Preview::Open(name);
    driver.Wait(2);
  }

  int closed = 0;
};

TEST_F(OlderRewardsTest, TheChestGivesOneRewardATapAndEndsWithARowOfSix) {
  std::vector<Loot> loot = {Loot(SkinOf(server::SkinTypes()[14])), Loot(LootType::Key, 7), Loot(LootType::Skin, 1)};
  loot.resize(8, Loot(LootType::Cash, 50));
  OpenChest(loot);
  EXPECT_TRUE(driver.Sees("crate_standard_exceptional"));
  EXPECT_EQ(driver.Text("rewardAmountTxt"), "7") << "the skin without a record is left out";

  driver.Tap("openChestButton");
  driver.WaitFor("skinModel/" + loot[0].skinData->weaponSubtype);
  driver.Tap("openChestButton");
  EXPECT_EQ(driver.Text("rewardAmountTxt"), "6") << "a tap ends a skin's blend";

  for (int left = 5; left >= 0; --left) {
    driver.Tap("openChestButton");
    driver.Wait(1.5);
    driver.Tap("openChestButton");
    driver.Wait(1.5);
    EXPECT_EQ(driver.Text("rewardAmountTxt"), std::to_string(left));
  }
  driver.WaitFor("RewardModal/closeButton");
  EXPECT_EQ(driver.FindAll("Slot").size(), 6);
  EXPECT_EQ(driver.Text("Slot[1]"), "7x");
  driver.Tap("RewardModal/closeButton");
  EXPECT_EQ(closed, 1);
}

TEST_F(OlderRewardsTest, AnEmptyChestIsDrawnAndCanBeClosed) {
  OpenChest({});
  const Bitmap withChest = Screen::Picture();
  driver.Get("crate_standard_common")->SetActive(false);
  EXPECT_NE(withChest.At(640, 480), Screen::Picture().At(640, 480));

  driver.Tap("openChestButton");
  driver.Tap("RewardModal/closeButton");
  EXPECT_FALSE(driver.Sees("RewardModal"));
}

TEST_F(OlderRewardsTest, EachDemoPlaysToItsRow) {
  for (const char* demo :
       {"Samples/older/RewardModalDemo", "Samples/older/RewardModalDemoV2", "Samples/older/RewardModalDemoV3"}) {
    Show(demo);
    const int rewards = std::stoi(driver.Text("rewardAmountTxt"));
    for (int tap = 0; tap < 2 * rewards + 1; ++tap) {
      driver.Tap("tapButton");
      driver.Wait(6);
    }
    EXPECT_EQ(driver.Texts("rewardHolder").size(), rewards) << demo;
  }
}

TEST_F(OlderRewardsTest, TheShowcaseStandsEveryDesignInItsColumn) {
  Show("Samples/SkinsShowcase");
  EXPECT_EQ(driver.Get("SkinsShowcase")->GetAllBelow<ModelReferenceScript>().size(), 74);
  const Ref<Object> uncollected = driver.Get("holders 2/None");
  ASSERT_EQ(uncollected->ChildCount(), 2);
  EXPECT_EQ(uncollected->Child(1)->LocalPosition().y, -1.25f);
}

TEST_F(OlderRewardsTest, TheViewerDemoPagesFiltersAndOpensASkin) {
  Show("Pages/older/SkinViewerDemo");
  EXPECT_EQ(driver.FindAll("rowContainer0/icon").size(), 10);
  driver.Tap("buttonForwardObject");
  driver.Wait(1.1);
  driver.Tap("rowContainer1/ClickTrigger");
  driver.Wait(0.3);
  EXPECT_EQ(driver.Text("textParent"), "F350 SIG");
  driver.Tap("closeBtn");

  driver.Tap("filtersButton");
  driver.Wait(0.3);
  for (const char* unwanted : {"toggle_Rarity 3", "toggle_WeaponType 0", "toggle_WeaponType 1", "closeBtn"})
    driver.Tap(unwanted);
  EXPECT_EQ(driver.Text("scrollObject"), "968 AWP Contour Dualies Legacy Dualies");
  EXPECT_FALSE(driver.Sees("buttonForwardObject") || driver.Sees("buttonBackwardsObject"));
}

}  // namespace
}  // namespace vexa
