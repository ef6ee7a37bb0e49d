#include "engine/ui/LineLayout.h"

#include <algorithm>

#include "engine/ui/FitToContent.h"
#include "engine/ui/LayoutItem.h"

namespace engine {

DESCRIBE_COMPONENT(LineLayout, LayoutGroup, spacing_, controlWidth_, controlHeight_, expandWidth_, expandHeight_)

void LineLayout::SetSpacing(float spacing) {
  spacing_ = spacing;
  Invalidate();
}

void LineLayout::SetControls(Dimension dimension, bool controls) {
  (dimension == Horizontal ? controlWidth_ : controlHeight_) = controls;
  Invalidate();
}

void LineLayout::SetExpands(Dimension dimension, bool expands) {
  (dimension == Horizontal ? expandWidth_ : expandHeight_) = expands;
  Invalidate();
}

SizeWish LineLayout::WishOf(Object& child, Dimension dimension) const {
  const LayoutItem* item = EnabledOn<LayoutItem>(child);
  if (item && (item->Preferred(dimension) || item->Flexible(dimension) > 0)) return SizeWish::Of(child, dimension);

  if (Expands(dimension)) {
    const float minimum = item ? item->Minimum(dimension) : 0;
    const bool hasWish = dimension != direction_ && EnabledOn<LayoutSource>(child);
    return {minimum, hasWish ? SizeWish::Of(child, dimension).preferred : minimum, 1};
  }

  const bool controlled = dimension == Horizontal ? controlWidth_ : controlHeight_;
  if (controlled && EnabledOn<LayoutSource>(child)) return SizeWish::Of(child, dimension);

  const FitToContent* fitter = EnabledOn<FitToContent>(child);
  const float own =
      fitter && fitter->Fits(dimension) ? SizeWish::Of(child, dimension).preferred : child.Size()[dimension];
  return {own, own, 0};
}

float LineLayout::ContentSize(Dimension dimension) const {
  const std::vector<Object*> children = PlacedChildren();
  float sum = 0, largest = 0;
  for (Object* child : children) {
    const float size = WishOf(*child, dimension).preferred;
    sum += size;
    largest = std::max(largest, size);
  }
  return dimension == direction_ ? sum + Gaps(children.size()) : largest;
}

void LineLayout::Arrange(Dimension dimension) {
  dimension == direction_ ? ArrangeAlong(PlacedChildren()) : ArrangeAcross(PlacedChildren(), dimension);
}

void LineLayout::ArrangeAlong(const std::vector<Object*>& children) {
  std::vector<SizeWish> wishes;
  wishes.reserve(children.size());
  SizeWish total;
  for (Object* child : children) {
    const SizeWish& wish = wishes.emplace_back(WishOf(*child, direction_));
    total = {total.minimum + wish.minimum, total.preferred + wish.preferred, total.flexible + wish.flexible};
  }

  const float gaps = Gaps(children.size());
  const float room = Room(direction_) - gaps;
  const float granted = InverseLerp(total.minimum, total.preferred, room);
  const float spare = total.flexible > 0 ? std::max(room - total.preferred, 0.f) : 0;
  const float perWeight = spare > 0 ? spare / total.flexible : 0;

  float start = AlignedStart(direction_, Lerp(total.minimum, total.preferred, granted) + spare + gaps);
  for (std::size_t i = 0; i < children.size(); ++i) {
    const float size = Lerp(wishes[i].minimum, wishes[i].preferred, granted) + wishes[i].flexible * perWeight;
    Place(*children[i], direction_, start, size);
    start += size + spacing_;
  }
}

void LineLayout::ArrangeAcross(const std::vector<Object*>& children, Dimension dimension) {
  const float room = Room(dimension);
  for (Object* child : children) {
    const SizeWish wish = WishOf(*child, dimension);
    const float size = std::max(wish.flexible > 0 ? room : std::min(wish.preferred, room), wish.minimum);
    Place(*child, dimension, AlignedStart(dimension, size), size);
  }
}

}  // namespace engine
