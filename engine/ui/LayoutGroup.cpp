/*
 * Gives layout groups their shared arithmetic: which children take part, where aligned content
 * starts, and how a start and size become an anchored position. Starts count from the left or the
 * top, inside the padding.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/ui/LayoutItem.h"

namespace engine {

void ParseValue(std::string_view text, Padding& padding) {
  Vec4 sides;
  ParseValue(text, sides);
  padding = {sides[0], sides[1], sides[2], sides[3]};
}

DESCRIBE_COMPONENT(LayoutGroup, LayoutController, padding_, align_)

void LayoutGroup::SetPadding(const Padding& padding) {
  padding_ = padding;
  Invalidate();
}

void LayoutGroup::SetAlignment(Alignment alignment) {
  align_ = alignment;
  Invalidate();
}

// Also decides where a layout ends: a child that isn't placed is the root of its own.
bool LayoutGroup::Places(const Object& child) {
  const LayoutItem* item = EnabledOn<LayoutItem>(child);
  return child.IsActive() && !(item && item->IsIgnored());
}

std::vector<Object*> LayoutGroup::PlacedChildren() const {
  std::vector<Object*> placed = GetObject().ChildPointers();
  std::erase_if(placed, [](const Object* child) { return !Places(*child); });
  return placed;
}

float LayoutGroup::PaddingAlong(Dimension dimension) const {
  return dimension == Horizontal ? padding_.left + padding_.right : padding_.top + padding_.bottom;
}

float LayoutGroup::AlignedStart(Dimension dimension, float size) const {
  const int cell = static_cast<int>(align_);  // of three by three, read like a page
  const int halves = dimension == Horizontal ? cell % 3 : cell / 3;
  // No, one or two halves of the spare room. Cell 5 is column 2, row 1: with 60 to spare it starts
  // at 60 across and 30 down.
  return (Room(dimension) - size) * 0.5f * halves;
}

void LayoutGroup::Place(Object& child, Dimension dimension, float start, float size) const {
  Resize(child, dimension, size);

  const float whole = GetObject().Size()[dimension];
  // Vertical positions count upwards, so the start is taken from the top: height 200, top padding
  // 10, start 20 and size 50 give 120.
  const float lowerEdge = dimension == Horizontal ? padding_.left + start : whole - padding_.top - start - size;
  const float pivot = child.Pivot()[dimension];
  const float anchor = whole * LerpUnclamped(child.AnchorMin()[dimension], child.AnchorMax()[dimension], pivot);
  Vec2 position = child.AnchoredPosition();
  // The position runs from the anchor to the pivot. With that edge, pivot 0.5 and both anchors at
  // 0.5, it is 120 + 25 - 100 = 45.
  position[dimension] = lowerEdge + size * pivot - anchor;
  child.SetAnchoredPosition(position);
}

}  // namespace engine
