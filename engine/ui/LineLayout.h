#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

/// What rows and columns share. A child keeps its own size, unless the group controls or expands that dimension or the
/// child's `LayoutItem` speaks of it.
class LineLayout : public LayoutGroup {
  COMPONENT(LineLayout)

 public:
  /// Between neighbours; below 0 they overlap.
  void SetSpacing(float spacing);
  /// Children get the size they would like, and shrink towards their minimum when the room is short.
  void SetControls(Dimension dimension, bool controls);
  /// Children fill the room: along the line in equal parts, across it each in full.
  void SetExpands(Dimension dimension, bool expands);

 protected:
  explicit LineLayout(Dimension direction) : direction_(direction) {}

 private:
  float ContentSize(Dimension dimension) const override;
  void Arrange(Dimension dimension) override;
  void ArrangeAlong(const std::vector<Object*>& children);
  void ArrangeAcross(const std::vector<Object*>& children, Dimension dimension);
  SizeWish WishOf(Object& child, Dimension dimension) const;
  bool Expands(Dimension dimension) const { return dimension == Horizontal ? expandWidth_ : expandHeight_; }
  float Gaps(std::size_t children) const { return children > 1 ? spacing_ * (children - 1) : 0; }

  Dimension direction_;
  float spacing_ = 0;
  bool controlWidth_ = false, controlHeight_ = false;
  bool expandWidth_ = false, expandHeight_ = false;
};

}  // namespace engine
