#include "engine/ui/CanvasGroup.h"

#include "engine/draw/FrameSum.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

/// Whether `matches` holds for an enabled group on or above an object.
bool AnyGroupOver(const Object& start, FunctionRef<bool(const CanvasGroup&)> matches) {
  for (const Object* object = &start; object; object = object->ParentPointer()) {
    const CanvasGroup* group = object->GetPointer<CanvasGroup>();
    if (group && group->IsEnabled() && matches(*group)) return true;
  }
  return false;
}

}  // namespace

DESCRIBE_COMPONENT(CanvasGroup, Component, alpha_, interactable_, blocksInput_)

float CanvasGroup::AlphaOf(const Object& object) {
  float alpha = 1;
  AnyGroupOver(object, [&](const CanvasGroup& group) { return (alpha *= group.alpha_) == 0; });
  return alpha;
}

bool CanvasGroup::IsBehindCover(const Object& object) {
  return AnyGroupOver(object, [](const CanvasGroup& group) { return group.IsCovered(); });
}

void CanvasGroup::SumUp(FrameSum& sum) { sum.Add(alpha_); }

bool CanvasGroup::IsCovered() const {
  if (!IsEnabled() || !cover_ || !cover_->IsActiveInTree() || AlphaOf(*cover_) < 1) return false;
  const Ref<Canvas> canvas = Canvas::Of(*cover_);
  return canvas && canvas->IsShown();
}

bool CanvasGroup::AllowsInteraction(const Object& object) {
  return !AnyGroupOver(object, [](const CanvasGroup& group) { return !group.interactable_; });
}

bool CanvasGroup::LetsInputThrough(const Object& object) {
  return AnyGroupOver(object, [](const CanvasGroup& group) { return !group.blocksInput_; });
}

}  // namespace engine
