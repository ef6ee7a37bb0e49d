#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

/// Gives all children one size and places them line by line, as on a page.
class GridLayout : public LayoutGroup {
  COMPONENT(GridLayout)

 public:
  void SetCellSize(Vec2 size);
  void SetSpacing(Vec2 spacing);
  /// 0 for as many as fit into its width.
  void SetColumns(int columns);
  /// The columns share the whole width. Without a set number of them, the cell's width is then their least.
  void SetExpandsWidth(bool expands);

 private:
  float ContentSize(Dimension dimension) const override;
  void Arrange(Dimension dimension) override;
  int ColumnCount() const;
  float Pitch(Dimension dimension) const;
  float Extent(Dimension dimension, int children) const;

  Vec2 cellSize_{100, 100};
  Vec2 spacing_;
  int columns_ = 0;
  bool expandWidth_ = false;
};

}  // namespace engine
