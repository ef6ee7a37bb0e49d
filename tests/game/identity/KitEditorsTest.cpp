/*
 * Works the logo editor and the shirt creator by their buttons and sliders, and compares the
 * record they show with the JSON and the pictures they save. ShownLogo and ShownShirt read from
 * the first controller or view in the scene, so Show has to come before them. The shirt tests then
 * wait a few tenths of a second more before they look. After a restart the page is opened again,
 * and the saved text has to come back from the files.
 */
#include "engine/core/Scene.h"
#include "engine/ui/Slider.h"
#include "game/identity/TShirtShoot.h"
#include "game/identity/older/editor/LogoCreatorController.h"
#include "game/identity/shirt/creator/TShirtCreatorController.h"
#include "game/identity/shirt/creator/TShirtModelView.h"
#include "tests/game/identity/KitTest.h"

namespace vexa {
namespace {

class KitEditorsTest : public KitTest {
 protected:
  static std::string ShownLogo() { return Scene::FindFirst<LogoCreatorController>()->RetrieveJson(); }
  static std::string ShownShirt() { return ToJsonText(Scene::FindFirst<TShirtModelView>()->GatherData()); }

  /// Drags the handle a little, towards the middle.
  void Nudge(const Ref<Slider>& slider) {
    // A handle right of the slider's own point goes 25 to the left, any other 25 to the right. So
    // a slider that stands at one end of its range still has room to change.
    const Vec2 handle = driver.PointOf(slider->GetObject().FindBelow("handle"));
    driver.Drag(handle, handle + Vec2(handle.x > driver.PointOf(slider).x ? -25 : 25, 0), 0.1);
  }

  /// The shirt creator as a page that makes a new team runs it: unseen, and for half a second.
  TShirtDataObject RunShirtCreatorUnseen() {
    const auto creator =
        Template::Load("TShirt/Creator")->Instantiate<TShirtCreatorController>({}, {2000, 2000, 0}, Quat(1, 0, 0, 0));
    // Set before another frame runs, so the creator's first update already finds it.
    creator->randomizeOnly = true;
    driver.Wait(0.5);
    creator->CleanUp();
    driver.WaitFrames();
    // Takes what the creator left on disk, not what its view shows. Without a file, value() throws
    // and the test fails.
    return FromJsonText<TShirtDataObject>(Files::Read("TShirt/tshirt.json").value());
  }
};

TEST_F(KitEditorsTest, EveryControlChangesTheLogoAndARestartBringsItBack) {
  Files::Write("Logo/logo.json", LogoText(15));
  Files::Write("Logo/logo.png", "from before");
  Show("Logo/Editor");
  EXPECT_EQ(ShownLogo(), LogoText(15));

  std::string last = ShownLogo();
  const auto expectChange = [&](const std::string& control) {
    // The exchange hands back the text from before this control and keeps the new one, so each
    // control is measured against its predecessor and not against the start.
    EXPECT_NE(std::exchange(last, ShownLogo()), ShownLogo()) << control;
  };
  // The design starts with illustration 1 and ramp 15. Two steps back go over 0 to 24, the last
  // illustration, and one step on from 15 goes to ramp 0, whose name ends in 001.
  for (const char* button : {"illustrations/_prevBtn", "illustrations/_prevBtn", "shapes/_nextBtn", "patterns/_nextBtn",
                             "colours/_nextBtn", "curve 3"}) {
    driver.Tap(button);
    expectChange(button);
  }
  for (const Ref<Slider>& slider : driver.Get("Carousels")->GetAllBelow<Slider>()) {
    Nudge(slider);
    expectChange(slider->GetObject().Path());
  }
  // Selecting everything first makes the typed text replace the old name. The tag in it has to be
  // saved as plain characters.
  driver.Tap("_inputField");
  driver.Key("ctrl+a");
  driver.Type("<b>Рыси");
  driver.Tap("_saveBtn");
  driver.WaitFrames(2);

  const LogoDataObject saved = LogoDataObject::Parse(Files::Read("Logo/logo.json").value()).value();
  EXPECT_EQ(saved.IllustrationData.Illustration, 24) << "round the list's beginning";
  EXPECT_EQ(saved.GradientData.RampName, "logo_gradient_001") << "round its end";
  EXPECT_EQ(saved.TextData.TeamName, "<b>Рыси");

  const Bitmap picture = Bitmap::FromPng(Files::Read("Logo/logo.png").value()).value();
  ASSERT_EQ(picture.Size(), (PixelSize{512, 512}));
  // Both pictures are shrunk to 16 by 16, which gives the 256 pixels of the loop, and their alpha
  // may differ by 16. That compares the outline of the logo without failing on small differences
  // at its edges.
  const Bitmap small = picture.Resampled(16, 16), expected = Drawn(ToJsonText(saved)).Resampled(16, 16);
  for (int index = 0; index < 256; ++index)
    ASSERT_NEAR(small.Pixels()[index].a, expected.Pixels()[index].a, 16) << index;

  RestartAndLogIn();
  Show("Logo/Editor");
  EXPECT_EQ(ShownLogo(), ToJsonText(saved));
}

TEST_F(KitEditorsTest, ResetAndADamagedLogoFileShowTheDefaults) {
  const std::string defaults =
      ToJsonText(LogoDataObject{{"Team name", 0, 1}, {0, 1}, {0, 1, 0, 0, 1}, {0, "logo_gradient_001"}});
  Show("Logo/Editor");
  driver.Tap("_resetBtn");
  EXPECT_EQ(ShownLogo(), defaults);

  // One text breaks off in the middle, the other is well-formed but names ramp 99, which doesn't
  // exist. Both have to lead to the defaults.
  for (const std::string& damaged : {std::string("{\"TextData\":"), LogoText(99)}) {
    Files::Write("Logo/logo.json", damaged);
    Show("Logo/Editor");
    EXPECT_EQ(ShownLogo(), defaults) << damaged;
  }
}

TEST_F(KitEditorsTest, TheRandomizeOnlyButtonsDrawAndSaveAtOnce) {
  Show("Logo/Editor#randomize");
  const std::string logo = ShownLogo();
  const auto logoPicture = Files::Read("Logo/logo.png");
  driver.Tap("_randomMBtn");
  driver.Wait(0.2);
  EXPECT_NE(ShownLogo(), logo);
  // No save button has been tapped: the file has to follow the shown record by itself.
  EXPECT_EQ(Files::Read("Logo/logo.json"), ShownLogo());
  EXPECT_NE(Files::Read("Logo/logo.png"), logoPicture);

  Show("TShirt/Creator#randomize");
  driver.Wait(0.3);
  const std::string shirt = ShownShirt();
  driver.Tap("randomMBtn");
  driver.Wait(0.3);
  EXPECT_NE(ShownShirt(), shirt);
  EXPECT_EQ(Files::Read("TShirt/tshirt.json"), ShownShirt());
}

TEST_F(KitEditorsTest, EveryControlChangesTheShirtAndARestartBringsItBack) {
  Show("TShirt/Creator");
  driver.Wait(0.3);
  const std::string first = ShownShirt();
  driver.Tap("randomBtn");
  driver.Wait(0.3);
  EXPECT_NE(ShownShirt(), first);
  // The file holds the first shirt although nothing was saved by hand, so the creator writes a new
  // shirt when it opens, and the random button leaves that file alone.
  EXPECT_EQ(Files::Read("TShirt/tshirt.json"), first) << "the plain button doesn't save";

  // Includes inactive sliders, because some are hidden until the advanced panel is rolled out. The
  // count is asserted since the loop picks the seventh by its index.
  const std::vector<Ref<Slider>> sliders = driver.Get("controls")->GetAllBelow<Slider>(Inactive::Include);
  ASSERT_EQ(sliders.size(), 15);
  for (const Ref<Slider>& slider : sliders) {
    // Rolls the panel out before the first slider that needs it. The same button rolls it in again
    // after saving.
    if (slider == sliders[6]) driver.Tap("advRolloutBtn");
    const std::string before = ShownShirt();
    Nudge(slider);
    EXPECT_NE(ShownShirt(), before) << slider->GetObject().Name();
  }
  driver.Tap("saveBtn");
  driver.WaitFrames(2);
  const std::string saved = ShownShirt();
  driver.Tap("advRolloutBtn");
  EXPECT_TRUE(driver.Sees("logoScale"));
  EXPECT_FALSE(driver.Sees("advRolloutPanel"));

  // The saved picture is what any other device bakes from the two records.
  const Ref<Material> shirt = Material::Load("models/plain")->Copy();
  // Emptied on a copy, so the shared material stays as it is and a picture found here later can
  // only come from the request.
  shirt->SetTexture("_Diffuse", nullptr);
  const Ref<TShirtShoot> studio = PageManager::Instance()->tShirtShoot;
  studio->RequestTextureTShirt(shirt, 1, std::make_shared<TShirtDataObject>(FromJsonText<TShirtDataObject>(saved)),
                               Files::Read("Logo/logo.json").value(), nullptr);
  driver.Wait(0.3);
  EXPECT_TRUE(studio->GetPlayerTShirt()->ReadPixels() == shirt->GetTexture("_Diffuse")->ReadPixels());

  RestartAndLogIn();
  Show("TShirt/Creator");
  driver.Wait(0.3);
  EXPECT_EQ(ShownShirt(), saved);
  EXPECT_EQ(Files::Read("TShirt/tshirt.json"), saved);
}

TEST_F(KitEditorsTest, TheSameLogoSizeGivesTheSameShirt) {
  Show("TShirt/Creator");
  driver.Wait(0.3);
  const Ref<Slider> size = driver.Get("logoScale")->Get<Slider>(), height = driver.Get("logoVertical")->Get<Slider>();
  size->SetValue(8);
  for (const float place : {0.f, 1.f}) {
    height->SetValue(place);
    const std::string shirt = ShownShirt();
    // The size goes over 0, 3 and 10 back to 8. Whatever these sizes do to the logo's height on
    // the way must be undone on return, with the height set to 0 as well as to 1.
    for (const float other : {0.f, 3.f, 10.f, 8.f}) size->SetValue(other);
    EXPECT_EQ(ShownShirt(), shirt) << place;
  }
  // Where a finger has put it meanwhile, it stays.
  size->SetValue(0);
  // The handle is moved at size 0. Going to 10 and back must not restore the place it had before
  // the finger moved it.
  Nudge(height);
  const std::string moved = ShownShirt();
  for (const float other : {10.f, 0.f}) size->SetValue(other);
  EXPECT_EQ(ShownShirt(), moved);
}

TEST_F(KitEditorsTest, ANewDeviceGetsAShirtOfAPresetAndOneOfThreePlacementsAndKeepsIt) {
  // The texts of all presets in all placements, the whole set of designs a new device may get.
  Names wholeDesigns;
  for (const TShirtPreset& preset : TShirtCreatorPresets::Load("TShirt/presets")->Presets)
    for (const ShirtLogoPlacement& placement : kShirtLogoPlacements)
      wholeDesigns.push_back(ToJsonText(preset.ToRecord(placement)));

  TShirtDataObject made;
  for (int device = 0; device < 6; ++device) {
    // The first round starts without this file. In later rounds a text that is cut off makes the
    // creator treat the device as new again.
    if (device > 0) Files::Write("TShirt/tshirt.json", "{\"random\":");
    made = RunShirtCreatorUnseen();
    TShirtDataObject withoutPictures = made;
    // The pictures are chosen on top of the design, so their indices are cleared before the record
    // is looked up among the designs.
    withoutPictures.DetailIndex = withoutPictures.ShapeAIndex = withoutPictures.ShapeBIndex = 0;
    EXPECT_THAT(wholeDesigns, testing::Contains(ToJsonText(withoutPictures)));
  }
  // Looks at the last device: at least one index has to be above 0, which the clearing above would
  // otherwise hide.
  EXPECT_GT(made.DetailIndex + made.ShapeAIndex + made.ShapeBIndex, 0);
  // This time the file is whole, so a second run has to keep the shirt.
  EXPECT_EQ(ToJsonText(RunShirtCreatorUnseen()), ToJsonText(made));
}

}  // namespace
}  // namespace vexa
