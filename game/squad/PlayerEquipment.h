#pragma once

#include "game/skins/Skin.h"
#include "game/squad/PlayerDTO.h"

namespace vexa {

/// The skins that a player has equipped, and what they are worth.
class PlayerEquipment : public DataAccessObject<PlayerDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  float totalValue() const { return OrEmpty(dto->equipment).total_value; }
  float totalValueInPercent() const { return OrEmpty(dto->equipment).total_value_ptc; }
  /// Where that value stands among all players.
  float percentile() const { return OrEmpty(dto->equipment).top_percent; }

  std::vector<Skin> skins = WrapAll<Skin>(OrEmpty(dto->equipment).skins);
};

}  // namespace vexa
