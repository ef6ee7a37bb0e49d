/*
 * Places children in cells of one size, line by line. ColumnCount decides the grid's shape; from
 * it Extent derives the grid's size, which ContentSize reports and Arrange needs for alignment,
 * and Pitch the step from cell to cell. Each setter ends in Invalidate, since its field can move
 * every child.
 */
#include "engine/ui/GridLayout.h"

#include <algorithm>

namespace engine {

DESCRIBE_COMPONENT(GridLayout, LayoutGroup, cellSize_, spacing_, columns_, expandWidth_)

void GridLayout::SetCellSize(Vec2 size) {
  cellSize_ = size;
  Invalidate();
}

void GridLayout::SetSpacing(Vec2 spacing) {
  spacing_ = spacing;
  Invalidate();
}

void GridLayout::SetColumns(int columns) {
  columns_ = columns;
  Invalidate();
}

void GridLayout::SetExpandsWidth(bool expands) {
  expandWidth_ = expands;
  Invalidate();
}

int GridLayout::ColumnCount() const {
  if (columns_ > 0) return columns_;
  constexpr float kRoundingSlack = 0.01f;
  const float pitch = std::max(cellSize_.x + spacing_.x, 1.f);
  // n columns take n pitches less one spacing, hence the added spacing: a room of 320 with cells
  // of 100 and a spacing of 10 gives 330 / 110 = 3. The slack keeps a rounding error from losing a
  // column that just fits.
  return std::max(static_cast<int>((Room(Horizontal) + spacing_.x + kRoundingSlack) / pitch), 1);
}

/// From one cell's edge to the next one's.
float GridLayout::Pitch(Dimension dimension) const {
  if (dimension == Horizontal && expandWidth_) return (Room(Horizontal) + spacing_.x) / ColumnCount();
  return cellSize_[dimension] + spacing_[dimension];
}

float GridLayout::Extent(Dimension dimension, int children) const {
  if (children == 0) return 0;
  const int columns = ColumnCount();
  // Rows are rounded up: 7 children in 3 columns make (7 + 2) / 3 = 3.
  const int cells = dimension == Horizontal ? std::min(children, columns) : (children + columns - 1) / columns;
  return cells * Pitch(dimension) - spacing_[dimension];
}

float GridLayout::ContentSize(Dimension dimension) const { return Extent(dimension, std::ssize(PlacedChildren())); }

void GridLayout::Arrange(Dimension dimension) {
  const std::vector<Object*> children = PlacedChildren();
  const int columns = ColumnCount();
  const float start = AlignedStart(dimension, Extent(dimension, std::ssize(children)));
  const float pitch = Pitch(dimension);
  for (int i = 0; i < std::ssize(children); ++i) {
    const int cell = dimension == Horizontal ? i % columns : i / columns;
    Place(*children[i], dimension, start + cell * pitch, pitch - spacing_[dimension]);
  }
}

}  // namespace engine
