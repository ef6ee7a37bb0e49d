#pragma once

#include "game/skins/Skin.h"
#include "game/skins/WeaponReferenceDTO.h"
#include "game/viewer/MatchTypes.h"

namespace vexa {

/// A player's weapon slot, with the skin that is on it.
class WeaponReference : public DataAccessObject<WeaponReferenceDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int ID() const { return dto->id; }
  int playerID() const { return dto->player_id.value_or(0); }
  const std::string& typeString() const { return dto->type; }

  /// `none` for a weapon that this version doesn't know.
  MatchTypes::Weapon_Type type = WeaponOf(dto->type);
  std::optional<Skin> skin = WrapIfPresent<Skin>(dto->skin);

 private:
  static MatchTypes::Weapon_Type WeaponOf(std::string_view typeString);
};

}  // namespace vexa
