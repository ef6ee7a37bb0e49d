#include "engine/ui/Layout.h"

#include <algorithm>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/ui/FitToContent.h"
#include "engine/ui/LayoutGroup.h"

namespace engine {
namespace {

/// A layout is a tree of groups, each placed by the one above it. Nothing outside depends on what happens in it.
Object& RootOf(Object& object) {
  Object* root = &object;
  for (Object* parent; (parent = root->ParentPointer()); root = parent)
    if (!EnabledOn<LayoutGroup>(*parent) || !LayoutGroup::Places(*root)) break;
  return *root;
}

int DepthOf(const Object& object) { return object.ParentPointer() ? DepthOf(*object.ParentPointer()) + 1 : 0; }

}  // namespace

/// The layouts that are out of date. The first controller on a layout's root carries the marks for all of it.
class LayoutQueue : public Entity {
 public:
  LayoutQueue() { App::Current().At(Phase::Layout).Add(this, &LayoutQueue::UpdateQueued); }

  static void Invalidate(Object& root) {
    LayoutController* controller = EnabledOn<LayoutController>(root);
    if (!controller) return;
    controller->stale_ = true;
    if (controller->queued_ || !root.IsActiveInTree()) return;
    controller->queued_ = true;
    PerApp<LayoutQueue>().waiting_.push_back(controller);
  }

  static void UpdateIfStale(Object& root) {
    LayoutController* controller = EnabledOn<LayoutController>(root);
    if (!controller || !controller->stale_ || controller->arranging_) return;
    // Cleared first: what a handler of the new sizes changes meanwhile asks for another pass.
    controller->stale_ = false;
    controller->arranging_ = true;
    const auto name = [&] { return "the layout of " + root.Path(); };
    Guard(name, [&] {
      for (Dimension dimension : {Horizontal, Vertical}) {
        if (FitToContent* fitter = EnabledOn<FitToContent>(root)) fitter->Fit(dimension);
        ArrangeFrom(root, dimension);
      }
    });
    controller->arranging_ = false;
  }

  static bool IsArranging(const Object& root) {
    const LayoutController* controller = EnabledOn<LayoutController>(root);
    return controller && controller->arranging_;
  }

 private:
  static void ArrangeFrom(Object& object, Dimension dimension) {
    LayoutGroup* group = EnabledOn<LayoutGroup>(object);
    if (!group) return;
    group->Arrange(dimension);
    for (Object* child : group->PlacedChildren()) ArrangeFrom(*child, dimension);
  }

  void UpdateQueued() {
    // One layout may resize another that is stretched below it. Two that resize each other go on in the next frame.
    constexpr int kMostRounds = 8;
    for (int round = 0; round < kMostRounds && !waiting_.empty(); ++round) {
      std::vector<Ref<LayoutController>> due = std::exchange(waiting_, {});
      std::erase(due, Ref<LayoutController>());
      std::ranges::stable_sort(due, {}, [](const auto& controller) { return DepthOf(controller->GetObject()); });
      for (const Ref<LayoutController>& controller : due) {
        controller->queued_ = false;
        if (controller->IsActiveInTree()) UpdateIfStale(RootOf(controller->GetObject()));
      }
    }
  }

  std::vector<Ref<LayoutController>> waiting_;
};

void Layout::Invalidate(Object& object) { LayoutQueue::Invalidate(RootOf(object)); }

bool Layout::IsArranging(Object& object) { return LayoutQueue::IsArranging(RootOf(object)); }

void Layout::UpdateNow(Object& object) {
  // From the top down: a layout above may give the size over which this one is stretched.
  std::vector<Ref<Object>> roots;
  for (Object* above = &object; above; above = roots.back()->ParentPointer()) roots.push_back(&RootOf(*above));
  std::ranges::reverse(roots);
  object.Search(Inactive::Skip, [&](Object& below) {
    if (EnabledOn<LayoutController>(below) && &RootOf(below) == &below) roots.push_back(&below);
    return false;
  });
  for (const Ref<Object>& root : roots)
    if (root) LayoutQueue::UpdateIfStale(*root);
}

}  // namespace engine
