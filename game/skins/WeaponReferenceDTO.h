#pragma once

#include "game/skins/WeaponSkinDTO.h"

namespace vexa {

/// One weapon slot of a player.
struct WeaponReferenceDTO : DataTransferObject {
  int id = 0;
  std::optional<int> player_id;
  std::string type;
  std::shared_ptr<WeaponSkinDTO> skin;
};
DESCRIBE(WeaponReferenceDTO, id, player_id, type, skin)

}  // namespace vexa
