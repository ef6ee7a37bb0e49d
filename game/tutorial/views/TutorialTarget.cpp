#include "game/tutorial/views/TutorialTarget.h"

#include "engine/platform/Finder.h"
#include "engine/ui/Canvas.h"

namespace vexa {

std::optional<Rect> TutorialTarget::RectIn(const Object& space) {
  if (path.empty()) return {};
  if (!found || !found->IsActiveInTree()) {
    const std::vector<Ref<Object>> matches = finder::FindAll(path);
    if (matches.empty()) return {};
    found = matches.front();
  }

  const auto corner = [&](Vec2 share) -> std::optional<Vec2> {
    const std::optional<Vec2> point = finder::ScreenPoint(*found, share);
    return point ? Canvas::Of(space)->ScreenToLocal(*point, space) : std::nullopt;
  };
  const std::optional<Vec2> first = corner(Vec2(0)), second = corner(Vec2(1));
  if (!first || !second) return {};
  return Rect{glm::min(*first, *second), glm::max(*first, *second)};
}

}  // namespace vexa
