#pragma once

#include "game/economy/TacticCardDTO.h"
#include "game/net/DataAccessObject.h"

namespace vexa {

/// A tactic card, as every screen reads it. Only `active` ever changes: an upgrade brings a new record.
class TacticCard : public DataAccessObject<TacticCardDTO> {
 public:
  MEMBER_ENUM(TacticSide, Terrorist, CounterTerrorist);

  using DataAccessObject::DataAccessObject;

  /// "dust2" → "Dust 2", whose term is "Game/Dust 2"; empty for an unknown key.
  static std::string GetMapName(std::string_view mapKey);
  static TacticSide GetTacticSide(std::string_view side);

  int id() const { return dto->id; }
  /// The name to show is the term "TacticCards/" and this.
  const std::string& name() const { return dto->name; }
  const std::string& mapID() const { return dto->map; }
  std::string map() const { return GetMapName(dto->map); }
  const std::string& zone() const { return dto->zone; }
  TacticSide side() const { return GetTacticSide(dto->side); }
  /// Skill keys, in the order in which they are shown.
  const std::vector<std::string>& requirements() const { return dto->requirements; }
  /// 1 (common) to 5, unchecked.
  int rarity() const { return dto->rarity.value_or(1); }
  /// 1 (low) to 3, unchecked.
  int risk() const { return dto->risk.value_or(1); }
  /// Whether the team's match tactics use it.
  bool active() const { return dto->active.value_or(false); }

  int level() const { return dto->level.value_or(1); }
  /// Copies collected, of the `nextLevelCost` that the next level takes.
  int amount() const { return dto->amount.value_or(0); }
  int nextLevelCost() const { return dto->next_level_cost.value_or(0); }
  int nextLevelCostCash() const { return dto->next_level_cost_cash.value_or(0); }
  std::int64_t lastUpgraded() const { return dto->last_upgraded.value_or(0); }
  /// Whether there is a next level, not whether the team can pay for it.
  bool CanBeUpgraded() const { return dto->next_level_cost && dto->next_level_cost_cash; }
  /// Whether only the cash may be missing.
  bool HasCopiesToUpgrade() const { return CanBeUpgraded() && amount() >= nextLevelCost(); }
};

}  // namespace vexa
