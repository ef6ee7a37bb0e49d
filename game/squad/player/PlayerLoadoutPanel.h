#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vexa {

class PlayerEquipment;
class Skin;
class SkinHolder;

/// The skins tab of a player's page: what his loadout is worth, and its skins. The own team's panel has a slot for each
/// weapon, which can be tapped; another team's lists what there is, the dearest first.
class PlayerLoadoutPanel : public Component {
  COMPONENT(PlayerLoadoutPanel)

 public:
  /// `onTap` gets the slot's weapon type.
  void SetUpItemButtons(const Callback<void(int skinType)>& onTap);
  /// Gives the skins that have found a place, in that order.
  std::vector<Skin> Show(const PlayerEquipment& equipment);

 private:
  void ShowValue(const PlayerEquipment& equipment);
  std::vector<Skin> FillSlots(std::vector<Skin> skins);
  std::vector<Skin> FillList(std::vector<Skin> skins);

  bool isOwnTeam = true;
  Needed<Object> equipmentPercentileHeader;
  Needed<Slider> equipmentPercentileSlider;
  Needed<Label> loadOutValueAmount;
  std::vector<Needed<SkinHolder>> skinHolders;
  /// For a list without any skin.
  Optional<Object> noSkinsNote;
};

}  // namespace vexa
