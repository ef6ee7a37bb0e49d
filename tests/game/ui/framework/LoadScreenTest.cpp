#include <map>
#include <set>

#include "engine/draw/Screen.h"
#include "engine/platform/Memory.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/loading/LoadingSpinner.h"
#include "game/ui/toolkit/language/Localization.h"
#include "tests/game/support/TutorialSteps.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

class LoadScreenTest : public ProbeTest {
 protected:
  void OpenSilentPage() {
    server.Answer(kQuery, server::Fault::Never());
    Pages().ShowPage(A, PageOptions().Add("asks", kQuery));
  }
  /// The bomb's digits from left to right.
  std::string Display() {
    std::map<float, char> byPlace;
    for (const Ref<Object>& part : driver.Get("bomb")->Children())
      if (part->IsActive() && part->Name().starts_with("LCDS")) byPlace[part->LocalPosition().x] = part->Name().back();
    std::string digits;
    for (const auto& [x, digit] : byPlace) digits += digit;
    return digits;
  }
  bool OffersHome() { return driver.Get("homeBtnGroup")->Get<CanvasGroup>()->Alpha() > 0; }
  float BombAlpha() { return CanvasGroup::AlphaOf(*driver.Get("bomb")); }
};

TEST_F(LoadScreenTest, FreedMemoryGoesBackToTheSystemBeforeItFades) {
#if __has_feature(address_sanitizer)
  GTEST_SKIP() << "the sanitizers bring an allocator of their own";
#endif
  constexpr std::size_t kFreed = 250 << 20;
  std::vector<char>(kFreed, 1);
  const std::size_t before = Memory::ResidentBytes();
  Pages().ShowPage(A);
  driver.WaitUntil([&] { return LoadScreen().IsFadingOut(); });
  EXPECT_LT(Memory::ResidentBytes(), before - kFreed / 2);
}

TEST_F(LoadScreenTest, ShownAndHiddenWithinOneCallItIsNeverSeen) {
  PageManager::ShowLoadingOverlay();
  PageManager::HideLoadingOverlay();
  EXPECT_FALSE(driver.Sees("bomb"));

  PageManager::ShowLoadingOverlay();
  driver.Wait(0.5);
  PageManager::HideLoadingOverlay();
  EXPECT_TRUE(driver.Sees("bomb") && LoadScreen().IsFadingOut());
}

TEST_F(LoadScreenTest, TheBombComesOnlyWhenLoadingTakesAWhile) {
  PageManager::ShowLoadingOverlay();
  driver.Wait(0.6);
  EXPECT_EQ(BombAlpha(), 1);
  LoadScreen().Hide(true);

  Pages().ShowPage(A);
  for (; LoadScreen().IsLoadScreenShown(); driver.WaitFrames()) ASSERT_EQ(BombAlpha(), 0);
}

TEST_F(LoadScreenTest, AQuickDeedLeavesItsPageInSightButTakesTheTapsAtOnce) {
  Open(A);
  driver.Wait(1);
  const Vec2 away = driver.PointOf("toB");
  const Bitmap before = Screen::Picture();
  PageManager::ShowLoadingOverlay();
  driver.Tap(away);
  driver.WaitFrames(6);
  EXPECT_EQ(Screen::Picture(), before);
  driver.Wait(0.5);
  EXPECT_NE(Screen::Picture(), before);
  LoadScreen().Hide(true);
  driver.Wait(1);

  PageManager::ShowLoadingOverlay();
  driver.WaitFrames(4);
  EXPECT_EQ(CurrentPage(), A);
  PageManager::HideLoadingOverlay();
  driver.Tap(away);
  WaitForPage(B);
}

TEST_F(LoadScreenTest, APageChangeCoversAllButTheTopBarWhichRests) {
  const auto bar = [] {
    const Bitmap screen = Screen::Picture();
    return std::vector(screen.Pixels().begin(), screen.Pixels().begin() + 60 * screen.Width());
  };
  Open(A);
  driver.Wait(1);
  const std::vector<Pixel> before = bar();
  const Vec2 cart = driver.PointOf("storeBtn");
  driver.Tap("toB");
  EXPECT_TRUE(bar() == before);
  for (int tap = 0; tap < 3; ++tap) driver.Tap(cart);
  WaitForPage(B);
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), B);
}

TEST_F(LoadScreenTest, APageThatNeverAnswersRaisesThePopupOnceAndHomeLeadsHome) {
  OpenSilentPage();
  driver.Wait(5);
  driver.PauseFor(20);
  driver.Wait(4.9);
  EXPECT_TRUE(driver.Sees("bomb"));
  EXPECT_FALSE(Popup().IsVisible());
  driver.Wait(1);
  EXPECT_THAT(driver.Text("generalErrorMessageTxt"), testing::HasSubstr("longer than usual"));
  for (int frame = 0; frame < 900; ++frame) {
    driver.WaitFrames();
    ASSERT_FALSE(driver.Text("generalErrorMessageTxt").empty()) << "it faded in anew";
  }

  driver.Tap("homeButton");
  WaitForPage(PageState::HOME);
  EXPECT_FALSE(Popup().IsVisible());
  EXPECT_EQ(History(), "HOME <- A <- HOME");
}

TEST_F(LoadScreenTest, ALateAnswerClosesTheTimeOutButNoOtherError) {
  for (const bool otherError : {false, true}) {
    OpenSilentPage();
    driver.WaitFor("overallErrorHolder");
    if (otherError) Popup().PopError("Something else");
    server.Mend();
    WaitForPage(A);
    EXPECT_EQ(Popup().IsVisible(), otherError);
  }
}

TEST_F(LoadScreenTest, NoTimeOutComesWithoutAClockOrAfterAHide) {
  PageManager::ShowLoadingOverlay(false);
  driver.Wait(11);
  LoadScreen().Hide(true);
  PageManager::ShowLoadingOverlay();
  driver.Wait(3);
  PageManager::HideLoadingOverlay();
  driver.WaitFrames(2);
  PageManager::ShowLoadingOverlay();
  driver.Wait(11);
  EXPECT_FALSE(LoadScreen().IsLoadScreenShown()) << "a request during the fade is ignored";
  EXPECT_FALSE(Popup().IsVisible());
}

TEST_F(LoadScreenTest, TheHomeButtonIgnoresTheFirstSecondAndReloadsTheHomePage) {
  OpenSilentPage();
  driver.Tap("homeBtnGroup");
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), A);
  Modals().SetModalAndShow(kDialog);
  driver.Tap("homeBtnGroup");
  WaitForPage(PageState::HOME);
  EXPECT_FALSE(Modals().CurrentModal());

  Pages().HistoryClear();
  PageManager::TestInfiniteLoadTime();
  PageManager::HideLoadingOverlay();
  driver.Wait(1.1);
  driver.Tap("homeBtnGroup");
  WaitForPage(PageState::HOME);
  EXPECT_EQ(History(), "HOME");
}

TEST_F(LoadScreenTest, TheHomeButtonTakesNoTapThatWasMeantForThePage) {
  Open(A);
  driver.Wait(1);
  PageManager::ShowLoadingOverlay(false);
  driver.Tap("homeBtnGroup");
  driver.Wait(0.6);
  EXPECT_EQ(CurrentPage(), A);
  driver.Tap("homeBtnGroup");
  WaitForPage(PageState::HOME);
}

TEST_F(LoadScreenTest, TheHomeButtonGoesByThePageThatIsComing) {
  Pages().ShowPage(PageState::NOTIMPLEMENTED);
  EXPECT_FALSE(OffersHome());
  WaitForPage(PageState::NOTIMPLEMENTED);
  Pages().ShowPage(A);
  EXPECT_TRUE(OffersHome());
  Pages().ShowPage(PageState::TOURNAMENTS_REDIRECT);
  EXPECT_FALSE(OffersHome());

  BeginTutorial(Format("<use template='Tutorial/Steps/PopUp' pageState='{0}'/>", NameOf(A)));
  EXPECT_FALSE(OffersHome() || driver.Sees("StaffModal"));
  WaitForPage(A);
  EXPECT_TRUE(driver.Sees("StaffModal")) << "the step was told that its page has come";
}

TEST_F(LoadScreenTest, DigitsFillTheDisplayAndThenShiftThroughIt) {
  PageManager::ShowLoadingOverlay(false);
  std::string before = Display();
  EXPECT_EQ(before, "");
  for (size_t pulse = 1; pulse <= 12; ++pulse) {
    driver.WaitUntil([&] { return Display() != before; }, 0.4);
    EXPECT_EQ(Display().size(), std::min<size_t>(pulse, 5));
    EXPECT_EQ(Display().substr(1), before.substr(0, 4));
    EXPECT_GT(driver.Get("lamp")->Get<CanvasGroup>()->Alpha(), 0.9);
    before = Display();
  }
}

TEST_F(LoadScreenTest, EveryTipHasItsTurn) {
  PageManager::ShowLoadingOverlay(false);
  driver.Wait(0.4);
  EXPECT_FALSE(driver.Sees("helpTextTxt"));
  driver.Wait(0.2);
  std::set<std::string> tips;
  for (int turn = 0; turn < 22; ++turn) {
    const std::string tip = driver.Text("helpTextTxt");
    EXPECT_FALSE(tip.starts_with("Help/"));
    tips.insert(tip);
    driver.Wait(3.5);
    ASSERT_EQ(driver.Text("helpTextTxt"), tip);
    driver.WaitUntil([&] { return driver.Text("helpTextTxt") != tip; }, 1.1);
  }
  EXPECT_EQ(tips.size(), 21);
}

TEST_F(LoadScreenTest, TheVersusFormTakesOverFromTheBomb) {
  OpenSilentPage();
  PageManager::ShowVSLoadingOverlay(nullptr, nullptr);
  for (const char* dots : {"", ".", "..", "...", "....", ""}) {
    EXPECT_EQ(driver.Text("loadingSpinner"), std::string("Players are joining the server") + dots);
    driver.WaitFrames(11);
  }
  EXPECT_FALSE(driver.Sees("bomb"));
  driver.WaitFor("overallErrorHolder", 10);
}

TEST_F(LoadScreenTest, ItAndItsPopupFollowAChangeOfLanguage) {
  for (const auto& [language, home, heading] :
       {std::tuple("en", "Home", "Still loading"), {"de", "Start", "Lädt noch"}}) {
    Localization::Instance().SetLanguage(language);
    PageManager::ShowLoadingOverlay();
    driver.Wait(11);
    EXPECT_EQ(driver.Text("homeBtnGroup"), home);
    EXPECT_EQ(driver.Text("pageLoadLook"), heading);
    LoadScreen().Hide(true);
  }
}

TEST_F(LoadScreenTest, TheSmallSpinnerGoesWhenItIsHiddenOrAfterAMinute) {
  const Ref<LoadingSpinner> spinner = LoadingSpinner::Instance();
  spinner->Show();
  driver.Wait(30);
  spinner->Hide();
  driver.Wait(0.3);
  EXPECT_FALSE(driver.Sees("spinningBall"));

  spinner->Show();
  driver.Wait(59);
  EXPECT_TRUE(driver.Sees("spinningBall"));
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("spinningBall"));
}

}  // namespace
}  // namespace vexa
