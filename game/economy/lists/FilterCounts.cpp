#include "game/economy/lists/FilterCounts.h"

#include "engine/assets/Styles.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterCounts, Component, amountTexts)

void FilterCounts::ShowCount(int index, std::ptrdiff_t count) {
  amountTexts[index]->SetText(std::to_string(count));
  amountTexts[index]->SetColor(Styles::Color(count > 0 ? "text" : "text-muted"));
}

}  // namespace vexa
