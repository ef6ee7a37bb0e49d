#pragma once

#include "game/economy/lists/FilterCounts.h"
#include "game/economy/lists/FilterDialog.h"

namespace vexa {

/// Offers buttons that answer at once, with their index and 0. "All" and the cross answer `allIndex` and 1.
class FilterPickDialog : public FilterDialog {
  COMPONENT(FilterPickDialog)

 public:
  void Pick(int index) { Tell({index, 0}); }

 protected:
  Needed<FilterCounts> counts;

 private:
  Choice Chosen() const override { return {allIndex, 1}; }

  int allIndex = 0;
};

}  // namespace vexa
