/*
 * These tests lay out pages of texts and check which of them FindMisfits reports, in what order
 * and with what reason. Show builds a page, and each report begins with the kind of fault,
 * followed by enough to recognise the text. The first test covers the kinds of fault, the second
 * how letter sizes are measured through scales, tags and a camera.
 */
#include "engine/driving/Misfits.h"

#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class MisfitsTest : public DrivenTest {};

TEST_F(MisfitsTest, NamesEachFaultAndPassesOverWhatFitsOrIsHidden) {
  // The third text to the ninth give one report each, in page order, except that the overlap takes
  // two: "Above" lies only 10 to the side and 4 below "Below". "At the edge" has its centre on the
  // page's right edge, so half of its box is outside. The last text is beyond its mask, 150 from a
  // centre whose mask reaches 50, so it isn't judged although it is far too wide for its box.
  Show(R"(<object fill="0">
    <text text="Fits well" at="0 300" size="200 40"/>
    <text text="Shrinks until it fits" autoSize="true" at="0 250" size="160 40"/>
    <text text="Game/Retry" at="0 200" size="200 40"/>
    <text text="Far too long for it" at="0 150" size="80 40"/>
    <text text="Far too long for it" ellipsis="true" at="0 100" size="80 40"/>
    <text text="Small print" fontSize="10" at="0 50" size="200 40"/>
    <text text="At the edge" anchor="right" pivot="center" size="200 40"/>
    <text text="Below" at="0 -50" size="200 40"/>
    <text text="Above" at="10 -54" size="200 40"/>
    <object at="0 -200" size="100"><RectMask/><text text="Scrolled away" at="0 150" size="20 40"/></object>
  </object>)");
  EXPECT_THAT(FindMisfits(), ElementsAre(StartsWith("raw"), StartsWith("sticks out"), StartsWith("cut"),
                                         StartsWith("tiny"), StartsWith("off the screen"), StartsWith("overlaps")));
}

TEST_F(MisfitsTest, MeasuresLettersAsTheyStandOnTheScreen) {
  // Size 14 passes and 13 doesn't. Halved by the scale, 28 gives 14 and 26 gives 13, and the size
  // tag brings 24 down to 12. The camera is 10 away from "Near" and 20 from "Far", so the same
  // letters appear half as large in the second: with the angle taken over the stage's height of
  // 200, they come to 20 and 10.
  Show(R"(<object fill="0">
    <text text="Plain" fontSize="14" at="0 300" size="200 40"/>
    <object scale="0.5" at="0 200">
      <text text="Scaled" fontSize="28" size="400 80"/>
      <text text="Scaled too far" fontSize="26" at="0 -200" size="400 80"/>
    </object>
    <text text="Marked &lt;size=50%&gt;down" fontSize="24" at="0 0" size="200 40"/>
    <object at="0 -200" size="400 200">
      <Stage3D/>
      <object name="camera" at="0 0 -10"><Camera fieldOfView="90"/></object>
      <text text="Near" scale="0.1" fontSize="20" at="0 5" size="200 40"/>
      <text text="Far" scale="0.1" fontSize="20" at="0 -5 10" size="200 40"/>
    </object>
  </object>)");
  const std::vector<std::string> misfits = FindMisfits();
  // The reports show the text without its tags, hence "Marked down".
  EXPECT_THAT(misfits, ElementsAre(HasSubstr("Scaled too far"), HasSubstr("Marked down"), HasSubstr("Far")));
  EXPECT_THAT(misfits, testing::Each(StartsWith("tiny")));
  driver.SetScreenSize(640, 360);
  // Sizes are judged relative to the page, so the same texts are reported whatever the window's
  // size.
  EXPECT_EQ(FindMisfits(), misfits) << "a smaller window shows all of it smaller";
}

}  // namespace
}  // namespace engine
