#pragma once

#include "engine/core/Json.h"
#include "game/net/DataAccessObject.h"
#include "game/viewer/MatchTypes.h"

namespace vexa {

struct MapRoundInfoDTO : DataTransferObject {
  int winner = 0;
  std::string win_type;
  int t = 0;
  SharedJson equipment_value;  ///< by team number
  SharedJson player_cash;      ///< by player id
  SharedJson player_weapons;   ///< by player id
};
DESCRIBE(MapRoundInfoDTO, winner, win_type, t, equipment_value, player_cash, player_weapons)

/// How a round began and who won it. Teams are numbered 1 and 2.
class MapRoundInfoDAO : public DataAccessObject<MapRoundInfoDTO> {
 public:
  /// Throws `JsonError` when one of the three tables is of the wrong kind.
  explicit MapRoundInfoDAO(std::shared_ptr<MapRoundInfoDTO> record);

  int winner() const { return dto->winner; }
  const std::string& winTypeString() const { return dto->win_type; }
  RoundTypes winType() const;
  /// The team that attacks.
  int terrorist() const { return dto->t; }
  int team1EquipmentValue() const { return EquipmentValue.empty() ? 0 : EquipmentValue[0]; }
  int team2EquipmentValue() const { return EquipmentValue.empty() ? 0 : EquipmentValue[1]; }

  /// Team 1's, then team 2's; empty when the round doesn't tell.
  std::vector<int> EquipmentValue;
  /// In the order they came; `playerCash[i]` belongs to `playerIDs[i]`.
  std::vector<int> playerIDs, playerCash;
  /// Weapon reference ids, by player id.
  std::map<int, std::vector<int>> playerWeapons;
};

}  // namespace vexa
