#pragma once

#include <optional>
#include <vector>

#include "game/squad/overview/PlayerHolderElement.h"

namespace engine {
class Slider;
}

namespace vexa {

class WeaponTile;

/// A row of the skins tab: what the player's equipment is worth, and how many skins he wears. While a skin is chosen,
/// the offer to equip it stands in place of the count.
class PlayerOverviewPlayerHolderSkinElement : public PlayerHolderElement {
  COMPONENT(PlayerOverviewPlayerHolderSkinElement)

 public:
  void Init(const Player& player, std::vector<Skin> skins, int position, Callback<void(int playerID)> onEquip,
            const std::optional<Skin>& selectedSkin);
  void ChangeState(const std::optional<Skin>& selectedSkin);
  /// Counts from the old figures to these.
  void UpdateAfterEquip(const Player& player, std::vector<Skin> skins);
  void SetButtonsInteractable(bool interactable);

 private:
  void Disable() override;

  void ShowFigures();
  void ShowValue(float totalValue);
  void ShowBar(float totalValue);
  void ShowPercentile(float percentile);
  void ShowCount();
  void ShowOffer(const Skin& selectedSkin);
  void Equip();

  Needed<Label> totalEquipmentValueTxt, equipmentValuePercentileTxt;
  Needed<Slider> equipmentPercentileSlider;
  Needed<Object> noneSelectedStateHolder, cross, check;
  Needed<Label> totalSkinEquippedTxt;
  Needed<Object> skinSelectedStateHolder, noEquippedSkinOfSameTypeHolder, foundEquippedSkinOfSameTypeHolder;
  Needed<MainButton> noEquippedEquipBtn, equippedSkinEquipBtn;
  Needed<WeaponTile> equippedSkinElement;

  std::vector<Skin> equippedSkins;
  Callback<void(int)> equipSkinCallback;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
