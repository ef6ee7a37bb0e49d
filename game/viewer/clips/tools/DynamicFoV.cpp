/*
 * Derives the camera's field of view from the canvas's width divided by its height, and sets it
 * only when that ratio changes.
 */
#include "game/viewer/clips/tools/DynamicFoV.h"

#include "engine/ui/Canvas.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(DynamicFoV, Component, camera, maxFOV, minFOV, curve)

void DynamicFoV::Start() {
  if (const Ref<PageManager> pages = PageManager::Instance()) mainCanvas = pages->mainCanvas;
}

void DynamicFoV::Update() {
  if (!mainCanvas) return;
  const PixelSize size = mainCanvas->TargetSize();
  const float shape = static_cast<float>(size.width) / size.height;
  if (shape == ratio) return;
  ratio = shape;
  // A ratio of 0.5 reads the curve at 0, 1.25 at 0.5 and 2 at 1.
  camera->SetFieldOfView(Lerp(maxFOV, minFOV, curve.Evaluate((ratio - 0.5f) / 1.5f)));
}

}  // namespace vexa
