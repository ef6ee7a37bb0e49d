#pragma once

#include <vector>

#include "game/app/Singleton.h"

namespace engine {
class Camera;
}

namespace vexa {

ENUM(CameraDepthZone, ABOVE_MAIN, ABOVE_MODAL, UNDERNEATH_MAIN);
ENUM(CameraDepthZonePlacement, TOP, BOTTOM);

/// Stacks the scene's cameras, finds depths between them for further ones, and switches off those that are covered.
class CameraManager : public Singleton<CameraManager> {
  COMPONENT(CameraManager)

 public:
  static constexpr int ZONE_ABSOLUTE_BOTTOM_DEPTH = 0;
  static constexpr int ZONE_MAIN_DEPTH = 100;
  static constexpr int ZONE_MODAL_DEPTH = 300;
  static constexpr int ZONE_FEEDBACK_DEPTH = 400;
  static constexpr int ZONE_EFFECTS_DEPTH = 500;
  static constexpr int ZONE_ABSOLUTE_TOP_DEPTH = 600;

  /// With a width and a height, for whoever fits a camera to them. The manager itself never raises it.
  static Event<int, int>& OnUpdateAspectRatioCorrecters();

  /// The zone's middle, or the next depth above or below those handed out in it. The caller sets it on the camera.
  int AssignCamera(Ref<Camera> camera, CameraDepthZone zone, CameraDepthZonePlacement placement);
  void UnassignCamera(int depth);

  /// Remembers how they were. Calls may nest.
  void DeactivateCamerasBelowDepth(int depth);
  /// Undoes the latest deactivation, if there is one.
  void ReactivatePreviousCameraState();
  /// Undoes them all.
  void RestoreInitialCameraState();

  Optional<Camera> mainCamera, modalCamera, feedbackCamera, effectCamera, loadingCamera;

 private:
  struct CameraDepthInfo {
    Ref<Camera> camera;
    int depth;
  };
  struct CameraState {
    Ref<Camera> camera;
    bool enabled;
  };

  void WakeAsInstance() override;
  int FreeDepth(int min, int max, CameraDepthZonePlacement placement) const;

  std::vector<int> currentAssignedCamDepths;
  std::vector<CameraDepthInfo> allCameraStatesList;
  std::vector<std::vector<CameraState>> cameraStateSnapshots;
};

}  // namespace vexa
