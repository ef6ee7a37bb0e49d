#include "engine/ui/ScaledLayout.h"

#include <algorithm>

namespace engine {

DESCRIBE_COMPONENT(ScaledLayout, LayoutGroup, contentWidth_)

void ScaledLayout::SetContentWidth(float width) {
  contentWidth_ = width;
  Invalidate();
}

float ScaledLayout::ContentSize(Dimension dimension) const {
  if (dimension == Horizontal) return contentWidth_;
  float height = 0;
  for (Object* child : PlacedChildren()) height = std::max(height, SizeWish::Of(*child, Vertical).preferred);
  return height * Scale();
}

void ScaledLayout::Arrange(Dimension dimension) {
  const float scale = Scale();
  for (Object* child : PlacedChildren()) {
    const float size = dimension == Horizontal ? contentWidth_ : SizeWish::Of(*child, Vertical).preferred;
    child->SetLocalScale(scale);
    Place(*child, dimension, 0, size * scale);
    Resize(*child, dimension, size);
  }
}

}  // namespace engine
