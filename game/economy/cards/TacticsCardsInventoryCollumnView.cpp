#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"

#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "game/economy/RarityScale.h"
#include "game/economy/cards/CardDetailsPage.h"
#include "game/economy/cards/TacticCardFace.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticsCardsInventoryCollumnView, Component, collumnButton, VisualsParentObject, tCardParent,
                   ctCardParent, tFrameTextures, ctFrameTexture, mapTextures, tMaterialTemplate, ctMaterialTemplate)

void TacticsCardsInventoryCollumnView::SetData(const TacticCardsInventoryCollumnData& data, Ref<GamePage> page) {
  tacticCardData = data.tacticCardData;
  indexInList = data.index;
  active = tacticCardData->active();
  if (page) {
    parent = page;
    collumnButton->SetupWithoutTextChanges({this, &TacticsCardsInventoryCollumnView::OpenDetails});
  }

  const bool terrorist = tacticCardData->side() == TacticCard::TacticSide::Terrorist;
  tCardParent->SetActive(terrorist);
  ctCardParent->SetActive(!terrorist);
  SetMaterial(terrorist);
  (terrorist ? tCardParent : ctCardParent)->Show(*tacticCardData);
  VisualsParentObject->SetActive(true);
}

void TacticsCardsInventoryCollumnView::OpenDetails() {
  // A copy, since the page may fill this view anew.
  if (auto* page = dynamic_cast<CardDetailsPage*>(parent.Get())) page->ShowCardDetails(TacticCard(*tacticCardData));
}

void TacticsCardsInventoryCollumnView::SetMaterial(bool terrorist) {
  const Ref<Material> material = (terrorist ? tMaterialTemplate : ctMaterialTemplate)->Copy();
  material->SetTexture("_MainTex",
                       terrorist ? GetTRarityFrame(tacticCardData->rarity()) : Ref<Texture>(ctFrameTexture));
  material->SetTexture("_Map", GetMapBG(tacticCardData->mapID()));
  material->SetColor("_MapColorizer", ColorUtility::Instance().GetColor("MapColorizer_" + tacticCardData->mapID()));
  (terrorist ? tCardParent : ctCardParent)->backgroundImg->SetMaterial(material);
}

Ref<Texture> TacticsCardsInventoryCollumnView::GetTRarityFrame(int rarity) const {
  return RarityScale::EntryOf(tFrameTextures, rarity);
}

Ref<Texture> TacticsCardsInventoryCollumnView::GetMapBG(std::string_view mapKey) const {
  const Ref<Sprite> picture = mapTextures->GetSprite(Format("modal_bg_blurred_{0}", mapKey));
  return picture ? picture->GetTexture() : nullptr;
}

}  // namespace vexa
