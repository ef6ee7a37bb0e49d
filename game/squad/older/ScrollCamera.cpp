#include "game/squad/older/ScrollCamera.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/ScrollBar.h"

namespace vexa {

DESCRIBE_COMPONENT(ScrollCamera, Component, scrollbar, camera, minP, maxP, fadeMesh, tint, FadeArea_Start_End,
                   useLegacy, useLensShift, multiplier, minimumCameraY, maximumCameraY)

void ScrollCamera::Enable() {
  if (!scrollbar || !camera) return;
  scrollbar->onValueChanged.Remove(this);
  if (useLegacy && useLensShift) return;
  scrollbar->onValueChanged.Add(this, useLegacy      ? &ScrollCamera::onScrollLegacy
                                      : useLensShift ? &ScrollCamera::onScrollLensShift
                                                     : &ScrollCamera::onScroll);
}

void ScrollCamera::FixedUpdate() {
  if (scrollbar && fadeMesh) FadeEffect(scrollbar->Value());
}

void ScrollCamera::onScroll(float value) {
  constexpr float kOffset = 4000;
  const float y = (value - 1) * kOffset + InverseLerp(minP.y, maxP.y, value) * maximumCameraY * multiplier;
  Vec3 position = camera->GetObject().LocalPosition();
  position.y = std::max(minimumCameraY, std::min(y, maximumCameraY));
  camera->GetObject().SetLocalPosition(position);
}

void ScrollCamera::onScrollLegacy(float value) { camera->GetObject().SetPosition({Lerp(minP, maxP, value), 0}); }

void ScrollCamera::onScrollLensShift(float value) {
  camera->SetLensShift({minP.x, InverseLerp(minP.y, maxP.y, value) * multiplier});
}

void ScrollCamera::FadeEffect(float value) {
  const float alpha = InverseLerp(FadeArea_Start_End.x, FadeArea_Start_End.y, value);
  fadeMesh->OwnMaterial()->SetColor("_Color", tint.WithAlpha(alpha));
}

}  // namespace vexa
