/*
 * Fills one row of wear bars: each wear index gets its percentage, its tick and its label.
 */
#include "game/skins/collections/SkinCollectionCompletionBarsElement.h"

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinCollectionCompletionBarsElement, Component, completionBars, rarityLabel, completeCheckmarks,
                   wearLabels)

void SkinCollectionCompletionBarsElement::Init(const std::array<float, 5>& percentages) {
  for (int wear = 0; wear < std::ssize(percentages); ++wear) {
    // All three lists need an entry for each of the five wear indices, because at() throws on a
    // shorter one.
    completionBars.at(wear)->SetValue(percentages[wear]);
    completeCheckmarks.at(wear)->SetActive(percentages[wear] == 100);
    UtilityFunctions::SetLabelTextFromWearIndex(wear, wearLabels.at(wear), true);
  }
}

}  // namespace vexa
