#pragma once

#include "game/economy/lists/FilterCounts.h"
#include "game/economy/lists/FilterDialog.h"

namespace vexa {

class FilterRadioRow;

/// Asks for both ends of a range on a scale of five. It answers them as they were chosen, in either order.
class FilterRangeDialog : public FilterDialog {
  COMPONENT(FilterRangeDialog)

 protected:
  void ShowRange(Answer callback, int oldFromIndex, int oldToIndex, std::string (*captionOf)(int index));

  Needed<FilterCounts> counts;

 private:
  Choice Chosen() const override;

  Needed<FilterRadioRow> fromRadioButtons, toRadioButtons;
};

}  // namespace vexa
