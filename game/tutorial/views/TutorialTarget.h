#pragma once

#include <optional>
#include <string>

#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

/// What a step points at, named as scripts name it: "playBtn", "topBar/homeBtn", "holdBtn[0]". It is looked for on the
/// screen as that stands, so a step needs no positions, and fits every window and every change of its page.
class TutorialTarget {
 public:
  explicit TutorialTarget(std::string path = {}) : path(std::move(path)) {}

  bool IsNamed() const { return !path.empty(); }
  /// Where it is seen, in the own coordinates of an object on a canvas. None while it isn't there.
  std::optional<Rect> RectIn(const Object& space);
  /// Whether it is a button that takes no press.
  bool IsDisabled() const;

 private:
  std::string path;
  Ref<Object> found;
};

}  // namespace vexa
