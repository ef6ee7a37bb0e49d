#pragma once

#include "engine/core/Object.h"

namespace engine {

/// Tells when what only decorates, such as an `Animator` with `rests="true"`, should come to rest: the screen is then
/// drawn no more, until something moves again.
class Ornaments {
 public:
  /// From 10 s after the last touch or key, and at once on and below what `RestBelow` was given.
  static bool MayRest(const Object& object);
  /// For what lies beneath a dialog. None ends it, and counts like a touch.
  static void RestBelow(Ref<Object> scenery);
};

}  // namespace engine
