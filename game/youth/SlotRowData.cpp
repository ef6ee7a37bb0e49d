#include "game/youth/SlotRowData.h"

#include "engine/core/Random.h"

namespace vexa {

SlotRowData SlotRowData::GetRandomSlotRowData() {
  Random& random = Random::Shared();
  return {.skillType = random.Range(1, 13), .value = random.Range(1, 6), .rarity = random.Range(1, 6)};
}

}  // namespace vexa
