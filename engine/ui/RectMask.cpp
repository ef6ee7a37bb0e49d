#include "engine/ui/RectMask.h"

#include "engine/draw/Look.h"

namespace engine {

DESCRIBE_COMPONENT(RectMask, Component)

void RectMask::SumUp(Look& look) { look.Add(GetObject().LocalToWorld(), GetObject().LocalRect()); }

}  // namespace engine
