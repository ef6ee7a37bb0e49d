/*
 * Shows one design of a collection. SetSkins resets the tile, marks the owned wear classes and
 * describes the rarest copy; SetIcon then asks for the picture, at most once after each SetSkins.
 */
#include "game/skins/collections/SkinCollectionsWeaponTile.h"

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/RarityScale.h"
#include "game/skins/collections/SkinCollectionWearAndTearDots.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinCollectionsWeaponTile, WeaponTile, indexInList, questionMark, skinCollectionWearAndTearDots,
                   removeTypeLabel)

namespace {

/// The tile shows the plate scaled down, but a name must stay readable.
constexpr float kNameSize = 20, kLeastNameSize = 16.8f;

}  // namespace

void SkinCollectionsWeaponTile::SetSkins(const std::vector<Skin>& skinsOfThisTypeID) {
  hidden = skinsOfThisTypeID.empty();
  iconInitialized = false;
  HidePicture();
  questionMark->SetActive(hidden);
  rarityHeader->SetActive(!hidden);
  rarityGlow->SetActive(!hidden);
  typeLabel->SetActive(!hidden && !removeTypeLabel);

  // Done before the early return, so that a tile without copies clears its dots.
  SkinCollectionWearAndTearDots::Owned owned = {};
  for (const Skin& skin : skinsOfThisTypeID) owned.at(skin.wearQualityInt()) = true;
  skinCollectionWearAndTearDots->SetupDots(owned);
  if (hidden) return;

  // The list must not be empty for max, which the return above ensures. Among equally rare copies
  // the first is taken.
  const Skin& skin = skinData.emplace(std::ranges::max(skinsOfThisTypeID, {}, &Skin::rarity));
  SetRarityHeader(skin.rarity());
  nameLabel->SetFontSize(kNameSize);
  nameLabel->SetMinFontSize(kLeastNameSize);
  nameLabel->SetText(skin.name());
  typeLabel->SetText(skin.weaponSubtype);
  rarityGlow->SetColor(RarityScale::ColorOf(skin.rarity()).WithAlpha(rarityGlow->GetColor().a));
}

void SkinCollectionsWeaponTile::SetIcon() {
  // A hidden tile stops at the first test, so the call doesn't use up its one request.
  if (!hidden && !std::exchange(iconInitialized, true)) ShowPicture(nullptr);
}

}  // namespace vexa
