#include "engine/draw/Screen.h"
#include "game/ui/toolkit/buttons/ButtonType.h"
#include "game/ui/toolkit/buttons/CustomButton.h"
#include "game/ui/toolkit/buttons/CustomButtonDivided.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/buttons/MainButtonDivided.h"
#include "game/ui/toolkit/buttons/SimpleButton.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

using enum MainButtonColorPreset;

struct ButtonKind {
  const char* name;
  /// The object that shrinks under the finger.
  const char* face;
  void (*setUp)(Object& button, Callback<> action);
  bool pausesAfterClick = true;
};

void SetUpMain(Object& button, Callback<> action) { button.Get<MainButton>()->Setup("Go", action); }

const ButtonKind kKinds[] = {
    {"MainButton", "buttonGraphicsHolder", SetUpMain},
    {"MainButtonPrice", "buttonGraphicsHolder", SetUpMain},
    {"MainButtonMenu", "buttonGraphicsHolder", SetUpMain},
    {"MainButtonPicture", "buttonGraphicsHolder", SetUpMain},
    {"MainButtonTokens", "buttonGraphicsHolder",
     [](Object& button, Callback<> action) {
       button.Get<MainButton>()->SetupWithProgressBarAndTokens(true, "Go", ORANGE_IMPORTANT, action, 3, 10, 0, 60,
                                                               true);
     }},
    {"MainButtonDivided", "buttonGraphicsHolder",
     [](Object& button, Callback<> action) { button.Get<MainButtonDivided>()->Setup("Go", "5", action); }},
    {"CustomButton", "buttonGraphics",
     [](Object& button, Callback<> action) { button.Get<CustomButton>()->Setup("Go", action); }},
    {"CustomButtonDivided", "buttonGraphicsObject",
     [](Object& button, Callback<> action) { button.Get<CustomButtonDivided>()->Setup("Go", "5", action); }},
    {"SimpleButton", "face",
     [](Object& button, Callback<> action) { button.Get<SimpleButton>()->Init(action, button.Find("face")); }, false},
};

class EveryButton : public ControlTest, public testing::WithParamInterface<ButtonKind> {
 protected:
  EveryButton() { GetParam().setUp(*button, Action()); }

  float FaceScaleAtRest() {
    driver.Wait(0.2);
    return button->FindBelow(GetParam().face)->LocalScale().x;
  }

  void SetInteractable(bool interactable) {
    if (const Ref<SimpleButton> simple = button->Get<SimpleButton>())
      simple->IsInteractable = interactable;
    else
      button->Get<ButtonClickBehaviour>()->isInteractable = interactable;
  }

  const Ref<Object> button = &Use<Component>(GetParam().name)->GetObject();
};

INSTANTIATE_TEST_SUITE_P(Buttons, EveryButton, testing::ValuesIn(kKinds),
                         [](const auto& info) { return info.param.name; });

TEST_P(EveryButton, ShrinksUnderTheFingerAndRunsOnceWhenItLifts) {
  // So near the edge that the shrunken face is no longer under the finger.
  driver.Press(driver.PointOf(button) + Vec2(button->Width() / 2 - 1, 0));
  EXPECT_FLOAT_EQ(FaceScaleAtRest(), 0.9f);
  EXPECT_EQ(runs, 0);
  driver.Release();
  EXPECT_FLOAT_EQ(FaceScaleAtRest(), 1);
  EXPECT_EQ(runs, 1);
}

TEST_P(EveryButton, CountsQuickTapsAsOneUnlessItIsSimple) {
  TapAt({0, 0.1, 0.3, 0.45});
  EXPECT_EQ(runs, GetParam().pausesAfterClick ? 1 : 4);
  EXPECT_FLOAT_EQ(FaceScaleAtRest(), 1);
  runs = 0;
  TapAt({0, 0.6});
  EXPECT_EQ(runs, 2);
}

TEST_P(EveryButton, RunsNothingWhenTheFingerSlidesOff) {
  driver.Press(button);
  driver.Move(Vec2(20, 20), 0.2);
  driver.Release();
  EXPECT_FLOAT_EQ(FaceScaleAtRest(), 1);
  EXPECT_EQ(runs, 0);
}

TEST_P(EveryButton, GrowsBackWhenItIsSwitchedOffOrHiddenUnderTheFinger) {
  driver.Press(button);
  SetInteractable(false);
  driver.Release();
  EXPECT_FLOAT_EQ(FaceScaleAtRest(), 1);

  SetInteractable(true);
  driver.Press(button);
  button->SetActive(false);
  driver.Release();
  EXPECT_FLOAT_EQ(FaceScaleAtRest(), 1);
  EXPECT_EQ(runs, 0);
}

TEST_P(EveryButton, TakesOneClickAtOnceAfterItWasHiddenInItsPause) {
  driver.Tap(button);
  button->SetActive(false);
  button->SetActive(true);
  driver.Tap(button);
  EXPECT_EQ(runs, 2);
}

TEST_P(EveryButton, MayBeDestroyedByItsAction) {
  GetParam().setUp(*button, [this] { button->Destroy(); });
  driver.Tap(button);
  driver.Wait(1);
  EXPECT_FALSE(button);
}

class Buttons : public ControlTest {};

TEST_F(Buttons, WorkStraightFromTheirTemplateBehindTheGate) {
  for (const char* kind : {"MainButton", "CustomButton"}) {
    SCOPED_TRACE(kind);
    const Ref<Object> page = Show(Format(R"(<object>
        <use template="Controls/{0}" name="control" text="Buttons/Reload" colorPreset="RED_LOSE"
             onClick="mark:Component.SetActive true"/>
        <image name="mark" active="false"/></object>)",
                                         kind));
    EXPECT_EQ(driver.Text("control"), "Reload");
    EXPECT_EQ(page->FindBelow("buttonGraphics")->Get<Image>()->GetColor(), Registered("ButtonRed"));
    driver.Tap("control");
    driver.Get("mark")->SetActive(false);
    driver.Tap("control");
    EXPECT_FALSE(driver.Sees("mark")) << "the second tap came within the pause";
    page->Destroy();
  }
}

TEST_F(Buttons, DividedOneSharesItsWidthWithinLimitsAndFollowsItsSize) {
  const auto button = Use<MainButtonDivided>("MainButtonDivided", R"(size="500 80" scale="2 0.5")");
  for (const auto [percent, right] : {std::pair{10.f, 100.f}, {30, 150}, {80, 250}}) {
    button->dividerFillPercentage = percent;
    button->Setup("Left", "Right", {});
    EXPECT_FLOAT_EQ(button->buttonGraphicsLeft->GetObject().Width(), 500 - right + 16.2f);
    EXPECT_FLOAT_EQ(button->buttonGraphicsRight->GetObject().Width(), right + 15);
  }
  button->GetObject().SetWidth(600);
  EXPECT_EQ(button->buttonLabelRight->GetObject().Size(), Vec2((315 - 90) * 2, (80 - 20) * 0.5));
  EXPECT_EQ(button->buttonLabelRight->GetObject().WorldScale(), Vec3(1));
}

TEST_F(Buttons, DividedOneShowsItsTextsUntranslatedAndASaleStruckThrough) {
  const auto button = Use<MainButtonDivided>("MainButtonDivided");
  button->Setup("Buttons/Reload", "40", "25", WHITE_STANDARD, {});
  EXPECT_EQ(button->buttonLabelLeft->Text(), "Buttons/Reload");
  EXPECT_EQ(button->buttonLabelRight->Text(), "<voffset=1.6em><size=18><s>40</s></size>\n25");
  EXPECT_EQ(button->buttonLabelLeft->GetColor(), Registered("FullWhite"));
  EXPECT_EQ(button->buttonLabelRight->GetColor(), Registered("HeaderGrey"));
}

TEST_F(Buttons, LightDividedOneGreysOnlyItsLeftPart) {
  const auto button = Use<CustomButtonDivided>("CustomButtonDivided");
  button->Setup("Buy", "5", GREEN_WIN, PURPLE_CREDITS, {});
  button->SetInteractable(false);
  EXPECT_EQ(button->buttonLeftGraphics->GetColor(), Registered("ButtonGreyDisabled"));
  EXPECT_EQ(button->buttonLabelLeft->GetColor(), Registered("DarkGrey"));
  EXPECT_EQ(button->buttonRightGraphics->GetColor(), Registered("ButtonPurple"));
  EXPECT_EQ(button->buttonLabelRight->GetColor(), Registered("FullWhite"));
  button->SetInteractable(true);
  EXPECT_EQ(button->buttonLeftGraphics->GetColor(), Registered("ButtonGreen"));
}

/// As the accessibility guidelines for the web count it: from 1, for none, to 21.
float Contrast(Pixel first, Pixel second) {
  const auto light = [](Pixel pixel) {
    const auto linear = [](int byte) { return std::pow((byte / 255.f + 0.055f) / 1.055f, 2.4f); };
    return 0.2126f * linear(pixel.r) + 0.7152f * linear(pixel.g) + 0.0722f * linear(pixel.b) + 0.05f;
  };
  return std::max(light(first) / light(second), light(second) / light(first));
}

TEST_F(Buttons, LabelsCanBeReadOnEveryColourAndWhenGreyed) {
  std::vector<std::string> looks = {R"(isInteractable="false")"};
  for (const auto preset : MembersOf<MainButtonColorPreset>())
    looks.push_back(Format(R"(colorPreset="{0}")", NameOf(preset)));

  for (const char* kind : {"MainButton", "CustomButton"})
    for (const std::string& look : looks) {
      const Ref<Component> button = Use<Component>(kind, look + R"( text="HHH")");
      driver.WaitFrames();
      const Bitmap picture = Screen::Picture();
      const int middle = picture.Width() / 2, row = picture.Height() / 2;
      float contrast = 1;
      for (int x = middle - 30; x < middle + 30; ++x)
        contrast = std::max(contrast, Contrast(picture.At(x, row), picture.At(middle - 60, row)));
      EXPECT_GE(contrast, 4.5f) << kind << " " << look;
      button->GetObject().Destroy();
    }
}

TEST_F(Buttons, LightOneCanKeepItsLabelsColourAndHoldStill) {
  const auto button = Use<CustomButton>("CustomButton", R"(overrideTextColor="true")");
  button->Setup("Buttons/Reload", WHITE_STANDARD, Action());
  button->DisableTweens();
  driver.Press(button);
  driver.Wait(0.2);
  EXPECT_EQ(button->buttonGraphics->GetObject().LocalScale(), Vec3(1));
  driver.Release();
  EXPECT_EQ(runs, 1);
  EXPECT_EQ(driver.Text("control"), "Buttons/Reload");
  EXPECT_EQ(button->buttonLabel->GetColor(), Color::White());
}

TEST_F(Buttons, SimpleOneReturnsToItsOwnRestingScale) {
  const auto button = Use<SimpleButton>("SimpleButton");
  driver.Get("face")->SetLocalScale(2);
  TapAt({0, 0.07, 0.14});
  driver.Wait(0.2);
  EXPECT_EQ(driver.Get("face")->LocalScale(), Vec3(2));
}

TEST_F(Buttons, RoleHoldsOverWhatCodeSets) {
  const Ref<Object> object = Show(R"(<image size="80"><Button/><ButtonType buttonTypeMethod="Disabled"/></image>)");
  object->Get<Button>()->SetInteractable(true);
  driver.Wait(0.2);
  EXPECT_FALSE(object->Get<Button>()->IsInteractable());
  EXPECT_EQ(object->Get<Image>()->Tint(), Registered("ButtonTypeDisabled"));

  object->Get<ButtonType>()->buttonTypeMethod = ButtonType::ButtonTypeMethod::Cash;
  driver.Wait(0.2);
  EXPECT_TRUE(object->Get<Button>()->IsInteractable());
  EXPECT_EQ(object->Get<Image>()->Tint(), Registered("ButtonTypeCash"));
}

TEST_F(Buttons, HighlightComesWithThePointerAndLeavesGrey) {
  const Ref<Object> object = Show(R"(<image name="Glow" size="200"><text name="Title" text="A"/>
      <MainButtonUtility Glow="." customColor="#FF0000" isTextBlack="true"/></image>)");
  const Ref<Label> title = object->GetBelow<Label>();
  driver.Move(object);
  EXPECT_EQ(object->Get<Image>()->GetColor(), Color(1, 0, 0));
  EXPECT_EQ(title->GetColor(), Color::Black());
  EXPECT_GT(title->OutlineWidth(), 0);
  driver.Move(Vec2(5, 5));
  EXPECT_EQ(object->Get<Image>()->GetColor(), Color(0.5f, 0.5f, 0.5f));
  EXPECT_EQ(title->GetColor(), Color::White());
  EXPECT_EQ(title->OutlineWidth(), 0);
}

TEST_F(Buttons, TransparentCornersLetTouchesThrough) {
  const Ref<Object> disc = Show(R"(<image sprite="UI/circle" size="200"><AlphaButtonClick/></image>)");
  driver.WaitFrames();
  EXPECT_EQ(Pointer::ObjectAt(driver.PointOf(disc) + Vec2(60, 60)), disc);
  EXPECT_FALSE(Pointer::ObjectAt(driver.PointOf(disc) + Vec2(90, 90)));
}

}  // namespace
}  // namespace vexa
