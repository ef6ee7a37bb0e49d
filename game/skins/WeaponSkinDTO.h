#pragma once

#include "engine/core/Json.h"
#include "game/net/DataTransferObject.h"

namespace vexa {

/// One owned or offered copy of a weapon skin.
struct WeaponSkinDTO : DataTransferObject {
  int id = 0;
  int type_id = 0;  ///< the design, which many copies share
  std::string name;
  std::string category;
  std::string weapon;
  std::string side;
  std::string collection;
  int collection_id = 0;
  int rarity = 0;
  double wear = 0;
  std::string wear_quality;
  int value = 0;
  std::vector<double> offset;
  std::vector<double> stretch;
  SharedJson textures;  ///< file names under "d", "n" and "w"
  int team_id = 0;
  int player_id = 0;
  std::int64_t time_acquired = 0;

  // In the store only.
  std::optional<std::int64_t> price;
  std::optional<std::int64_t> expires_in;
  std::optional<bool> can_purchase;
};
DESCRIBE(WeaponSkinDTO, id, type_id, name, category, weapon, side, collection, collection_id, rarity, wear,
         wear_quality, value, offset, stretch, textures, team_id, player_id, time_acquired, price, expires_in,
         can_purchase)

}  // namespace vexa
