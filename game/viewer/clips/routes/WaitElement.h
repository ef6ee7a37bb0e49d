#pragma once

#include "game/viewer/clips/routes/PathElement.h"

namespace vexa {

/// A halt of random length.
class WaitElement : public PathElement {
  COMPONENT(WaitElement)

 public:
  void HandleWait(Done callback);

  float minWaitSeconds = 1;
  float maxWaitSeconds = 1;

 private:
  Task CoHandleWait(Done callback);
};

}  // namespace vexa
