#include "engine/ui/LayoutItem.h"

#include "engine/ui/Layout.h"

namespace engine {

DESCRIBE_COMPONENT(LayoutItem, Component, ignored_, minWidth_, minHeight_, width_, height_, flexibleWidth_,
                   flexibleHeight_)

void LayoutItem::SetIgnored(bool ignored) {
  ignored_ = ignored;
  FieldsChanged();
}

void LayoutItem::SetMinimum(Dimension dimension, float size) {
  (dimension == Horizontal ? minWidth_ : minHeight_) = size;
  FieldsChanged();
}

void LayoutItem::SetPreferred(Dimension dimension, std::optional<float> size) {
  (dimension == Horizontal ? width_ : height_) = size;
  FieldsChanged();
}

void LayoutItem::SetFlexible(Dimension dimension, float weight) {
  (dimension == Horizontal ? flexibleWidth_ : flexibleHeight_) = weight;
  FieldsChanged();
}

void LayoutItem::FieldsChanged() {
  Layout::Invalidate(GetObject());
  // An object that has just left its parent's layout no longer leads there.
  if (Object* parent = GetObject().ParentPointer()) Layout::Invalidate(*parent);
}

}  // namespace engine
