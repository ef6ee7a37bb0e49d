#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/character/CharacterLocationType.h"

namespace vexa {

struct CharacterLocationOffset {
  CharacterLocationType characterLocation = CharacterLocationType::Standing;
  Vec3 offset{0};
};
DESCRIBE(CharacterLocationOffset, characterLocation, offset)

/// How far from its locator each pose begins, along the world's axes.
class CharacterLocationOffsets : public Component {
  COMPONENT(CharacterLocationOffsets)

 public:
  /// That of the first entry for this pose; none is no offset.
  Vec3 GetPositionOffset(CharacterLocationType locationType) const;

  std::vector<CharacterLocationOffset> offsets;
};

}  // namespace vexa
