#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// A row of dots, each with three children: its look when it is passed, when it is the current one, and when it is
/// ahead.
class DotGauge : public Component {
  COMPONENT(DotGauge)

 protected:
  /// Counts from 0. A place without a dot changes nothing.
  void MarkDot(int current);

 private:
  std::vector<Needed<Object>> dotTransforms;
};

}  // namespace vexa
