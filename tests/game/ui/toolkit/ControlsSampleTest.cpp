/*
 * Shows the sample page of controls in four languages, opens three tabs in each, and measures the
 * labels it finds against the room they have.
 */
#include "engine/ui/Label.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

class ControlsSampleTest : public ControlTest {
 protected:
  // A negative spare means text larger than its object. Half a unit may stick out sideways, and a
  // fifth of the font size in height, so at size 40 that is 8 units.
  void ExpectLabelsToFit() {
    for (const Ref<Label>& label : showcase.canvas->GetAllBelow<Label>()) {
      const Vec2 spare = label->GetObject().Size() - label->RenderedSize();
      // The empty room above and below the letters may stick out.
      EXPECT_TRUE(spare.x >= -0.5f && spare.y >= -0.2f * label->RenderedFontSize())
          << label->Text() << " in " << label->GetObject().Path();
    }
  }
};

TEST_F(ControlsSampleTest, EveryLabelFitsInEveryLanguage) {
  showcase.Show("Samples/Controls");
  for (const auto [language, confirm] :
       {std::pair{"ru", "Подтвердить"}, {"ar", "تأكيد"}, {"de", "Bestätigen"}, {"en", "Confirm"}}) {
    driver.Tap(language);
    driver.Tap("sell");
    EXPECT_EQ(driver.Text("sell"), confirm);
    for (const char* tab : {"buttonsTab", "extrasTab", "othersTab"}) {
      driver.Tap(tab);
      ExpectLabelsToFit();
    }
  }
}

}  // namespace
}  // namespace vexa
