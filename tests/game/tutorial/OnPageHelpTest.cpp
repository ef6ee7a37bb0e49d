#include "engine/draw/Bitmap.h"
#include "engine/platform/Input.h"
#include "engine/platform/Settings.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/tutorial/help/OnPageHelp_Modal.h"
#include "game/tutorial/help/PaginationController.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using enum PageState;
using testing::ContainsRegex;
using testing::ElementsAre;
using testing::Not;

class OnPageHelpTest : public GameTest {
 protected:
  OnPageHelpTest() {
    if (folder) Settings::UseEnvironment("VEXA_");
    LogIn();
  }

  void Show(PageState page, const std::function<void(HelpDoc&)>& change = [](HelpDoc&) {}) {
    const auto help = ModalManager::Instance()->SetModal<OnPageHelp_Modal>(ModalType::ONPAGEHELP);
    change(help->helpDocScript->listOfDocuments.at(OnPageHelp_Modal::GetPageKeyFromState(page)));
    help->Init(page, true);
    ModalManager::Instance()->Show();
    pages = help->GetObject().GetBelow<PaginationController>();
  }
  /// The slide that stands in the middle of the screen once all has come to rest.
  int SlideAtRest() {
    driver.Wait(0.8);
    const float slide = -driver.Get("OnPageHelp_Modal/SlideContainer")->AnchoredPosition().x / 1280;
    EXPECT_EQ(slide, pages->SlideIndex);
    EXPECT_NEAR(driver.PointOf("OnPageHelp_Modal/activeDot").x,
                driver.PointOf(Format("OnPageHelp_Modal/dots {0}", pages->SlideIndex)).x, 1);
    return pages->SlideIndex;
  }
  std::vector<std::string> TextsOfSlide(int index) {
    return driver.Texts(Format("OnPageHelp_Modal/SlideContainer/{0}", index));
  }

  const char* folder = std::getenv("PICTURES");
  Ref<PaginationController> pages;
};

/// With its pictures a help is stepped through, without them swiped. PICTURES=folder saves each slide, with
/// VEXA_LANGUAGE=ar where wanted.
class OnPageHelpSweepTest : public OnPageHelpTest, public testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(OnPageHelp, OnPageHelpSweepTest, testing::Bool());

TEST_P(OnPageHelpSweepTest, EveryHelpOpensTurnsThroughAllItsSlidesAndCloses) {
  const bool hasPictures = GetParam();
  if (!hasPictures) server.Answer("content/userguide/*", server::Fault::Status(404));
  std::vector<int> seen;
  for (int state = 0; state < 100; ++state) {
    const int key = OnPageHelp_Modal::GetPageKeyFromState(PageState{state});
    if (key == OnPageHelp_Modal::kNoHelp || std::ranges::count(seen, key)) continue;
    seen.push_back(key);
    Show(PageState{state});
    driver.Wait(1);
    for (int slide = 0; slide < std::ssize(pages->slides); ++slide) {
      const std::string path = Format("OnPageHelp_Modal/SlideContainer/{0}/", slide);
      EXPECT_EQ(SlideAtRest(), slide);
      EXPECT_GE(TextsOfSlide(slide).size(), 2);
      EXPECT_THAT(TextsOfSlide(slide), testing::Each(Not(ContainsRegex("[A-Z][a-z]+/")))) << "a raw term";
      EXPECT_EQ(driver.Sees(path + "imageHolder"), hasPictures && driver.Sees(path + "contentTxt")) << key;
      if (folder) driver.SavePicture(Format("{0}/help{1}-{2}-{3}.png", folder, int(hasPictures), 100 + key, slide));
      hasPictures ? driver.Tap("nextBtn") : driver.Swipe(Vec2(900, 400), {-500, 0});
    }
    driver.Tap("UIHolder/closeBtn");
    driver.WaitUntilGone("OnPageHelp_Modal", 1);
    EXPECT_TRUE(PlayerPrefsManager::GetHasSeenHelp(PageState{state}));
  }
  EXPECT_EQ(seen.size(), 20);
  if (!hasPictures) TakeErrors();
}

TEST_F(OnPageHelpTest, ASwipeTurnsThePageWhenItIsQuickOrLongAndSideways) {
  Show(HOME);
  const struct {
    Vec2 by;
    double seconds;
    int slide;
  } swipes[] = {{{500, 0}, 0.1, 0},  {{-120, 0}, 0.1, 0}, {{-320, 0}, 0.6, 0}, {{-440, -230}, 0.1, 0},
                {{-320, 0}, 0.1, 1}, {{-440, 0}, 0.6, 2}, {{-500, 0}, 0.1, 2}, {{440, 60}, 0.6, 1}};
  for (const auto& [by, seconds, slide] : swipes) {
    driver.Swipe(Vec2(640, 400), by, seconds);
    EXPECT_EQ(SlideAtRest(), slide) << by.x << " in " << seconds;
    EXPECT_EQ(TextsOfSlide(slide).size(), 2);
  }
  driver.Tap("previousBtn");
  driver.Swipe(Vec2(640, 400), {-60, 0}, 0.1);
  EXPECT_EQ(SlideAtRest(), 0) << "a finger that catches the gliding strip";
}

TEST_F(OnPageHelpTest, AQuickSwipeCountsThoughItFallsIntoOneOrTwoSlowFrames) {
  using enum InputEvent::Kind;
  Show(HOME);
  driver.SetFrameRate(2);
  for (const int slide : {1, 2}) {
    Input::Push({.kind = FingerDown, .position = {640, 400}, .touch = true});
    if (slide == 2) driver.WaitFrames();
    Input::Push({.kind = FingerMove, .position = {500, 400}, .touch = true});
    Input::Push({.kind = FingerUp, .position = {440, 400}, .touch = true});
    driver.Wait(2);
    EXPECT_EQ(SlideAtRest(), slide);
  }
}

TEST_F(OnPageHelpTest, AThumbThatRollsFirstSwipesToo) {
  Show(HOME);
  driver.Press(Vec2(900, 400));
  driver.Move(Vec2(896, 380));
  driver.Move(Vec2(600, 390), 0.1);
  driver.Release();
  EXPECT_EQ(SlideAtRest(), 1);
}

TEST_F(OnPageHelpTest, ASecondFingersSwipeIsItsOwn) {
  using enum InputEvent::Kind;
  const auto push = [this](InputEvent::Kind kind, int finger, float x) {
    Input::Push({.kind = kind, .finger = finger, .position = {x, 400}, .touch = true});
    driver.WaitFrames();
  };
  Show(HOME);
  push(FingerDown, 0, 1100);
  push(FingerDown, 1, 300);
  push(FingerUp, 0, 1100);
  push(FingerMove, 1, 280);
  push(FingerUp, 1, 280);
  EXPECT_EQ(SlideAtRest(), 0);
}

TEST_F(OnPageHelpTest, APictureThatIsMissingLeavesTheTextInTheMiddle) {
  server.PutFile("userguide/there.png", Bitmap(16, 9, {9, 9, 9, 255}).ToPng());
  Show(HOME, [](HelpDoc& doc) {
    doc.slides[0].image = "there.png";
    doc.slides[1].image = "missing.png";
  });
  driver.Wait(2);
  EXPECT_TRUE(driver.Sees("0/imageHolder") && !driver.Sees("1/imageHolder") &&
              !driver.Sees("OnPageHelp_Modal/SlideContainer/spinner"));
  EXPECT_TRUE(driver.Get("0/textHolder")->AnchoredPosition().x > 0 &&
              driver.Get("1/textHolder")->AnchoredPosition().x == 0);
  TakeErrors();
}

TEST_F(OnPageHelpTest, APrizeSlideHasARowForEachPrizeAndNoneWithoutData) {
  Show(SECONDARYTOURNAMENTS_DOZ);
  driver.Wait(1);
  EXPECT_THAT(driver.Texts("1/prizePoolPlacementTexts 0"), ElementsAre("Winner", "24,000"));
  EXPECT_EQ(driver.FindAll("OnPageHelp_Modal/placementTxt").size(), 6);

  AnswerOnce("tournament/get-prize-pools", "{}");
  Show(TOURNAMENTS_DEFAULT);
  driver.Wait(1);
  EXPECT_THAT(TextsOfSlide(1), ElementsAre("Prizes"));
}

TEST_F(OnPageHelpTest, ClosedWhileItStillFadesInItGoesAllTheSame) {
  Show(HOME);
  driver.Tap("UIHolder/closeBtn");
  driver.WaitUntilGone("OnPageHelp_Modal", 1);
}

TEST_F(OnPageHelpTest, TheBackKeyClosesItForGoodToo) {
  Show(GAMEROOM);
  driver.Wait(1);
  EXPECT_FALSE(PlayerPrefsManager::GetHasSeenHelp(GAMEROOM));
  driver.Key("escape");
  driver.WaitUntilGone("OnPageHelp_Modal", 1);
  EXPECT_TRUE(PlayerPrefsManager::GetHasSeenHelp(GAMEROOM));
}

}  // namespace
}  // namespace vexa
