/*
 * Checks 2D colliders in three roles: comparing two boxes directly, telling handlers when overlaps
 * begin and end, and taking the pointer. Objects are built from markup with Show; overlap news is
 * gathered by a component on the moving object and read after the driver has let time pass.
 * Pointer tests ask for the object at a screen point, where (640, 360) is the middle and y grows
 * upwards.
 */
#include "engine/physics/Collider2D.h"

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class OverlapLog : public Component, public OverlapHandler {
 public:
  void OnOverlapBegin(Collider2D& other) override { news.push_back("begin " + other.GetObject().Name()); }
  void OnOverlapEnd(Collider2D& other) override { news.push_back("end " + other.GetObject().Name()); }

  std::vector<std::string> news;
};

class Collider2DTest : public DrivenTest {
 protected:
  std::string NameAt(Vec2 point) {
    const Ref<Object> hit = Pointer::ObjectAt(point);
    return hit ? hit->Name() : "";
  }
};

TEST_F(Collider2DTest, ComparesBoxesAsTheyStandInTheWorld) {
  // Both boxes are 100 wide, so at 99 they overlap and at 100 they merely touch, which does not
  // count; depth is ignored. Turned by 45 degrees, a box reaches 70.7 along the axes, so 115 is
  // still within 120.7. At (95, 95) the axes alone would report an overlap, but along the diagonal
  // the centres are 134 apart and the boxes reach only 120.7.
  const struct {
    std::string placement, box;
    bool overlaps;
  } cases[] = {
      {R"(at="99 0")", "", true},
      {R"(at="100 0")", "", false},
      {R"(at="0 0 300")", "", true},
      {R"(at="140 0" scale="2")", "", true},
      {R"(at="115 0" rotation="45")", "", true},
      {R"(at="95 95" rotation="45")", "", false},
      {R"(at="0 0" scale="0")", "", false},
      {R"(at="70 0")", R"(size="20")", false},
      {R"(at="70 0")", R"(size="20" offset="-15 0")", true},
      {R"(at="60 0" pivot="left")", "", false},
  };
  const Ref<Collider2D> square = Show(R"(<object size="100"><Collider2D/></object>)")->Get<Collider2D>();
  for (const auto& [placement, box, overlaps] : cases) {
    const auto other =
        Show("<object size=\"100\" " + placement + "><Collider2D " + box + "/></object>")->Get<Collider2D>();
    EXPECT_EQ(square->Overlaps(*other), overlaps) << placement << box;
    EXPECT_EQ(other->Overlaps(*square), overlaps) << placement << box;
  }
}

TEST_F(Collider2DTest, TellsEachBeginningAndItsEndOnce) {
  Show(R"(<object>
            <object name="right" at="200 0" size="50"><Collider2D/></object>
            <object name="left" at="-200 0" size="50"><Collider2D/></object>
            <object name="mover" at="-200 0" size="50"><Collider2D/></object>
            <object><Camera clear="Depth"/><Canvas/>
              <object name="inDialog" size="1000"><Collider2D/></object>
            </object>
          </object>)");
  const Ref<Object> mover = driver.Get("mover"), right = driver.Get("right");
  const Ref<OverlapLog> log = mover->Add<OverlapLog>();
  // Waits for the overlaps to be worked out, then empties the log, so each call returns just the
  // news since the one before. The collider under the other canvas covers the whole scene but must
  // never appear in it.
  const auto news = [&] {
    driver.Wait(0.2);
    return std::exchange(log->news, {});
  };

  EXPECT_THAT(news(), ElementsAre("begin left"));
  EXPECT_THAT(news(), IsEmpty());
  mover->SetAnchoredPosition({200, 0});
  EXPECT_THAT(news(), ElementsAre("end left", "begin right"));
  // Switching off and on again without a wait between must still give an end and a new beginning.
  right->SetActive(false);
  right->SetActive(true);
  EXPECT_THAT(news(), ElementsAre("end right", "begin right"));
  right->Destroy();
  EXPECT_THAT(news(), ElementsAre("end right"));
}

TEST_F(Collider2DTest, TheNearestThenTheLastTakesThePointerUnlessADialogCoversIt) {
  Show(R"(<object>
            <object name="near" at="-100 0 -10" size="50"><Collider2D/></object>
            <object name="first" size="400"><Collider2D/></object>
            <object name="last" at="100 0" size="50"><Collider2D/></object>
            <object name="deaf" size="600"><Collider2D takesInput="false"/></object>
            <object name="passedThrough" size="600"><CanvasGroup blocksInput="false"/><Collider2D/></object>
            <object><Camera depth="5" clear="Depth"/><Canvas/><image name="dialog" at="0 100" size="50"/></object>
          </object>)");
  // Nearer beats later, so "near" wins over "first" although it comes before it; at equal depth
  // the later "last" wins. The two boxes of 600 come later still but let the pointer through,
  // which is why (900, 360), inside them and outside "first", finds nothing.
  EXPECT_EQ(NameAt({540, 360}), "near");
  EXPECT_EQ(NameAt({640, 360}), "first");
  EXPECT_EQ(NameAt({740, 360}), "last");
  EXPECT_EQ(NameAt({640, 460}), "dialog");
  EXPECT_EQ(NameAt({900, 360}), "");
}

TEST_F(Collider2DTest, OffACanvasItIsHitThroughTheCamerasThatSeeItsLayer) {
  // Leaves the new camera as the one that can find the sign, so narrowing its layers must make the
  // sign unreachable.
  showcase.camera->SetEnabled(false);
  const Ref<Camera> camera = Object::Create("camera")->Add<Camera>();
  const Ref<Object> sign = Object::Create("sign");
  sign->SetSize({1, 1});
  sign->SetPosition({2, 0, 10});
  sign->Add<Collider2D>();
  const Vec2 onSign = camera->GetView().WorldToScreen(sign->Position());

  EXPECT_EQ(NameAt(onSign), "sign");
  EXPECT_EQ(NameAt({640, 360}), "");
  camera->SetLayers(LayerMask::Of({3}));
  EXPECT_EQ(NameAt(onSign), "");
}

}  // namespace

}  // namespace engine
