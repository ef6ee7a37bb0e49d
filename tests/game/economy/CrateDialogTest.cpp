#include <set>

#include "engine/core/Random.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Texture.h"
#include "engine/platform/Input.h"
#include "game/app/DataManager.h"
#include "game/economy/crates/Crate.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/GiftCrates.h"

namespace vexa {
namespace {

using enum Reward2_Modal::RewardModalState;
using testing::Contains;

constexpr const char* kCash = R"({"type": "cash", "amount": 12})";
/// A design that is downloaded, and one that comes with the app.
const server::SkinType& kCommon = server::SkinTypes()[0];
const server::SkinType& kLegendary = server::SkinTypes()[17];

class CrateDialogTest : public GameTest {
 protected:
  CrateDialogTest() { LogIn(); }

  void Show(const std::string& reward) {
    ModalManager::Instance()->HideInstantly();
    hidden = 0;
    ModalManager::Instance()->ShowRewardModal(*ParseJson(reward), {}, [this] { ++hidden; });
  }
  server::Team Booked() { return *server.Snapshot().TeamOfToken(DataManager::Instance().ApiToken()); }
  Ref<Material> RevealMaterial() { return driver.Get("skinModel")->GetBelow<MeshRenderer>()->SharedMaterial(); }

  int hidden = 0;
};

TEST_F(CrateDialogTest, EachCrateFallsAsItsOwnModelAndShowsWhatWasBooked) {
  std::set<std::string> models;
  for (const CrateKind& kind : AllCrateKinds()) {
    SCOPED_TRACE(kind.type + std::to_string(kind.rarity));
    const server::Team before = Booked();
    ClaimCrate(kind);
    WaitForCrate(*this, ChestFalling);
    models.insert(driver.Get("currentCrateModel")->Get<Crate>()->crateObject->Name());
    OpenCrate(*this);

    const server::Team after = Booked();
    const std::vector<std::string> shown = driver.Texts("rewardListHolder");
    EXPECT_THAT(shown, testing::Each(testing::Not(testing::StartsWith("Reward/"))));
    if (after.cash != before.cash) EXPECT_THAT(shown, Contains("x" + FormatGrouped(after.cash - before.cash)));
    ASSERT_EQ(after.skins.size() - before.skins.size(), driver.FindAll("ListSkin").size());
    if (driver.Sees("ListSkin")) EXPECT_THAT(shown, Contains(after.skins.back().type->name));
    if (kind.type.starts_with("skin_"))
      EXPECT_EQ(driver.Text("titleTxt"), Format("{0} collection", after.skins.back().type->Collection()));

    std::size_t cardsBooked = 0;
    for (const server::Card& card : after.cards) {
      const auto held = std::ranges::find(before.cards, card.type, &server::Card::type);
      const int copies = card.amount - (held == before.cards.end() ? 0 : held->amount);
      if (copies == 0) continue;
      ++cardsBooked;
      EXPECT_THAT(driver.Texts("ListTacticCard"),
                  testing::IsSupersetOf(
                      {LocalizeHelper::Get(Format("TacticCards/{0}", card.type->name)), Format("x{0}", copies)}));
    }
    EXPECT_EQ(driver.FindAll("ListTacticCard").size(), cardsBooked);
    driver.Tap("tapButton");
    driver.WaitUntilGone("Reward2_Modal");
  }
  EXPECT_EQ(models.size(), 23);
}

TEST_F(CrateDialogTest, ATapInTheFallOpensItOnLandingAndTapsInTheRevealAreIgnored) {
  Show("[" + CrateOf({SkinReward(kLegendary)}) + "," + CrateOf({kCash}, 1) + "]");
  WaitForCrate(*this, ChestFalling);
  driver.Wait(0.4);
  driver.Tap("tapButton");
  WaitForCrate(*this, RevealingRewards);

  driver.Tap("tapButton");
  driver.Wait(2.1);
  EXPECT_EQ(RevealMaterial()->GetFloat("_Transition"), 0) << "a legendary skin keeps the player waiting";
  driver.Wait(0.8);
  EXPECT_EQ(RevealMaterial()->GetFloat("_Transition"), 1);
  EXPECT_EQ(RevealMaterial()->GetTexture("_DiffuseTo")->Name() + ".png", kLegendary.Texture());

  WaitForCrate(*this, WaitingToProgressAfterReveal);
  driver.Tap("tapButton");
  WaitForCrate(*this, WaitingToOpenCrate);
  driver.Wait(3);
  EXPECT_TRUE(driver.Sees("crate_standard_common")) << "the early tap was for the first crate alone";
  OpenCrate(*this);
  EXPECT_EQ(driver.Text("rewardListHolder"), "x12 Cash");
  EXPECT_EQ(driver.Get("closeUp")->LocalScale(), Vec3(1)) << "the legendary skin's close-up is over";
  EXPECT_EQ(hidden, 0);
}

TEST_F(CrateDialogTest, WhoTapsOnHasASecondToSeeWhatItHeld) {
  Show(CrateOf({kCash}));
  WaitForCrate(*this, WaitingToOpenCrate);
  const auto tapsWhile = [&, thumb = driver.PointOf("tapButton")](auto isSo) {
    int taps = 0;
    for (; taps < 50 && isSo(); ++taps) {
      driver.Tap(thumb);
      driver.Wait(0.2);
    }
    return taps;
  };
  tapsWhile([] { return CrateDialog()->State() != WaitingToProgressAfterReveal; });
  const int taps = tapsWhile([] { return CrateDialog() && CrateDialog()->State() == WaitingToProgressAfterReveal; });
  EXPECT_TRUE(taps >= 4 && taps <= 6) << taps;
}

TEST_F(CrateDialogTest, TheBackKeyClosesItOnlyOnceAllItsCratesWereSeen) {
  Show("[" + CrateOf({SkinReward(kCommon), kCash}) + "," + CrateOf({kCash}, 1) + "]");
  WaitForCrate(*this, ChestFalling);
  std::vector<double> secondsSeen(2);
  while (CrateDialog()) {
    const double before = Clock::GameTime();
    const bool isOpen = CrateDialog()->State() == WaitingToProgressAfterReveal;
    double& seconds = secondsSeen.at(CrateDialog()->CurrentCrate().rarity == 1);
    driver.Key("escape");
    if (isOpen) seconds += Clock::GameTime() - before;
  }
  EXPECT_THAT(secondsSeen, testing::Each(testing::Ge(0.5)));
  EXPECT_EQ(hidden, 1);
}

TEST_F(CrateDialogTest, AFullRowFitsTheScreenAlsoAfterAPhoneUnfolds) {
  driver.SetScreenSize(1600, 720);
  Show(CrateOf(std::vector<std::string>(6, kCash)));
  OpenCrate(*this);
  driver.SetScreenSize(960, 720);
  driver.WaitFrames();
  const auto middle = [&](int place) { return driver.PointOf(driver.Get("rewardListHolder")->Child(place)).x; };
  const float reward = middle(1) - middle(0);
  EXPECT_GT(middle(0), reward / 2);
  EXPECT_LT(middle(5), 960 - reward / 2);
}

TEST_F(CrateDialogTest, TheWeaponIsBareWhileTheContentHostFailsAndPaintedOnceItIsWell) {
  const auto revealsPaint = [&] {
    Show(CrateOf({SkinReward(kCommon)}));
    WaitForCrate(*this, WaitingToOpenCrate);
    return RevealMaterial()->GetTexture("_DiffuseTo") != RevealMaterial()->GetTexture("_Diffuse");
  };
  for (const server::Fault& fault : {server::Fault::Never(), server::Fault::Garbage()}) {
    server.Answer("content/*", fault);
    EXPECT_FALSE(revealsPaint());
    server.Mend();
  }
  TakeErrors();
  EXPECT_TRUE(revealsPaint());
}

TEST_F(CrateDialogTest, TheLoadScreenGoesWithTheDialog) {
  server.Answer("content/*", server::Fault::Late(4));
  Show(CrateOf({SkinReward(kCommon)}));
  driver.Wait(1);
  EXPECT_TRUE(IsLoading());
  ModalManager::Instance()->HideInstantly();
  driver.Wait(0.5);
  EXPECT_FALSE(IsLoading());
  driver.Wait(4);
  EXPECT_EQ(hidden, 1);
}

TEST_F(CrateDialogTest, OneThatComesLateWaitsForTheNextPageAndLeavesItItsLoadScreen) {
  for (const bool isClosed : {false, true}) {
    server.Answer("ladder/get-ladder", server::Fault::Late(5));
    PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_LADDER);
    driver.Wait(1);
    Show(CrateOf({kCash}));
    driver.Wait(2);
    if (isClosed) ModalManager::Instance()->HideInstantly();
    driver.Wait(1);
    EXPECT_TRUE(IsLoading());
    EXPECT_FALSE(ModalManager::Instance()->ModalIsVisible());
    WaitForPage(PageState::TOURNAMENTS_LADDER);
    if (!isClosed) OpenCrate(*this);
  }
}

TEST_F(CrateDialogTest, APageOpenedWhileItsPicturesLoadHasATimeOut) {
  server.Answer("content/*", server::Fault::Late(4));
  Show(CrateOf({SkinReward(kCommon)}));
  driver.Wait(1);
  server.Answer("ladder/get-ladder", server::Fault::Never());
  PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_LADDER);
  driver.Wait(9);
  EXPECT_FALSE(driver.Sees("overallErrorHolder"));
  driver.Wait(2);
  EXPECT_TRUE(driver.Sees("overallErrorHolder"));
}

TEST_F(CrateDialogTest, AThumbThatRestsOnTheScreenLeavesItToTheOther) {
  Show(CrateOf({kCash}));
  WaitForCrate(*this, WaitingToOpenCrate);
  const auto touch = [](InputEvent::Kind kind, Vec2 at, int finger) {
    Input::Push({.kind = kind, .finger = finger, .position = at, .touch = true});
  };
  touch(InputEvent::Kind::FingerDown, {20, 200}, 0);
  for (const float x : {21, 20, 21}) {  // skin never rests quite still
    driver.Wait(1);
    touch(InputEvent::Kind::FingerMove, {x, 200}, 0);
  }
  touch(InputEvent::Kind::FingerDown, {700, 300}, 1);
  touch(InputEvent::Kind::FingerUp, {700, 300}, 1);
  driver.WaitFrames();
  EXPECT_EQ(CrateDialog()->State(), CrateExploding);
}

TEST_F(CrateDialogTest, ItsStageShowsOnlyWithItsPicturesAndASpinnerTellsOfALaterCratesWait) {
  const auto spins = [&] {
    driver.Wait(1);
    return driver.Sees("spinningBall");
  };
  server.Answer("content/*", server::Fault::Late(4));
  Show("[" + CrateOf({SkinReward(kCommon)}) + "," + CrateOf({SkinReward(server::SkinTypes()[1])}) + "]");
  for (int half = 0; half < 2; ++half) {
    driver.Wait(0.2);
    EXPECT_FALSE(ModalManager::Instance()->ModalIsVisible());
    EXPECT_FALSE(spins());
    PageManager::HideLoadingOverlay();  // as the page below does once its own data have come
    EXPECT_TRUE(IsLoading());
  }

  WaitForCrate(*this, WaitingToOpenCrate);
  EXPECT_TRUE(ModalManager::Instance()->ModalIsVisible());
  EXPECT_FALSE(spins());
  OpenCrate(*this);
  driver.Tap("tapButton");
  WaitForCrate(*this, LoadingRewards);
  EXPECT_TRUE(spins());
  ModalManager::Instance()->HideInstantly();
  EXPECT_FALSE(spins());
}

TEST_F(CrateDialogTest, ItEndsOnceWhateverItHoldsAndHoweverItIsTapped) {
  const std::vector<std::string> oddities = {
      kCash,
      SkinReward(kLegendary),
      R"({"type": "skin"})",
      R"({"type": "skin", "skins": [{"weapon": "../crates/unknown", "rarity": 9, "wear_quality": "new"}]})",
      R"({"type": "skin", "skins": [{"type_id": 900, "weapon": "awp", "textures": {"d": "../../secret"}}]})",
      R"({"type": "tacticcard"})",
      R"({"type": "tacticcard", "card": {"rarity": 0, "map": "moon", "requirements": ["a", "he", "c", "d"]}})",
      R"({"type": "tacticcard", "card": {"rarity": 9, "side": "CT"}})",
      R"({"type": "token", "token": "tacticcard", "rarity": -4})",
      R"({"type": "general", "is_crate": true})"};
  Random random(7);
  for (int round = 0; round < 16; ++round) {
    std::vector<std::string> crates(random.Range(1, 3));
    for (std::string& crate : crates) {
      std::vector<std::string> rewards(random.Range(0, 8));
      for (std::string& reward : rewards) reward = oddities[random.Range(0, static_cast<int>(oddities.size()))];
      crate = CrateOf(rewards, random.Range(0, 4) * 3);
    }
    Show("[" + Join(crates, ",") + "]");
    for (int deed = 0; deed < 200 && CrateDialog(); ++deed) {
      random.Range(0, 40) == 0 ? driver.Key("escape") : driver.Tap(Vec2(random.Range(0, 1280), random.Range(200, 600)));
      driver.Wait(random.Range(0.f, 0.4f));
    }
    ASSERT_FALSE(CrateDialog()) << Join(crates, ",");
    EXPECT_EQ(hidden, 1);
    driver.Wait(0.5);
    EXPECT_FALSE(IsLoading());
  }
  EXPECT_THAT(TakeErrors(), testing::Each(testing::HasSubstr("Invalid file name")));
}

}  // namespace
}  // namespace vexa
