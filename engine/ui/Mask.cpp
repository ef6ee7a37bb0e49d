#include "engine/ui/Mask.h"

#include "engine/draw/FrameSum.h"

namespace engine {

DESCRIBE_COMPONENT(Mask, Component, showsGraphic_)

void Mask::SumUp(FrameSum& sum) { sum.Add(showsGraphic_); }

}  // namespace engine
