#pragma once

#include <string_view>
#include <vector>

#include "game/Engine.h"
#include "game/character/CharacterLocation.h"

namespace vexa {

struct GamerRoomUtils {
  /// A child of that name, or else the first that one of its children has below it; or none.
  static Ref<Object> FindFirstDescendantByName(const Object& parent, std::string_view decendantName);
  /// The active ones below "Locators".
  static std::vector<Ref<CharacterLocation>> FindLocators(const Object& transform);
};

}  // namespace vexa
