#pragma once

#include "engine/ui/GridLayout.h"
#include "game/Engine.h"

namespace vexa {

/// So many columns and rows of a grid fill this object: the grid itself, or the viewport in which it scrolls.
class ViewGrid : public Component {
  COMPONENT(ViewGrid)

 private:
  void Wake() override { Fit(); }
  void SizeChanged() override { Fit(); }
  void Fit();

  Needed<GridLayout> content;
  int columns = 1;
  int rows = 1;
  Vec2 spacing;
  float leastHeight = 0;
};

}  // namespace vexa
