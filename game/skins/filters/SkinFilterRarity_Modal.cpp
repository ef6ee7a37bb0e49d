/*
 * Sets up a rarity range with localized names and counts the skins by rarity.
 */
#include "game/skins/filters/SkinFilterRarity_Modal.h"

#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterRarity_Modal, FilterRangeDialog)

void SkinFilterRarity_Modal::Init(Answer callback, const std::vector<Skin>& skinList, int oldFromIndex,
                                  int oldToIndex) {
  ShowRange(std::move(callback), oldFromIndex, oldToIndex, LocalizeHelper::GetRarityName);
  // Indices start at 0 but rarities at 1, so index 2 counts skins of rarity 3.
  counts->Show(skinList, [](const Skin& skin, int index) { return skin.rarity() == index + 1; });
}

}  // namespace vexa
