#pragma once

#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// Shows the frame rate in the screen's upper right corner, above everything.
class Fps : public Component {
  COMPONENT(Fps)

 private:
  void Enable() override;
  void Disable() override;
  Task Measure(Ref<Label> label);

  /// The seconds over which it counts.
  float frequency = 1;

  Ref<Object> overlay;
  TaskHandle measuring;
};

}  // namespace vexa
