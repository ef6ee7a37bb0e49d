/*
 * Fills the dialog with the old name and equipped index, counts the skins by MatchesEquipped, and
 * packs the new input into a Choice.
 */
#include "game/skins/filters/SkinFilterMore_Modal.h"

#include "engine/ui/InputField.h"
#include "game/economy/lists/FilterCounts.h"
#include "game/economy/lists/FilterRadioRow.h"
#include "game/skins/filters/SkinFiltering.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterMore_Modal, FilterDialog, inputField, equippedRadioButtons, counts, ClearName)

void SkinFilterMore_Modal::Init(Answer callback, const std::vector<Skin>& skinList, std::string oldName,
                                int oldEquippedIndex) {
  OnClickCallback = std::move(callback);
  inputField->SetText(std::move(oldName));
  equippedRadioButtons->Choose(oldEquippedIndex);
  counts->Show(skinList, SkinFiltering::MatchesEquipped);
}

void SkinFilterMore_Modal::ClearName() { inputField->SetText(""); }

// The middle 0 is toIndex, which the bar's More handler does not read; the equipped index travels
// as fromIndex.
FilterDialog::Choice SkinFilterMore_Modal::Chosen() const {
  return {equippedRadioButtons->Chosen(), 0, inputField->Text()};
}

}  // namespace vexa
