/*
 * Writes one count into its label and mutes the colour at zero, so that choices which would list
 * nothing look different.
 */
#include "game/economy/lists/FilterCounts.h"

#include "engine/assets/Styles.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterCounts, Component, amountTexts)

void FilterCounts::ShowCount(int index, std::ptrdiff_t count) {
  amountTexts[index]->SetText(Localization::Instance().FormatNumber(static_cast<double>(count)));
  amountTexts[index]->SetColor(Styles::Color(count > 0 ? "text" : "text-muted"));
}

}  // namespace vexa
