#pragma once

#include "engine/ui/LineLayout.h"

namespace engine {

/// Places its children side by side, from left to right.
class RowLayout : public LineLayout {
  COMPONENT(RowLayout)

 public:
  RowLayout() : LineLayout(Horizontal) {}
};

}  // namespace engine
