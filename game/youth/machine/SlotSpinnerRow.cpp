#include "game/youth/machine/SlotSpinnerRow.h"

#include "engine/core/Text.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SlotSpinnerRow, Component, rarityImage, slotChipAtlas, textParent, skillUpAmountTxt, skillUpNameTxt,
                   rarityNameTxt, skillIcon, skillIcons)

void SlotSpinnerRow::Init(const SlotRowData& chip) {
  rarityImage->SetSprite(slotChipAtlas->GetSprite(Format("slot_chip_rarity_{0}", chip.IsEmpty() ? 0 : chip.rarity)));
  textParent->SetActive(!chip.IsEmpty());
  if (chip.IsEmpty()) return;
  skillUpAmountTxt->SetText(Format("+{0}", chip.value));
  skillUpNameTxt->SetText(LocalizeHelper::GetTalentName(chip.skillType));
  rarityNameTxt->SetText(LocalizeHelper::GetRarityName(chip.rarity - 1));
  skillIcon->SetSprite(skillIcons.at(chip.skillType - 1));
}

}  // namespace vexa
