#pragma once

#include "game/ui/framework/Slide.h"

namespace vexa {

/// The one slide of the developers' page.
class Test_Slide : public Slide {
  COMPONENT(Test_Slide)

 public:
  std::string GetSlideName() const override { return "TEST TEST TEST 010101010"; }
};

}  // namespace vexa
