#pragma once

#include <string_view>

#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

class TransformUtils {
 public:
  /// A child of this name or path; or else the same search in each child, in order. Unlike `Object::FindBelow`, it
  /// prefers a child to anything that lies deeper below an earlier one.
  static Ref<Object> SearchForChildRecursively(const Object& parent, std::string_view childName);
};

}  // namespace vexa
