#include "game/ui/toolkit/ViewGrid.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(ViewGrid, Component, content, columns, rows, spacing, leastHeight)

void ViewGrid::Fit() {
  const Padding& padding = content->GetPadding();
  const Vec2 room = GetObject().Size() - Vec2(padding.left + padding.right, padding.top + padding.bottom);
  const Vec2 cell = (room + spacing) / Vec2(columns, rows) - spacing;
  content->SetColumns(columns);
  content->SetSpacing(spacing);
  content->SetCellSize({cell.x, std::max(cell.y, leastHeight)});
}

}  // namespace vexa
