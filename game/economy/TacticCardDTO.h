#pragma once

#include "game/net/DataTransferObject.h"

namespace vexa {

/// A team's card for one zone and side of one map.
struct TacticCardDTO : DataTransferObject {
  int id = 0;
  std::string map;
  std::optional<int> rarity;
  std::string name;
  std::optional<int> risk;
  std::string side;
  std::string zone;
  std::vector<std::string> requirements;
  std::optional<int> level;
  std::optional<int> amount;
  std::optional<int> next_level_cost;
  std::optional<int> next_level_cost_cash;
  std::optional<bool> active;
  std::optional<std::int64_t> last_upgraded;
};
DESCRIBE(TacticCardDTO, id, map, rarity, name, risk, side, zone, requirements, level, amount, next_level_cost,
         next_level_cost_cash, active, last_upgraded)

}  // namespace vexa
