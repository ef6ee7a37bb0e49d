#pragma once

#include "engine/ui/GridLayout.h"
#include "game/Engine.h"

namespace vexa {

/// Goes on the viewport of a scroll view whose content is a grid: so many columns and rows fill the view, and what is
/// more scrolls.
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
