#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"

namespace engine {

/// Cuts what is drawn below its object, and its input, off at the object's rectangle. It costs next to nothing, and
/// what lies outside isn't drawn at all. It cuts upright: for a turned rectangle take a Mask.
class RectMask : public Component, public Drawn {
  COMPONENT(RectMask)

 public:
  void SumUp(FrameSum& sum) override;
};

}  // namespace engine
