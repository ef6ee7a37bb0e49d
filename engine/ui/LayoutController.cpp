/*
 * Works out how much room an object asks for, and passes on changes that make a layout out of
 * date. A controller marks itself and then the root of its layout, where the update starts.
 */
#include "engine/ui/LayoutController.h"

#include <algorithm>
#include <optional>

#include "engine/ui/Layout.h"
#include "engine/ui/LayoutItem.h"

namespace engine {
namespace {

std::optional<float> LargestPreferredSize(Object& object, Dimension dimension) {
  // Stays empty without an enabled source, which `SizeWish::Of` must tell apart from a wish for 0.
  std::optional<float> largest;
  for (Component* component : object.ComponentPointers()) {
    LayoutSource* source = component->IsEnabled() ? ComponentAs<LayoutSource>(component) : nullptr;
    if (!source) continue;
    const float size = dimension == Horizontal ? source->PreferredWidth() : source->PreferredHeight();
    largest = std::max(largest.value_or(0), size);
  }
  return largest;
}

}  // namespace

DESCRIBE_COMPONENT(LayoutController, Component)

SizeWish SizeWish::Of(Object& object, Dimension dimension) {
  const LayoutItem* item = EnabledOn<LayoutItem>(object);
  SizeWish wish;
  std::optional<float> preferred;
  if (item) {
    wish.minimum = item->Minimum(dimension);
    wish.flexible = item->Flexible(dimension);
    preferred = item->Preferred(dimension);
  }
  if (!preferred) preferred = LargestPreferredSize(object, dimension);
  // A flexible object's size is what the last layout gave it, and must not be taken for its wish.
  if (!preferred) preferred = wish.flexible > 0 ? 0 : object.Size()[dimension];
  // The minimum wins: a preferred 30 with a minimum of 40 becomes 40.
  wish.preferred = std::max(*preferred, wish.minimum);
  return wish;
}

void LayoutController::Invalidate() {
  stale_ = true;
  Layout::Invalidate(GetObject());
}

void LayoutController::InvalidateBySize() {
  // Without this check, sizes set during a pass would mark the same layout stale again and queue
  // another pass.
  if (!Layout::IsArranging(GetObject())) Invalidate();
}

void LayoutController::Resize(Object& object, Dimension dimension, float size) {
  if (object.Size()[dimension] == size) return;
  dimension == Horizontal ? object.SetWidth(size) : object.SetHeight(size);
}

}  // namespace engine
