#pragma once

#include <vector>

#include "engine/ui/Alignment.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutController.h"

namespace engine {

/// Room kept free inside a rectangle's edges.
struct Padding {
  float left = 0, top = 0, right = 0, bottom = 0;

  bool operator==(const Padding&) const = default;
};
/// "left top right bottom", or one number for all.
void ParseValue(std::string_view text, Padding& padding);

/// The base of rows, columns and grids: it places those children that are turned on and not ignored, in their order.
class LayoutGroup : public LayoutController, public LayoutSource {
  COMPONENT(LayoutGroup)

 public:
  const Padding& GetPadding() const { return padding_; }
  void SetPadding(const Padding& padding);
  /// Where the children gather when they leave room.
  void SetAlignment(Alignment alignment);

  float PreferredWidth() final { return ContentSize(Horizontal) + PaddingAlong(Horizontal); }
  float PreferredHeight() final { return ContentSize(Vertical) + PaddingAlong(Vertical); }

  /// Whether a child takes part in its parent's layout.
  static bool Places(const Object& child);

 protected:
  /// The room that the children would like, without the padding.
  virtual float ContentSize(Dimension dimension) const = 0;
  /// Sizes and places each child.
  virtual void Arrange(Dimension dimension) = 0;

  std::vector<Object*> PlacedChildren() const;
  /// The size inside the padding.
  float Room(Dimension dimension) const { return GetObject().Size()[dimension] - PaddingAlong(dimension); }
  /// How far from the left or the top something of this size begins when it is aligned in the room.
  float AlignedStart(Dimension dimension, float size) const;
  /// `start` counts from the left or the top, inside the padding. The child keeps its anchors and its pivot.
  void Place(Object& child, Dimension dimension, float start, float size) const;

 private:
  friend class LayoutQueue;

  void ChildrenChanged() override { Invalidate(); }
  void ChildSizeChanged() override { InvalidateBySize(); }
  float PaddingAlong(Dimension dimension) const;

  Padding padding_;
  Alignment align_ = Alignment::TopLeft;
};

}  // namespace engine
