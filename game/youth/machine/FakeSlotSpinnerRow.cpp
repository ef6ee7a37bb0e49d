#include "game/youth/machine/FakeSlotSpinnerRow.h"

#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(FakeSlotSpinnerRow, SlotSpinnerRow)

void FakeSlotSpinnerRow::Init(const SlotRowData& chip) {
  rarityImage->SetSprite(slotChipAtlas->GetSprite(Format("slot_chip_rarity_blur_{0}", chip.rarity)));
}

}  // namespace vexa
