/*
 * Finds an object by its path and gives its rectangle in another object's coordinates, by way of
 * the screen, since the two may be on different canvases. The object found is kept while it is
 * active in the tree; after that the path is searched again and the first match is taken.
 */
#include "game/tutorial/views/TutorialTarget.h"

#include "engine/driving/Finder.h"
#include "engine/ui/Canvas.h"
#include "game/ui/toolkit/buttons/ButtonClickBehaviour.h"

namespace vexa {

std::optional<Rect> TutorialTarget::RectIn(const Object& space) {
  if (path.empty()) return {};
  if (!found || !found->IsActiveInTree()) {
    const std::vector<Ref<Object>> matches = finder::FindAll(path);
    if (matches.empty()) return {};
    found = matches.front();
  }

  const Ref<Canvas> canvas = Canvas::Of(*found);
  if (!canvas) return {};
  const auto corner = [&](Vec2 local) {
    return Canvas::Of(space)->ScreenToLocal(canvas->ViewOf(*found).WorldToScreen(found->PointToWorld({local, 0})),
                                            space);
  };
  const std::optional<Vec2> first = corner(found->LocalRect().min), second = corner(found->LocalRect().max);
  if (!first || !second) return {};
  // The corners may change order on the way, so they are sorted again: (5, 4) and (2, 9) become
  // (2, 4) to (5, 9).
  return Rect{glm::min(*first, *second), glm::max(*first, *second)};
}

// Goes by the object that RectIn found last; until it has found one, the answer is false.
bool TutorialTarget::IsDisabled() const {
  const Ref<ButtonClickBehaviour> button = found ? found->Get<ButtonClickBehaviour>() : nullptr;
  return button && !button->isInteractable;
}

}  // namespace vexa
