#include "game/skins/tiles/SkinHolder.h"

#include "engine/ui/RawImage.h"
#include "game/economy/RarityScale.h"
#include "game/skins/models/WeaponPlacement.h"
#include "game/skins/tiles/RarityHeader.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinHolder, Component, skinType, skinIcon, unselectedIcon, wearAndTearDots, rarityHeader,
                   VisualsParentObject, buttonBackground, weaponShadow, weaponShadowSmall, rarityGlow)

void SkinHolder::SetData(Ref<Texture> weaponTexture, const Skin& skin, bool useBackground) {
  skinIcon->SetTexture(std::move(weaponTexture));
  SetData(skin);
  if (!useBackground) buttonBackground->SetActive(false);
}

void SkinHolder::SetData(const Skin& skin) {
  data = skin;
  skinIcon->SetActive(true);
  nameLabel = RarityHeader::ReplaceForSkin(rarityHeader, skin.rarity());
  nameLabel->SetText(skin.name());
  wearAndTearDots->SetActive(true);
  wearAndTearDots->Init(skin.wearQualityName());
  if (unselectedIcon) unselectedIcon->SetActive(false);
  if (rarityGlow) rarityGlow->SetColor(RarityScale::ColorOf(skin.rarity()).WithAlpha(rarityGlow->GetColor().a));

  if (weaponShadow && weaponShadowSmall) {
    const bool isBig =
        skin.weaponSubtype == "MAC10" || WeaponPlacement::Of(skin.weaponSubtype).shadow == WeaponPlacement::Shadow::Big;
    weaponShadow->SetActive(isBig);
    weaponShadowSmall->SetActive(!isBig);
  }
  VisualsParentObject->SetActive(true);
}

void SkinHolder::ClearData() {
  data.reset();
  skinIcon->SetTexture(nullptr);
  rarityHeader->SetActive(false);
  buttonBackground->SetActive(true);
  if (unselectedIcon) unselectedIcon->SetActive(true);
  VisualsParentObject->SetActive(false);
}

void SkinHolder::Hide() {
  buttonBackground->SetActive(false);
  VisualsParentObject->SetActive(false);
}

}  // namespace vexa
