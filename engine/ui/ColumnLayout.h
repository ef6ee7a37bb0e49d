#pragma once

#include "engine/ui/LineLayout.h"

namespace engine {

/// Places its children one under the other.
class ColumnLayout : public LineLayout {
  COMPONENT(ColumnLayout)

 public:
  ColumnLayout() : LineLayout(Vertical) {}
};

}  // namespace engine
