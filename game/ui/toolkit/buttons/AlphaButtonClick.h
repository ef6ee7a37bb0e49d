#pragma once

#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

/// Lets touches through where an image is all but transparent.
class AlphaButtonClick : public Component {
  COMPONENT(AlphaButtonClick)

  void Start() override { ImageReference->SetMinHitAlpha(AlphaThreshold); }

  Needed<Image> ImageReference;
  float AlphaThreshold = 0.1f;
};

}  // namespace vexa
