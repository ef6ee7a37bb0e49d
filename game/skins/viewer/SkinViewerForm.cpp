/*
 * Fills one form of the viewer from a skin, using the rarity's colour for both the label and the
 * glow.
 */
#include "game/skins/viewer/SkinViewerForm.h"

#include "game/economy/RarityScale.h"
#include "game/skins/Skin.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/models/WeaponStand.h"
#include "game/skins/tiles/RarityHeader.h"
#include "game/skins/tiles/StarSteppedProgressBar.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinViewerForm, Component, rarityHeader, weaponNameTxt, rarityTxt, wearAndTearQualityTxt,
                   wearAndTear, rarityGlow, weaponStand)

void SkinViewerForm::Show(const Skin& skin, const Object& modelWithSkin) {
  const Color color = RarityScale::ColorOf(skin.rarity());
  RarityHeader::ReplaceForSkin(rarityHeader, skin.rarity())->SetText(skin.name());
  weaponNameTxt->SetText(skin.weaponSubtype);
  // The names are indexed from zero, so the nearest rarity 3 takes name 2.
  rarityTxt->SetText(LocalizeHelper::GetRarityName(RarityScale::Nearest(skin.rarity()) - 1));
  rarityTxt->SetColor(color);
  // Takes the rarity's colour but keeps the glow's own transparency.
  rarityGlow->SetColor(color.WithAlpha(rarityGlow->GetColor().a));
  wearAndTearQualityTxt->SetText(SkinUtility::GetWearQualityNameAsString(skin.wearQualityInt()));
  wearAndTear->Init(skin.wearQualityName());
  // The stand needs its own copy, since the viewer destroys the model it passed once the form is
  // filled.
  weaponStand->Show(modelWithSkin.Clone()->Get<ModelReferenceScript>(), skin.weaponSubtype);
}

}  // namespace vexa
