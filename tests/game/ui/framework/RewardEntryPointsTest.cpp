#include "engine/core/Json.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/app/DataManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;

/// Cash rewards of 1, 2, 3 …
std::string Group(bool isCrate, int rewards) {
  std::vector<std::string> items;
  for (int amount = 1; amount <= rewards; ++amount)
    items.push_back(R"({"type": "cash", "amount": )" + std::to_string(amount) + "}");
  return R"({"rarity": 3, "is_crate": )" + std::string(isCrate ? "true" : "false") + R"(, "rewards": [)" +
         Join(items, ",") + "]}";
}

std::string List(std::vector<std::string> groups) { return "[" + Join(groups, ",") + "]"; }

class RewardEntryPointsTest : public ProbeTest {
 protected:
  RewardEntryPointsTest() { Open(A); }

  /// As a page does it: the counters freeze, the reply takes the cash from 100 to 900, and the reward is shown.
  void Claim(const std::string& reward, ModalManager::TierTokensCallback tierTokens = {}) {
    hidden = 0;
    DataManager::Instance().SetCash(100);
    Pages().topBar->SetPendingCurrencyReward(true);
    DataManager::Instance().SetCash(900);
    Modals().ShowRewardModal(
        *ParseJson(reward), driver.Get("Probe"), [this] { ++hidden; }, tierTokens, bool(tierTokens));
  }
  /// How many rewards each crate held.
  std::vector<int> TapThroughCrates() {
    std::vector<int> sizes;
    driver.Wait(0.3);
    while (const Ref<Reward2_Modal> dialog = CrateDialog()) {
      OpenCrate(*this);
      EXPECT_TRUE(Modals().IsShowingRewardModal() && hidden == 0);
      EXPECT_EQ(dialog->CurrentCrate().rarity, 3);
      sizes.push_back(driver.FindAll("ListToken").size());
      driver.Tap("tapButton");
      driver.Wait(0.3);
    }
    return sizes;
  }
  std::string ShownCash() const { return driver.Text("topBar/cash"); }

  int hidden = 0;
};

TEST_F(RewardEntryPointsTest, ALooseGroupFliesOneByOneAndTheCounterWaitsForItsIcon) {
  Claim(R"({"rewards": [{"type": "cash", "amount": 800}, {"type": "credits", "amount": 5}]})");
  EXPECT_EQ(hidden, 1);
  EXPECT_FALSE(Modals().CurrentModal());
  driver.Wait(1);
  EXPECT_EQ(driver.Text("tokenOrCashUIElement"), "5x");
  driver.Wait(1);
  EXPECT_EQ(driver.Text("tokenOrCashUIElement"), "800x");

  driver.WaitUntil([&] { return ShownCash() != "100"; });
  EXPECT_FALSE(driver.Sees("tokenOrCashUIElement"));
  EXPECT_LT(std::stoi(ShownCash()), 300) << "it counts, and doesn't jump";
  driver.Wait(0.5);
  EXPECT_EQ(ShownCash(), "900");
}

TEST_F(RewardEntryPointsTest, ALooseSkinAndCardFlyAsTheirTileAndCard) {
  Claim(
      R"({"rewards": [{"type": "skin"}, {"type": "tacticcard", "amount": 4, "card": {"name": "B Rush", "rarity": 5}}, )" +
      SkinReward(server::SkinTypes()[6]) + R"(, {"type": "token", "token": "skin", "rarity": 9, "amount": 2}]})");
  driver.Wait(1);
  EXPECT_EQ(driver.Get("tokenLogo")->Get<Image>()->GetSprite()->Name(), "skin-token-5");
  driver.Wait(1.5);
  EXPECT_THAT(driver.Texts("skinParent"), testing::Contains(server::SkinTypes()[6].name))
      << "the empty skin is left out";
  EXPECT_NEAR(driver.Get("skinParent")->LocalPosition().y, 0, 1);
  driver.Wait(1.5);
  EXPECT_THAT(driver.Texts("tacticCardParent"), testing::IsSupersetOf({"B rush", "4x"}));
  driver.Wait(2.2);
  EXPECT_FALSE(driver.Sees("RewardHolderElement"));
  EXPECT_EQ(ShownCash(), "900");
}

TEST_F(RewardEntryPointsTest, CratesHoldSixRewardsAtMost) {
  const std::pair<std::string, std::vector<int>> cases[] = {{Group(true, 6), {6}},
                                                            {Group(true, 12), {6, 6}},
                                                            {Group(true, 13), {6, 6, 1}},
                                                            {List({Group(false, 1), Group(false, 2)}), {1, 2}}};
  for (const auto& [reward, sizes] : cases) {
    Claim(reward);
    EXPECT_EQ(TapThroughCrates(), sizes);
    EXPECT_EQ(hidden, 1);
    EXPECT_FALSE(Modals().IsShowingRewardModal());
  }
}

TEST_F(RewardEntryPointsTest, ATiersTokensGoToThePageAndItsCratesFollow) {
  for (const bool withCrate : {true, false}) {
    size_t tokens = 0;
    Claim(List({Group(false, 2), Group(withCrate, 7), Group(false, 1)}),
          [&](const RewardModalSubData& group) { tokens = group.rewards.size(); });
    EXPECT_EQ(tokens, withCrate ? 2 : 3);
    driver.Wait(2.9);
    EXPECT_FALSE(Modals().CurrentModal() || hidden);
    EXPECT_EQ(TapThroughCrates(), withCrate ? std::vector{7} : std::vector<int>());
    EXPECT_EQ(hidden, 1);
  }
}

TEST_F(RewardEntryPointsTest, TheCountersAreFreedHoweverItEnds) {
  const auto pressBackUntilItCloses = [&] {
    while (CrateDialog()) driver.Key("escape");
  };
  const struct {
    const char* what;
    std::string reward;
    std::function<void()> then;
  } cases[] = {{"it has no counter", R"({"rewards": [{"type": "key", "amount": 1}]})", [] {}},
               {"it is empty", Group(false, 0), [] {}},
               {"the page is left in mid-flight", Group(false, 3), [&] { GoTo(B); }},
               {"the crate is closed by the back key", Group(true, 1), pressBackUntilItCloses}};
  for (const auto& [what, reward, then] : cases) {
    Claim(reward);
    driver.Wait(0.5);
    then();
    driver.Wait(1.2);
    EXPECT_EQ(ShownCash(), "900") << what;
  }
}

}  // namespace
}  // namespace vexa
