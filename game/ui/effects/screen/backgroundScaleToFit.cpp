/*
 * Spreads the anchors along the side that stretches and centres them on the other, then sets the
 * size of that other side and keeps the first one's size delta.
 */
#include "game/ui/effects/screen/backgroundScaleToFit.h"

namespace vexa {

DESCRIBE_COMPONENT(backgroundScaleToFit, Component, autoSetAnchoring, scaleToHeight, deltaHeight, deltaWidth)

void backgroundScaleToFit::Enable() {
  Object& object = GetObject();
  if (scaleToHeight) {
    if (autoSetAnchoring) object.SetAnchors({0, 0.5f}, {1, 0.5f});
    object.SetSizeDelta({object.SizeDelta().x, deltaHeight});
  } else {
    if (autoSetAnchoring) object.SetAnchors({0.5f, 0}, {0.5f, 1});
    object.SetSizeDelta({deltaWidth, object.SizeDelta().y});
  }
}

}  // namespace vexa
