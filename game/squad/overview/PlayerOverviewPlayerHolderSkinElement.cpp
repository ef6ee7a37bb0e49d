#include "game/squad/overview/PlayerOverviewPlayerHolderSkinElement.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Screen.h"
#include "engine/ui/Slider.h"
#include "game/economy/RarityScale.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/squad/LoadoutRank.h"
#include "game/squad/SquadTexts.h"
#include "game/squad/player/Loadout.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerOverviewPlayerHolderSkinElement, PlayerHolderElement, totalEquipmentValueTxt,
                   equipmentValuePercentileTxt, equipmentPercentileSlider, noneSelectedStateHolder, cross, check,
                   totalSkinEquippedTxt, skinSelectedStateHolder, noEquippedSkinOfSameTypeHolder,
                   foundEquippedSkinOfSameTypeHolder, noEquippedEquipBtn, equippedSkinEquipBtn, equippedSkinElement)

namespace {

using Row = PlayerOverviewPlayerHolderSkinElement;

constexpr size_t kSkinsOfAFullSet = 16;

Color GetPercentileColor(float percentile) { return RarityScale::ColorOf(RarityOfTopPercent(percentile)); }

int SlotOf(const Skin& skin) { return Loadout::GetWeaponCategoryName(skin.category(), skin.weaponSubtype); }

/// Any value but 0 shows at least a sliver.
float GetAdjustedMinimumBarValue(float value, float fillBarWidth) {
  constexpr float kSliderNonEmptyValue = 15'000;
  if (value == 0) return 0;
  const auto screenWidth = static_cast<float>(Screen::Width());
  const float widening = screenWidth > fillBarWidth ? screenWidth / (screenWidth - fillBarWidth) : 1;
  return std::max(value, widening * kSliderNonEmptyValue);
}

}  // namespace

void Row::Init(const Player& player, std::vector<Skin> skins, int position, Callback<void(int)> onEquip,
               const std::optional<Skin>& selectedSkin) {
  equippedSkins = std::move(skins);
  equipSkinCallback = std::move(onEquip);
  ShowPlayer(player, position);
  equipmentPercentileSlider->SetMaxValue(kMaxEquipmentValue);
  ShowFigures();
  ChangeState(selectedSkin);
}

void Row::Disable() {
  PlayerHolderElement::Disable();
  if (tweenIDs.empty()) return;
  // Or the figures would stay half counted when the tab comes back.
  Tween::Cancel(tweenIDs);
  ShowFigures();
}

// The figures.

void Row::ShowFigures() {
  const PlayerEquipment& equipment = playerData.playerEquipment;
  ShowValue(equipment.totalValue());
  ShowBar(equipment.totalValue());
  ShowPercentile(equipment.percentile());
  equipmentValuePercentileTxt->SetColor(GetPercentileColor(equipment.percentile()));
  ShowCount();
}

void Row::ShowValue(float totalValue) { totalEquipmentValueTxt->SetText(SquadTexts::Money(std::floor(totalValue))); }

void Row::ShowBar(float totalValue) {
  Slider& bar = *equipmentPercentileSlider;
  bar.SetValue(GetAdjustedMinimumBarValue(totalValue, bar.GetObject().Width()));
}

void Row::ShowPercentile(float percentile) { equipmentValuePercentileTxt->SetText(SquadTexts::Number(percentile)); }

void Row::ShowCount() {
  totalSkinEquippedTxt->SetText(std::to_string(equippedSkins.size()));
  check->SetActive(equippedSkins.size() >= kSkinsOfAFullSet);
  cross->SetActive(equippedSkins.size() < kSkinsOfAFullSet);
}

void Row::UpdateAfterEquip(const Player& player, std::vector<Skin> skins) {
  const PlayerEquipment before = std::exchange(playerData, player).playerEquipment;
  const PlayerEquipment& after = playerData.playerEquipment;
  equippedSkins = std::move(skins);

  Tween::Cancel(tweenIDs);
  tweenIDs = {
      Tween::Value(this, before.totalValue(), after.totalValue(), 0.4f, {this, &Row::ShowValue}).After(0.033f),
      Tween::Value(this, before.totalValue(), after.totalValue(), 0.4f, {this, &Row::ShowBar}).After(0.066f),
      Tween::Tint(Ref<Label>(equipmentValuePercentileTxt), GetPercentileColor(after.percentile()), 0.5f).After(0.099f),
      Tween::Value(this, before.percentile(), after.percentile(), 0.4f, {this, &Row::ShowPercentile}).After(0.099f),
      Tween::Call(this, 0.132f + 0.4f, {this, &Row::ShowCount})};
}

// The offer.

void Row::ChangeState(const std::optional<Skin>& selectedSkin) {
  if (selectedSkin) ShowOffer(*selectedSkin);
  skinSelectedStateHolder->SetActive(selectedSkin.has_value());
  noneSelectedStateHolder->SetActive(!selectedSkin);
}

void Row::ShowOffer(const Skin& selectedSkin) {
  // What comes off: gloves of any kind share a slot, and so do knives.
  const auto worn = std::ranges::find(equippedSkins, SlotOf(selectedSkin), SlotOf);
  const bool wearsOne = worn != equippedSkins.end();
  if (wearsOne) {
    equippedSkinElement->SetData({*worn, 0});
    equippedSkinEquipBtn->SetupWithoutTextChanges({this, &Row::Equip});
  } else {
    noEquippedEquipBtn->Setup("Game/Equip", MainButtonColorPreset::ORANGE_IMPORTANT, {this, &Row::Equip});
  }
  SetButtonsInteractable(true);
  foundEquippedSkinOfSameTypeHolder->SetActive(wearsOne);
  noEquippedSkinOfSameTypeHolder->SetActive(!wearsOne);
}

void Row::SetButtonsInteractable(bool interactable) {
  noEquippedEquipBtn->SetInteractable(interactable);
  equippedSkinEquipBtn->SetInteractable(interactable);
}

void Row::Equip() {
  SetButtonsInteractable(false);
  equipSkinCallback(PlayerID());
}

}  // namespace vexa
