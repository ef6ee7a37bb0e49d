#pragma once

#include <optional>
#include <vector>

#include "engine/core/Random.h"
#include "game/Engine.h"

namespace vexa {

template <class U>
struct LootTableItem {
  U item{};
  float weight = 0;
};

/// Items that are drawn as often as their weights say.
template <class U>
struct LootTable {
  /// From the shared generator; none from an empty table.
  std::optional<U> GetRandomItem() const {
    const float drawn = Random::Shared().Range(0.f, CalculateTotalWeight());
    float sum = 0;
    for (const LootTableItem<U>& entry : _lootTableItems) {
      sum += entry.weight;
      if (drawn <= sum) return entry.item;
    }
    return std::nullopt;
  }

  float CalculateTotalWeight() const {
    float total = 0;
    for (const LootTableItem<U>& entry : _lootTableItems) total += entry.weight;
    return total;
  }

  std::vector<LootTableItem<U>> _lootTableItems;
};

}  // namespace vexa
