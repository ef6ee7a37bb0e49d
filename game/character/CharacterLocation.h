#pragma once

#include "engine/core/Component.h"
#include "game/character/CharacterLocationType.h"

namespace engine {
class Texture;
}

namespace vexa {

class CharacterLocationOffsets;

/// A place where a character stands or sits, with its pose and its light: `<use template="Characters/Location"/>`.
class CharacterLocation : public Component {
  COMPONENT(CharacterLocation)

 public:
  /// Moves, turns and poses him; his parent, scale and layer stay. The light follows once his shirt has its picture,
  /// if this place is on until then.
  void Place(const Ref<Object>& character);

 private:
  Task SetLightingMatCap(Ref<Object> character);

  Needed<Texture> _quadMatcapTexture;
  CharacterLocationType _locationType = CharacterLocationType::Standing;
  Needed<CharacterLocationOffsets> _offsets;
};

}  // namespace vexa
