#include "game/viewer/MapRoundInfoDAO.h"

#include "game/net/JsonUtility.h"
#include "game/net/KeyTable.h"
#include "game/net/Required.h"

namespace vexa {
namespace {

template <class Table>
Table ReadTable(const SharedJson& json, std::string_view field) {
  return json ? Within(field, [&] { return Read<Table>(*json); }) : Table();
}

}  // namespace

MapRoundInfoDAO::MapRoundInfoDAO(std::shared_ptr<MapRoundInfoDTO> record) : DataAccessObject(std::move(record)) {
  if (JsonUtility::NotNull(dto->equipment_value)) {
    auto byTeam = ReadTable<std::map<std::string, int>>(dto->equipment_value, "equipment_value");
    EquipmentValue = {byTeam["1"], byTeam["2"]};
  }
  for (const auto& [id, cash] : ReadTable<std::vector<std::pair<int, int>>>(dto->player_cash, "player_cash")) {
    playerIDs.push_back(id);
    playerCash.push_back(cash);
  }
  playerWeapons = ReadTable<decltype(playerWeapons)>(dto->player_weapons, "player_weapons");
}

RoundTypes MapRoundInfoDAO::winType() const {
  using enum RoundTypes;
  constexpr KeyRow<RoundTypes> kKeys[] = {
      {"BOMB_EXPLODE", Explode}, {"AVERTED", Diffuse}, {"BOMB_DEFUSE", Diffuse}, {"KILL", Kill}, {"TIMEOUT", Timeout}};
  return MeaningOf(kKeys, dto->win_type, None);
}

}  // namespace vexa
