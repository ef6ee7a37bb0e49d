/*
 * Keeps a list of cameras with their depths, begun on waking with the five fixed ones and extended
 * by AssignCamera. Depths handed out are also kept apart, as FreeDepth looks for neighbours among
 * those alone. Deactivating walks the whole list and puts the earlier states on a stack, from
 * which reactivating takes them in reverse order.
 */
#include "game/ui/framework/CameraManager.h"

#include <algorithm>

#include "engine/draw/Camera.h"

namespace vexa {

DESCRIBE_COMPONENT(CameraManager, Component, mainCamera, modalCamera, feedbackCamera, effectCamera, loadingCamera)

Event<int, int>& CameraManager::OnUpdateAspectRatioCorrecters() {
  // A type of its own keeps this event apart from other events with two integers in PerApp.
  struct UpdateAspectRatio : Event<int, int> {};
  return PerApp<UpdateAspectRatio>();
}

void CameraManager::WakeAsInstance() {
  allCameraStatesList = {{mainCamera, ZONE_MAIN_DEPTH},
                         {modalCamera, ZONE_MODAL_DEPTH},
                         {feedbackCamera, ZONE_FEEDBACK_DEPTH},
                         {effectCamera, ZONE_EFFECTS_DEPTH},
                         {loadingCamera, ZONE_ABSOLUTE_TOP_DEPTH}};
  for (const auto& [camera, depth] : allCameraStatesList)
    if (camera) camera->SetDepth(depth);
}

int CameraManager::AssignCamera(Ref<Camera> camera, CameraDepthZone zone, CameraDepthZonePlacement placement) {
  int depth = 0;
  if (zone == CameraDepthZone::ABOVE_MAIN) depth = FreeDepth(ZONE_MAIN_DEPTH, ZONE_MODAL_DEPTH, placement);
  if (zone == CameraDepthZone::ABOVE_MODAL) depth = FreeDepth(ZONE_MODAL_DEPTH, ZONE_FEEDBACK_DEPTH, placement);
  if (zone == CameraDepthZone::UNDERNEATH_MAIN)
    depth = FreeDepth(ZONE_ABSOLUTE_BOTTOM_DEPTH, ZONE_MAIN_DEPTH, placement);
  currentAssignedCamDepths.push_back(depth);
  allCameraStatesList.push_back({std::move(camera), depth});
  return depth;
}

int CameraManager::FreeDepth(int min, int max, CameraDepthZonePlacement placement) const {
  std::vector<int> taken = currentAssignedCamDepths;
  std::erase_if(taken, [&](int depth) { return depth < min || depth >= max; });
  // The first camera above main gets 300 - 200 / 2 = 200; the next gets 201 at the TOP or 199 at
  // the BOTTOM.
  if (taken.empty()) return max - (max - min) / 2;
  return placement == CameraDepthZonePlacement::TOP ? std::ranges::max(taken) + 1 : std::ranges::min(taken) - 1;
}

void CameraManager::UnassignCamera(int depth) {
  const auto assigned = std::ranges::find(currentAssignedCamDepths, depth);
  // A depth that wasn't handed out, or was already given back, is ignored.
  if (assigned == currentAssignedCamDepths.end()) return;
  currentAssignedCamDepths.erase(assigned);
  allCameraStatesList.erase(std::ranges::find(allCameraStatesList, depth, &CameraDepthInfo::depth));
}

void CameraManager::DeactivateCamerasBelowDepth(int depth) {
  // Pushed even if no camera turns out to lie below, so that one reactivation answers each
  // deactivation.
  std::vector<CameraState>& snapshot = cameraStateSnapshots.emplace_back();
  for (const CameraDepthInfo& known : allCameraStatesList) {
    if (!known.camera || known.depth >= depth) continue;
    // The state is read before the camera goes off. A nested call records cameras that are already
    // off as off, so undoing it doesn't wake them too early.
    snapshot.push_back({known.camera, known.camera->IsEnabled()});
    known.camera->SetEnabled(false);
  }
}

void CameraManager::ReactivatePreviousCameraState() {
  if (cameraStateSnapshots.empty()) return;
  // Cameras that no longer exist are passed over.
  for (const auto& [camera, enabled] : cameraStateSnapshots.back())
    if (camera) camera->SetEnabled(enabled);
  cameraStateSnapshots.pop_back();
}

void CameraManager::RestoreInitialCameraState() {
  while (!cameraStateSnapshots.empty()) ReactivatePreviousCameraState();
}

}  // namespace vexa
