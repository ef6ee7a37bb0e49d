/*
 * Searches an object tree by name, and uses that to collect the character places of a room.
 */
#include "game/gameroom/older/GamerRoomUtils.h"

#include "engine/core/Object.h"

namespace vexa {

Ref<Object> GamerRoomUtils::FindFirstDescendantByName(const Object& parent, std::string_view decendantName) {
  if (const Ref<Object> child = parent.Find(decendantName)) return child;
  // Each child's whole branch is searched before the next child's, so a deep match in the first
  // branch wins over a shallower one in the second.
  for (const Ref<Object>& child : parent.Children())
    if (const Ref<Object> found = FindFirstDescendantByName(*child, decendantName)) return found;
  return {};
}

std::vector<Ref<CharacterLocation>> GamerRoomUtils::FindLocators(const Object& transform) {
  const Ref<Object> locators = FindFirstDescendantByName(transform, "Locators");
  return locators ? locators->GetAllBelow<CharacterLocation>() : std::vector<Ref<CharacterLocation>>();
}

}  // namespace vexa
