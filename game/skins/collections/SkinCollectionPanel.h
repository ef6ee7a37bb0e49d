#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/skins/Skin.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

class SkinCollectionCompletionBarsElement;
class SkinCollectionsWeaponTile;

/// What one collection's tab shows: its designs, its bars and its percentage.
class SkinCollectionPanel : public Component {
  COMPONENT(SkinCollectionPanel)

 public:
  /// How many designs of a rarity a collection has.
  static int GetSkinAmountInRarity(int rarity);

  /// `collectedSkins` are those of all collections: tiles take theirs by type id, bars by the collection's name.
  void Show(const std::vector<Skin>& collectedSkins, float progress);

  std::vector<Needed<SkinCollectionsWeaponTile>> weaponTiles;
  /// From common to legendary.
  std::vector<Needed<SkinCollectionCompletionBarsElement>> completionBars;

 private:
  void SetSingleCompletionBar(const std::vector<Skin>& collectedSkins, int rarity);

  std::string collectionName;
  Needed<Label> completionPercentageText;
};

}  // namespace vexa
