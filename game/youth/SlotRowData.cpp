#include "game/youth/SlotRowData.h"

#include "engine/core/Random.h"

namespace vexa {

SlotRowData SlotRowData::GetRandomSlotRowData() {
  Random& random = Random::Shared();
  return {.skillType = random.Range(1, 13), .value = random.Range(1, 6), .rarity = random.Range(1, 6)};
}

SlotRowData VisibleChip(const SlotColumn& column, int row) {
  return row + 1 < std::ssize(column) ? column[row + 1] : SlotRowData();
}

}  // namespace vexa
