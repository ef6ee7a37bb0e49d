/*
 * Finds a pose's offset by searching the list from the front, so an earlier entry hides later ones
 * for the same pose.
 */
#include "game/character/CharacterLocationOffsets.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(CharacterLocationOffsets, Component, offsets)

Vec3 CharacterLocationOffsets::GetPositionOffset(CharacterLocationType locationType) const {
  const auto entry = std::ranges::find(offsets, locationType, &CharacterLocationOffset::characterLocation);
  return entry == offsets.end() ? Vec3(0) : entry->offset;
}

}  // namespace vexa
