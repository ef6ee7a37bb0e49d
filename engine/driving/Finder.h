#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

// How the driver looks at the scene. Only what is active, and not on a canvas that is turned off, counts as there.

namespace engine::finder {

/// All that a path names, in tree order; `Driver` tells how one is written.
std::vector<Ref<Object>> FindAll(std::string_view path);
/// One line on why a path names nothing.
std::string WhyNotFound(std::string_view path);

/// What the labels on and below `root` (none: the scene) say to a reader, in tree order. Those that are empty, turned
/// off or faded out are left out.
std::vector<std::string> Texts(const Object* root);
/// The names and texts on and below `root` (none: the scene), a line each, indented.
std::string Outline(const Object* root);

/// Where a point of its rectangle is on the screen; (0.5, 0.5) is its middle. None when no camera shows it there.
std::optional<Vec2> ScreenPoint(const Object& object, Vec2 share = Vec2(0.5f));
/// A point at which a finger reaches it: its middle if that is free.
std::optional<Vec2> ReachablePoint(const Object& object);
/// One line on why there is none.
std::string WhyNotReachable(const Object& object);

}  // namespace engine::finder
