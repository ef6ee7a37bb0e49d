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

TEST_F(LongScreenTest, ListsFillTheRoomWithLargerRows) {
  Show(R"(<object fill="32 88 32 32">
      <object name="list"><Magnified designSize="1216 0" mostScale="1.25"/></object>
      <object name="view" fill="0">
        <ViewGrid columns="2" rows="3" spacing="16 8" leastHeight="200"/>
        <object name="content" anchor="top-stretch"><GridLayout/><object name="cell"/></object>
      </object>
    </object>)");
  const struct {
    int width, height;
    float scale;
    Vec2 room, cell;
  } kScreens[] = {{1280, 720, 1, {1216, 600}, {600, 200}},
                  {1432, 720, 1.125f, {1368, 600}, {676, 200}},
                  {1680, 720, 1.25f, {1616, 600}, {800, 200}},
                  {960, 720, 1, {1216, 840}, {600, 824 / 3.f}}};
  for (const auto& screen : kScreens) {
    driver.SetScreenSize(screen.width, screen.height);
    driver.WaitFrames();
    const Object& list = *driver.Find("list");
    EXPECT_FLOAT_EQ(list.LocalScale().x, screen.scale) << screen.width;
    EXPECT_LT(glm::distance(list.Size() * screen.scale, screen.room), 0.01f) << screen.width;
    EXPECT_LT(glm::distance(driver.Find("cell")->Size(), screen.cell), 0.01f) << screen.width;
  }
}

}  // namespace
}  // namespace vexa
