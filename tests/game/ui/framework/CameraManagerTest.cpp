#include "game/ui/framework/CameraManager.h"

#include "engine/draw/Camera.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using enum CameraDepthZone;
using enum CameraDepthZonePlacement;

class CameraManagerTest : public GameTest {
 protected:
  CameraManagerTest() {
    Start();
    cameras = CameraManager::Instance();
  }

  static std::vector<float> DepthsDrawn() {
    std::vector<float> depths;
    for (const Camera* camera : Camera::Enabled()) depths.push_back(camera->Depth());
    return depths;
  }

  Ref<CameraManager> cameras;
};

TEST_F(CameraManagerTest, HandsOutDepthsFromEachZonesMiddle) {
  const std::tuple<CameraDepthZone, CameraDepthZonePlacement, int> steps[] = {
      {ABOVE_MAIN, BOTTOM, 200},  {ABOVE_MAIN, TOP, 201},  {ABOVE_MAIN, BOTTOM, 199},
      {UNDERNEATH_MAIN, TOP, 50}, {ABOVE_MODAL, TOP, 350}, {ABOVE_MAIN, TOP, 202}};
  for (const auto& [zone, placement, depth] : steps) EXPECT_EQ(cameras->AssignCamera(nullptr, zone, placement), depth);
  cameras->UnassignCamera(202);
  EXPECT_EQ(cameras->AssignCamera(nullptr, ABOVE_MAIN, TOP), 202);
}

TEST_F(CameraManagerTest, NestedDeactivationsAreUndoneNewestFirst) {
  const std::vector<float> all = {100, 300, 400, 500, 600};
  EXPECT_EQ(DepthsDrawn(), all);
  cameras->DeactivateCamerasBelowDepth(300);
  cameras->DeactivateCamerasBelowDepth(500);
  EXPECT_THAT(DepthsDrawn(), testing::ElementsAre(500, 600));
  cameras->ReactivatePreviousCameraState();
  EXPECT_THAT(DepthsDrawn(), testing::ElementsAre(300, 400, 500, 600));

  cameras->DeactivateCamerasBelowDepth(500);
  cameras->RestoreInitialCameraState();
  cameras->ReactivatePreviousCameraState();
  EXPECT_EQ(DepthsDrawn(), all);
}

}  // namespace
}  // namespace vexa
