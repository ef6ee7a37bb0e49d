/*
 * Sets up a wear range with localized names and counts the skins by wear.
 */
#include "game/skins/filters/SkinFilterWearAndTear_Modal.h"

#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterWearAndTear_Modal, FilterRangeDialog)

void SkinFilterWearAndTear_Modal::Init(Answer callback, const std::vector<Skin>& skinList, int oldFromIndex,
                                       int oldToIndex) {
  ShowRange(std::move(callback), oldFromIndex, oldToIndex, LocalizeHelper::GetWearAndTearName);
  // The index comes from the quality's name here, while Filter compares wearQualityInt; both must
  // number wear alike for the counts to match the list.
  counts->Show(skinList,
               [](const Skin& skin, int index) { return SkinUtility::FindWearIndex(skin.wearQualityName()) == index; });
}

}  // namespace vexa
