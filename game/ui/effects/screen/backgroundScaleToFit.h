#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// At every enable, stretches a background across its parent at a fixed height, or from top to bottom at a fixed width.
class backgroundScaleToFit : public Component {
  COMPONENT(backgroundScaleToFit)

 private:
  void Enable() override;

  bool autoSetAnchoring = true;
  /// Whether the height is the side that is fixed.
  bool scaleToHeight = true;
  float deltaHeight = 720, deltaWidth = 0;
};

}  // namespace vexa
