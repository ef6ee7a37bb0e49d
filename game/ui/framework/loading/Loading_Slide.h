#pragma once

#include "game/ui/framework/Slide.h"

namespace vexa {

/// The one slide of the first page.
class Loading_Slide : public Slide {
  COMPONENT(Loading_Slide)
};

}  // namespace vexa
