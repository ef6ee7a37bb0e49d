#include "engine/ui/Mask.h"

#include "engine/draw/Look.h"

namespace engine {

DESCRIBE_COMPONENT(Mask, Component, showsGraphic_)

void Mask::SumUp(Look& look) { look.Add(showsGraphic_); }

}  // namespace engine
