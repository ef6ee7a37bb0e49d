#include "engine/platform/Misfits.h"

#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

class MisfitsTest : public DrivenTest {};

TEST_F(MisfitsTest, NamesEachFaultAndPassesOverWhatFitsOrIsHidden) {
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

}  // namespace
}  // namespace engine
