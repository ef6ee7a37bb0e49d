#include "game/skins/tiles/RarityHeader.h"

#include "engine/assets/Template.h"
#include "game/economy/RarityScale.h"
#include "game/skins/SkinUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(RarityHeader, Component, mainText)

Ref<RarityHeader> RarityHeader::Replace(Ref<Object>& header, int rarity) {
  const std::string path = SkinUtility::GetRarityHeaderPath(RarityScale::Nearest(rarity));
  const Ref<Object> old = std::exchange(header, Template::Load(path)->Instantiate(header->Parent()));
  header->SetSiblingIndex(old->SiblingIndex());
  header->SetAnchors(old->AnchorMin(), old->AnchorMax());
  header->SetPivot(old->Pivot());
  header->SetSizeDelta(old->SizeDelta());
  header->SetAnchoredPosition3D(old->AnchoredPosition3D());
  header->SetLocalRotation(old->LocalRotation());
  header->SetLocalScale(old->LocalScale());
  old->Destroy();
  return header->Get<RarityHeader>();
}

Ref<Label> RarityHeader::ReplaceForSkin(Ref<Object>& header, int rarity) {
  const Ref<Label> name = Replace(header, rarity)->mainText;
  name->SetEnglishCaps(true);
  return name;
}

}  // namespace vexa
