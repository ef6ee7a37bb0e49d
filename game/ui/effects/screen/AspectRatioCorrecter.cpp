/*
 * Derives the camera's field of view, the canvas's scaling side and the objects' scale from the
 * ratio of width to height. Wake records the starting values, and SetRatio works from those, not
 * from the current ones, so repeated calls don't add up. Resizes arrive through FitScreen, while
 * the camera manager's event calls SetRatio with its own size.
 */
#include "game/ui/effects/screen/AspectRatioCorrecter.h"

#include <cmath>

#include "engine/draw/Screen.h"
#include "game/ui/framework/CameraManager.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {
namespace {

/// For one field of view, the cubic of the screen's ratio that keeps about as much in sight from side to side.
struct Widening {
  float startFOV, cubic, square, linear, constant;
};

// A view of 60 becomes about 73.1 at 4 : 3 and 59.9 at 16 : 9, so it hardly jumps where the
// widening ends.
constexpr Widening kWidenings[] = {{30, -29.5724f, 135.542f, -227.18f, 171.099f},
                                   {40, -26.7048f, 126.054f, -225.195f, 191.937f},
                                   {50, -12.4566f, 69.3661f, -155.738f, 177.696f},
                                   {60, 1.0351f, 24.551f, -113.511f, 178.311f}};

float Widened(float startFOV, float ratio) {
  // The match is exact: a view of 45 has no row and comes back unchanged.
  for (const Widening& row : kWidenings)
    if (row.startFOV == startFOV) return ((row.cubic * ratio + row.square) * ratio + row.linear) * ratio + row.constant;
  return startFOV;
}

}  // namespace

DESCRIBE_COMPONENT(AspectRatioCorrecter, Component, canvasScalerForCam, shouldAlterCamFov, ShouldResizeObj, objToResize,
                   resizeFactor, cam)

void AspectRatioCorrecter::SetRatio(int width, int height) {
  const float ratio = static_cast<float>(width) / height;
  if (canvasScalerForCam)
    canvasScalerForCam->SetScaling(ratio / 1.7777778f <= 1 ? Canvas::Scaling::MatchWidth
                                                           : Canvas::Scaling::MatchHeight);

  // Rounding lets 1920 x 1080, whose ratio is 1.7778, count as 1.78 and so not as narrow.
  const double rounded = std::rint(ratio * 100.0) / 100;
  const bool narrow = rounded < 1.78;
  if (shouldAlterCamFov) cam->SetFieldOfView(narrow ? Widened(startFOV, ratio) : startFOV);
  if (shouldAlterCamFov && !narrow)
    LogUtil::Log(Format("BLACK BORDER cam enabled  width: {0} height: {1} ratio: {2}", Screen::Width(),
                        Screen::Height(), rounded));

  const Vec3 narrowScale((ratio * 0.0559991f + 0.000326031f) * resizeFactor);
  // startScale stays empty unless ShouldResizeObj was set on waking, and then nothing is resized.
  for (size_t index = 0; index < startScale.size(); ++index)
    if (objToResize[index]) objToResize[index]->SetLocalScale(narrow ? narrowScale : startScale[index]);
}

void AspectRatioCorrecter::Wake() {
  // An empty entry gets a scale too, so that both lists share their indexes.
  if (ShouldResizeObj)
    for (const Ref<Object>& object : objToResize) startScale.push_back(object ? object->LocalScale() : Vec3(1));
  // Must come before FitScreen, which may change the view.
  startFOV = cam->FieldOfView();
  FitScreen();
}

void AspectRatioCorrecter::Enable() {
  CameraManager::OnUpdateAspectRatioCorrecters().Add(this, &AspectRatioCorrecter::SetRatio);
  Screen::OnResized().Add(this, &AspectRatioCorrecter::FitScreen);
}

void AspectRatioCorrecter::Disable() {
  CameraManager::OnUpdateAspectRatioCorrecters().Remove(this);
  Screen::OnResized().Remove(this);
}

void AspectRatioCorrecter::FitScreen() { SetRatio(Screen::Width(), Screen::Height()); }

}  // namespace vexa
