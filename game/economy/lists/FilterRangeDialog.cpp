/*
 * Prepares two rows of toggles, one for each end of a range, and reads both back as the answer.
 * Both rows take their captions from the same function, so an index means the same in either.
 */
#include "game/economy/lists/FilterRangeDialog.h"

#include "game/economy/lists/FilterRadioRow.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterRangeDialog, FilterDialog, counts, fromRadioButtons, toRadioButtons)

void FilterRangeDialog::ShowRange(Answer callback, int oldFromIndex, int oldToIndex,
                                  std::string (*captionOf)(int index)) {
  OnClickCallback = std::move(callback);
  fromRadioButtons->SetCaptions(captionOf);
  toRadioButtons->SetCaptions(captionOf);
  fromRadioButtons->Choose(oldFromIndex);
  toRadioButtons->Choose(oldToIndex);
}

FilterDialog::Choice FilterRangeDialog::Chosen() const {
  return {fromRadioButtons->Chosen(), toRadioButtons->Chosen()};
}

}  // namespace vexa
