#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// The figures beside a dialog's choices, which tell how many items each would list.
class FilterCounts : public Component {
  COMPONENT(FilterCounts)

 public:
  /// Each label counts the items for which `fits(item, its index)` holds.
  void Show(const auto& items, const auto& fits) {
    for (int index = 0; index < std::ssize(amountTexts); ++index)
      ShowCount(index, std::ranges::count_if(items, [&](const auto& item) { return fits(item, index); }));
  }

 private:
  void ShowCount(int index, std::ptrdiff_t count);

  std::vector<Needed<Label>> amountTexts;
};

}  // namespace vexa
