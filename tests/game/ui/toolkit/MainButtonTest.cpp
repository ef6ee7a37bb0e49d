#include "game/ui/toolkit/buttons/MainButton.h"

#include "engine/draw/Texture.h"
#include "game/character/CharacterAppearanceSettings.h"
#include "game/character/PhotoShootRequester.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

using enum MainButtonColorPreset;
using enum MainButtonSpritePreset;

class MainButtonTest : public ControlTest {
 protected:
  void UseButton(std::string_view name, std::string_view attributes = "") {
    button = Use<MainButton>(name, attributes);
  }

  void UseFlipButton(std::string_view name = "MainButtonPrice") {
    UseButton(name);
    button->Setup("Sell", false, RED_LOSE, STANDARD, Action());
  }

  void SetUpTokens(bool ready, int tokens, int secondsLeft = 0, int refillSeconds = 1000) {
    button->SetupWithProgressBarAndTokens(ready, "Play", BLUE_ALTERNATIVE, Action(), tokens, 10, secondsLeft,
                                          refillSeconds, true);
  }

  void ExpectFace(std::string_view text, std::string_view colorKey) {
    EXPECT_EQ(button->buttonLabel->Text(), text);
    EXPECT_EQ(button->buttonGraphics->GetColor(), Registered(colorKey)) << colorKey;
  }

  float Fill() const { return button->GetObject().FindBelow("progressBar")->Get<Image>()->FillAmount(); }

  Ref<MainButton> button;
};

TEST_F(MainButtonTest, ComesBackFromGreyToTheColourOfItsSetUp) {
  UseButton("MainButton");
  button->Setup("Buttons/Reload", BLUE_ALTERNATIVE, Action());
  button->SetupWithoutTextChanges(RED_LOSE, true, Action());
  ExpectFace("Reload", "ButtonRed");

  button->SetInteractable(false);
  driver.Tap(button);
  ExpectFace("Reload", "ButtonGreyDisabled");
  EXPECT_EQ(button->buttonLabel->GetColor(), Registered("LightGrey"));
  EXPECT_EQ(runs, 0);

  button->SetInteractable(true);
  ExpectFace("Reload", "ButtonBlue");
}

TEST_F(MainButtonTest, KeepsWhatItWasGivenBeforeItWasFirstShown) {
  UseButton("MainButton", R"(active="false" text="Template" colorPreset="RED_LOSE")");
  button->SetupAsActiveOrInactive("Code", GREEN_WIN, true, Action());
  button->SetActive(true);
  driver.Tap(button);
  ExpectFace("Code", "ButtonGreen");
  EXPECT_EQ(runs, 1);
}

TEST_F(MainButtonTest, TakesItsGlowsAlongToAnotherShapeAndGivesAWhiteLabelADarkFace) {
  UseButton("MainButton");
  button->Setup("Go", WHITE_STANDARD, FORM, {});
  EXPECT_EQ(button->buttonGraphics->GetSprite(), Sprite::Load("UI/button-glass"));
  EXPECT_EQ(button->highlightGlow->GetSprite(), Sprite::Load("UI/button-glow"));
  button->UpdateButtonColor(GREEN_WIN);
  button->UpdateSprite(MainButtonSpritePreset(7));
  EXPECT_EQ(button->buttonGraphics->GetSprite(), Sprite::Load("UI/button"));
}

TEST_F(MainButtonTest, FlipRunsItsActionOnlyForAPressOnTheConfirmFace) {
  const struct {
    const char* what;
    std::vector<double> taps;
    int runs;
  } cases[] = {
      {"one tap", {0}, 0},
      {"a double tap", {0, 0.1}, 0},
      {"confirmed early", {0, 0.25}, 1},
      {"confirmed late", {0, 3.1}, 1},
      {"too late", {0, 3.3}, 0},
      {"a double tap, then confirmed", {0, 0.1, 0.7}, 1},
      {"tapped on and on", {0, 0.4, 0.8, 1.2, 1.6, 2, 2.4, 2.8, 3.1}, 1},
      {"too late, then twice in time", {0, 3.3, 3.6, 4.2}, 1},
      {"two sales", {0, 0.6, 3.5, 4.1}, 2},
  };
  for (const char* kind : {"MainButton", "MainButtonPrice", "MainButtonMenu", "MainButtonPicture", "MainButtonTokens"})
    for (const auto& each : cases) {
      SCOPED_TRACE(Format("{0}: {1}", kind, each.what));
      runs = 0;
      UseFlipButton(kind);
      driver.Wait(0.6);  // to be seen where the last one was tapped
      TapAt(each.taps);
      driver.Wait(3.3);
      EXPECT_EQ(runs, each.runs);
      ExpectFace("Sell", "ButtonRed");
      button->GetObject().Destroy();
    }
}

TEST_F(MainButtonTest, FlipIsNotConfirmedByADoubleOrTripleTapHoweverLongAFingerRests) {
  UseFlipButton();
  for (const double rest : {0.1, 0.3, 0.1, 0.3}) {
    driver.Press(button);
    driver.Wait(rest);
    driver.Release();
    driver.Wait(0.15);
  }
  EXPECT_EQ(runs, 0);
  driver.Wait(0.1);
  driver.Tap(button);
  EXPECT_EQ(runs, 1);
}

TEST_F(MainButtonTest, FlipTakesNoDragThatBeginsOnIt) {
  Show(R"(<use template="Controls/Basic/ScrollView"><set path="content"><image size="0 800">
      <use template="Controls/MainButton" name="control" at="0 200"/></image></set></use>)");
  button = driver.Find("control")->Get<MainButton>();
  button->Setup("Sell", false, RED_LOSE, STANDARD, Action());
  const auto scroll = [&](float up) {
    const Vec2 thumb = driver.PointOf("control");
    driver.Drag(thumb, thumb + Vec2(0, up));
    driver.Wait(0.6);
    EXPECT_NE(driver.PointOf("control"), thumb);
  };
  scroll(100);
  scroll(-50);
  ExpectFace("Sell", "ButtonRed");

  driver.Tap(button);
  driver.Wait(0.6);
  scroll(50);
  ExpectFace("Confirm", "ButtonGreen");
  EXPECT_EQ(runs, 0);
}

TEST_F(MainButtonTest, FlipAlsoWaitsToBeSeenAfterALongPress) {
  UseFlipButton();
  driver.Press(button);
  driver.Wait(1);
  driver.Release();
  TapAt({0.1});
  EXPECT_EQ(runs, 0);
  ExpectFace("Confirm", "ButtonGreen");
}

TEST_F(MainButtonTest, FlipCentresTheLabelAndPutsAllBack) {
  UseFlipButton();
  const Object& label = button->buttonLabel->GetObject();
  const Vec3 place = label.LocalPosition();
  ASSERT_NE(place.x, 0);
  button->buttonLabel->SetAlign(Alignment::Left);
  button->buttonLabel->SetColor(Color::Black());

  TapAt({0, 0.3, 0.6, 3.1});
  ExpectFace("Confirm", "ButtonGreen");
  EXPECT_EQ(label.LocalPosition(), Vec3(0, place.y, 0));
  EXPECT_EQ(button->buttonLabel->Align(), Alignment::Center);
  EXPECT_FALSE(driver.Sees("valutaIcon"));

  driver.WaitFrames(3);
  ExpectFace("Sell", "ButtonRed");
  EXPECT_EQ(label.LocalPosition(), place);
  EXPECT_EQ(button->buttonLabel->Align(), Alignment::Left);
  EXPECT_EQ(button->buttonLabel->GetColor(), Color::Black());
  EXPECT_TRUE(driver.Sees("valutaIcon"));
  EXPECT_NEAR(button->buttonGraphicsHolder->Up().y, 1, 1e-5);
}

TEST_F(MainButtonTest, FlipSetUpClearsOlderActionsAndGuardsTheTemplatesClick) {
  UseButton("MainButton", R"(onClick="MainButton.Shake true")");
  button->Setup("Go", Action());
  button->Setup("Sell", false, {});
  driver.Tap(button);
  EXPECT_FALSE(driver.Sees("selectionGlow"));
  TapAt({0.5});
  EXPECT_TRUE(driver.Sees("selectionGlow"));
  EXPECT_EQ(runs, 0);
}

TEST_F(MainButtonTest, FlipThatWasHiddenHalfWayBeginsAnew) {
  for (const double hiddenAfter : {0.05, 1.0, 3.25}) {
    SCOPED_TRACE(hiddenAfter);
    runs = 0;
    UseFlipButton();
    driver.Tap(button);
    driver.Wait(hiddenAfter);
    button->SetActive(false);
    button->SetActive(true);
    ExpectFace("Sell", "ButtonRed");
    driver.Tap(button);
    EXPECT_EQ(runs, 0);
    TapAt({0.5});
    EXPECT_EQ(runs, 1);
    button->GetObject().Destroy();
    driver.Wait(1.5);  // or the next button would come up under a thumb that taps on
  }
}

TEST_F(MainButtonTest, TurningBackDoesNotUndoWhatTheActionDid) {
  UseButton("MainButtonPrice");
  button->Setup("100", false, RED_LOSE, STANDARD, [&] { button->Setup("200", false, PURPLE_CREDITS, FORM, Action()); });
  TapAt({0, 0.6, 0.7});
  driver.Wait(4);
  ExpectFace("200", "ButtonPurple");
  EXPECT_TRUE(driver.Sees("valutaIcon"));

  button->Setup("300", false, RED_LOSE, STANDARD, [&] { button->SetInteractable(false); });
  TapAt({0, 0.6});
  driver.Wait(4);
  ExpectFace("300", "ButtonGreyDisabled");
  EXPECT_EQ(runs, 0);
}

TEST_F(MainButtonTest, TheFingerThatConfirmedDoesNotAlsoClickWhatTheButtonBecomes) {
  UseButton("MainButton");
  button->Setup("Buy", false, [&] { button->Setup("Equip", Action()); });
  TapAt({0, 0.6});
  ExpectFace("Equip", "FullWhite");
  EXPECT_EQ(runs, 0);
  TapAt({0.6});
  EXPECT_EQ(runs, 1);
}

TEST_F(MainButtonTest, FlipThatStartsFlippedRunsAtOnceAndThenAsksAgain) {
  UseButton("MainButton");
  button->Setup("Sell", true, Action());
  TapAt({0, 0.6});
  EXPECT_EQ(runs, 1);
  ExpectFace("Confirm", "ButtonGreen");
}

TEST_F(MainButtonTest, FlipIsLockedByItsGroup) {
  UseFlipButton();
  driver.Tap(button);
  button->GetObject().Add<CanvasGroup>()->SetInteractable(false);
  TapAt({0.5});
  EXPECT_EQ(runs, 0);
}

TEST_F(MainButtonTest, ShowsItsTokensWithinTheLimits) {
  UseButton("MainButtonTokens");
  for (const auto [tokens, text] : {std::pair{3, "Play 3/10"}, {12, "Play 10/10"}, {-1, "Play 0/10"}}) {
    SetUpTokens(true, tokens);
    EXPECT_EQ(driver.Text("control"), text);
    EXPECT_EQ(button->tokenAmount, tokens);
  }
  ExpectFace("Play", "ButtonOrange");
}

TEST_F(MainButtonTest, RefillsWhileHiddenAndEndsWithOneToken) {
  UseButton("MainButtonTokens", R"(active="false")");
  SetUpTokens(false, 7, 10, 40);
  EXPECT_FLOAT_EQ(Fill(), 0.75f);
  driver.Wait(5.5);
  button->SetActive(true);
  EXPECT_FLOAT_EQ(Fill(), 0.9f);
  driver.Wait(1);
  EXPECT_FLOAT_EQ(Fill(), 0.925f);
  EXPECT_EQ(driver.Text("control"), "Next token 3s");

  driver.Wait(3.6);
  EXPECT_EQ(driver.Text("control"), "Play 1/10");
  EXPECT_TRUE(button->ready);
}

TEST_F(MainButtonTest, SetUpAgainForgetsTheOldRefill) {
  UseButton("MainButtonTokens");
  SetUpTokens(false, 0, 5, 10);
  driver.Wait(6);
  SetUpTokens(false, 0, 5, 10);
  EXPECT_FLOAT_EQ(Fill(), 0.5f);
  driver.Wait(4.5);
  EXPECT_FALSE(button->ready);

  SetUpTokens(true, 8);
  driver.Wait(2);
  EXPECT_EQ(driver.Text("control"), "Play 8/10");

  SetUpTokens(false, 0, 0, 0);
  EXPECT_EQ(Fill(), 1);
  driver.WaitFrames();
  EXPECT_TRUE(button->ready);
}

TEST_F(MainButtonTest, AsksForItsPictureOnceAndSqueezesUnderTheFinger) {
  UseButton("MainButtonPicture");
  const Ref<PhotoShootRequester> requester = button->playerPictureImage->Get<PhotoShootRequester>();
  CharacterAppearanceSettings looks;
  button->Setup("Kite", looks, WHITE_STANDARD, FORM, {}, false);
  EXPECT_FALSE(requester->IsWaiting());
  button->Setup("Kite", looks, {});
  EXPECT_TRUE(requester->IsWaiting());
  requester->SetTexture(Texture::Load("UI/circle"));
  button->Setup("Kite", looks, {});
  EXPECT_FALSE(requester->IsWaiting());

  driver.Press(button);
  driver.Wait(0.2);
  EXPECT_EQ(button->buttonGraphicsHolder->LocalScale(), Vec3(0.75f, 0.8f, 1));
  EXPECT_TRUE(driver.Sees("pictureStandIn")) << "the picture is still faint";
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("pictureStandIn"));
}

TEST_F(MainButtonTest, FadesAGivenPictureInAndNeverLeavesItFaint) {
  UseButton("MainButtonPicture");
  const auto alpha = [&] { return button->playerPictureImage->GetColor().a; };
  button->SetupPrefabWithPictureAndIndex("Kite", 2, 77, false, Texture::Load("UI/circle"), WHITE_STANDARD, FORM, {});
  driver.WaitFrames(30);
  EXPECT_FLOAT_EQ(alpha(), 0.5f);
  button->SetActive(false);
  button->SetActive(true);
  EXPECT_EQ(alpha(), 1);

  button->SetActive(false);
  button->UpdatePlayerTexture(Texture::Load("UI/ring"));
  EXPECT_EQ(alpha(), 1);
}

TEST_F(MainButtonTest, ShakesUntilItIsToldToStop) {
  UseButton("MainButtonPicture");
  button->Shake(true);
  driver.WaitFrames(4);
  EXPECT_TRUE(driver.Sees("selectionGlow"));
  EXPECT_NE(button->buttonGraphicsHolder->LocalEuler().z, 0);
  button->Shake(false);
  driver.WaitFrames(2);
  EXPECT_FALSE(driver.Sees("selectionGlow"));
  EXPECT_EQ(button->buttonGraphicsHolder->LocalEuler().z, 0);
}

}  // namespace
}  // namespace vexa
