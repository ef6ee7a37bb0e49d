#include "game/squad/player/PlayerLoadoutPanel.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Slider.h"
#include "game/character/PhotoShootRequester.h"
#include "game/skins/tiles/RarityHeader.h"
#include "game/skins/tiles/SkinHolder.h"
#include "game/squad/LoadoutRank.h"
#include "game/squad/PlayerEquipment.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/player/Loadout.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerLoadoutPanel, Component, isOwnTeam, equipmentPercentileHeader, equipmentPercentileSlider,
                   loadOutValueAmount, skinHolders, noSkinsNote)

namespace {

void Put(const Skin& skin, SkinHolder& holder) {
  holder.skinIcon->Get<PhotoShootRequester>()->Init(skin);
  holder.SetData(skin);
}

}  // namespace

void PlayerLoadoutPanel::SetUpItemButtons(const Callback<void(int)>& onTap) {
  for (const Ref<SkinHolder>& slot : skinHolders)
    slot->Get<MainButton>()->SetupWithoutTextChanges({this, [onTap, type = slot->skinType] { onTap(type); }});
}

std::vector<Skin> PlayerLoadoutPanel::Show(const PlayerEquipment& equipment) {
  ShowValue(equipment);
  if (noSkinsNote) noSkinsNote->SetActive(equipment.skins.empty());
  return isOwnTeam ? FillSlots(equipment.skins) : FillList(equipment.skins);
}

void PlayerLoadoutPanel::ShowValue(const PlayerEquipment& equipment) {
  // Of another team's player the server tells the share that he beats. Rounded, or 99.9 would leave 0.1000015.
  const float top = isOwnTeam ? equipment.percentile() : std::round((100 - equipment.percentile()) * 1000) / 1000;
  RarityHeader::Replace(equipmentPercentileHeader, RarityOfTopPercent(top))
      ->mainText->SetText(Format(LocalizeHelper::Get("Game/Top Percent"), SquadTexts::Number(top)));
  equipmentPercentileSlider->SetMaxValue(kMaxEquipmentValue);
  equipmentPercentileSlider->SetValue(equipment.totalValue());
  loadOutValueAmount->SetText(SquadTexts::Money(equipment.totalValue()));
}

std::vector<Skin> PlayerLoadoutPanel::FillSlots(std::vector<Skin> skins) {
  // The page is loaded again in place, and a skin may have come off since.
  for (const Ref<SkinHolder>& slot : skinHolders) slot->ClearData();
  for (const Skin& skin : skins)
    Put(skin, *skinHolders.at(Loadout::GetWeaponCategoryName(skin.category(), skin.weaponSubtype)));
  return skins;
}

std::vector<Skin> PlayerLoadoutPanel::FillList(std::vector<Skin> skins) {
  std::ranges::stable_sort(skins, {}, &Skin::rarity);
  std::ranges::stable_sort(skins, std::greater(), &Skin::value);
  skins.resize(std::min(skins.size(), skinHolders.size()));
  for (size_t place = 0; place < skinHolders.size(); ++place) {
    // The list closes up, so that the page ends with its last skin.
    skinHolders[place]->SetActive(place < skins.size());
    if (place < skins.size()) Put(skins[place], *skinHolders[place]);
  }
  return skins;
}

}  // namespace vexa
