#include "engine/ui/RectMask.h"

#include "engine/draw/FrameSum.h"

namespace engine {

DESCRIBE_COMPONENT(RectMask, Component)

void RectMask::SumUp(FrameSum& sum) { sum.Add(GetObject().LocalToWorld(), GetObject().LocalRect()); }

}  // namespace engine
