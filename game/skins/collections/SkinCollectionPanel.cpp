/*
 * Fills a collection's tab from the team's skins. Show gives each tile the copies of its design,
 * then has SetSingleCompletionBar work out one row of bars for each rarity, as the share of
 * designs owned in each wear class.
 */
#include "game/skins/collections/SkinCollectionPanel.h"

#include <set>

#include "engine/ui/Label.h"
#include "game/economy/RarityScale.h"
#include "game/skins/collections/SkinCollectionCompletionBarsElement.h"
#include "game/skins/collections/SkinCollectionsWeaponTile.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinCollectionPanel, Component, weaponTiles, completionBars, collectionName,
                   completionPercentageText)

int SkinCollectionPanel::GetSkinAmountInRarity(int rarity) {
  // The divisor for the bars: 6 designs of rarity 1, 4 each of 2 and 3, and 2 each of 4 and 5.
  if (rarity == 2 || rarity == 3) return 4;
  return rarity == 4 || rarity == 5 ? 2 : 6;
}

void SkinCollectionPanel::Show(const std::vector<Skin>& collectedSkins, float progress) {
  completionPercentageText->SetText(LocalizeHelper::Percent(progress));
  for (const Ref<SkinCollectionsWeaponTile>& tile : weaponTiles) {
    std::vector<Skin> copies;
    std::ranges::copy_if(collectedSkins, std::back_inserter(copies),
                         [&](const Skin& skin) { return skin.typeID() == tile->indexInList; });
    // Tiles without copies are called too, so that they go back to the question mark.
    tile->SetSkins(copies);
  }
  for (int rarity = 1; rarity <= std::ssize(completionBars); ++rarity) SetSingleCompletionBar(collectedSkins, rarity);
}

void SkinCollectionPanel::SetSingleCompletionBar(const std::vector<Skin>& collectedSkins, int rarity) {
  // Sets of type ids, so several copies of a design in the same wear class count once.
  std::array<std::set<int>, 5> designsByWear;
  for (const Skin& skin : collectedSkins)
    if (skin.rarity() == rarity && skin.collectionName() == collectionName)
      designsByWear.at(skin.wearQualityInt()).insert(skin.typeID());

  std::array<float, 5> percentages;
  std::ranges::transform(designsByWear, percentages.begin(), [&](const std::set<int>& designs) {
    // 3 of 4 designs give 75. A full set gives exactly 100, which the row needs for its tick.
    return static_cast<float>(designs.size()) / GetSkinAmountInRarity(rarity) * 100;
  });
  SkinCollectionCompletionBarsElement& row = *completionBars[rarity - 1];
  row.Init(percentages);
  // The label takes the rarity from 0, the color takes it from 1.
  UtilityFunctions::SetLabelTextFromRarity(rarity - 1, row.rarityLabel);
  row.rarityLabel->SetColor(RarityScale::ColorOf(rarity));
}

}  // namespace vexa
