#include "game/squad/player/ScrollCameraV2.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/ui/ScrollBar.h"

namespace vexa {

DESCRIBE_COMPONENT(ScrollCameraV2, Component, minYValue, maxYValue, scrollbar, camera, minimumCameraY, maximumCameraY,
                   offset)

void ScrollCameraV2::Init() {
  if (!scrollbar || !camera) return;
  scrollbar->onValueChanged.Remove(this);
  scrollbar->onValueChanged.Add(this, &ScrollCameraV2::onScroll);
  onScroll(scrollbar->Value());
}

void ScrollCameraV2::onScroll(float value) {
  const float y = (value - 1) * offset + InverseLerp(minYValue, maxYValue, value) * maximumCameraY;
  Vec3 position = camera->GetObject().LocalPosition();
  position.y = std::max(minimumCameraY, std::min(y, maximumCameraY));
  camera->GetObject().SetLocalPosition(position);
}

}  // namespace vexa
