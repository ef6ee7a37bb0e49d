/*
 * Asks the parent for a direct match before descending depth first, and returns an empty reference
 * if no level has one.
 */
#include "game/ui/effects/TransformUtils.h"

namespace vexa {

Ref<Object> TransformUtils::SearchForChildRecursively(const Object& parent, std::string_view childName) {
  if (Ref<Object> found = parent.Find(childName)) return found;
  for (const Object* child : parent.ChildPointers())
    if (Ref<Object> found = SearchForChildRecursively(*child, childName)) return found;
  return {};
}

}  // namespace vexa
