#include "engine/ui/Label.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

class LongScreenTest : public ControlTest {};

TEST_F(LongScreenTest, FiguresAndPicturesGrowWithTheRoom) {
  Show(R"(<object fill="0">
      <text name="points" fontSize="26" text="12" fill="0"><LongScreenFont size="30"/></text>
      <object fill="32 88 32 168"><ScaleToFit content="trophy"/><object name="trophy" size="608 290"/></object>
    </object>)");
  const struct {
    int width, height;
    float fontSize, scale;
  } kScreens[] = {{1280, 720, 26, 1.6f}, {1440, 720, 28, 1.6f}, {1680, 720, 30, 1.6f}, {960, 720, 26, 2}};
  for (const auto& screen : kScreens) {
    driver.SetScreenSize(screen.width, screen.height);
    driver.WaitFrames();
    EXPECT_EQ(driver.Find("points")->Get<Label>()->FontSize(), screen.fontSize) << screen.width;
    EXPECT_FLOAT_EQ(driver.Find("trophy")->LocalScale().x, screen.scale) << screen.width;
  }
}

}  // namespace
}  // namespace vexa
