#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Sets its object's label larger on a long screen: up to `size`, which it has from 1,600 units on. The label must
/// stretch with the screen.
class LongScreenFont : public Component {
  COMPONENT(LongScreenFont)

 private:
  void Wake() override { Fit(); }
  void SizeChanged() override { Fit(); }
  void Fit();

  float size = 0;
  /// What the label has on a screen of the usual width.
  float usualSize = 0;
};

}  // namespace vexa
