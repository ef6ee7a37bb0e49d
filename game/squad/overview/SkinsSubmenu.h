#pragma once

#include "game/squad/overview/PlayerOverviewPlayerHolderSkinElement.h"
#include "game/squad/overview/PlayersOverviewSubmenu.h"

namespace vexa {

/// The tab of the players' equipment, where a chosen skin is handed to one of them.
class SkinsSubmenu : public PlayersOverviewSubmenu {
  COMPONENT(SkinsSubmenu)

 public:
  using Row = PlayerOverviewPlayerHolderSkinElement;
  /// Gives the skins that a player wears now.
  using PlayerSkins = Callback<std::vector<Skin>(int playerID)>;

  void PopulateMenu(Squad pageSquad, PlayerSkins skinsOf, const Callback<void(int playerID)>& equipSkinCallback,
                    const std::optional<Skin>& selectedSkin);
  std::vector<Ref<Row>> SpawnedPlayerElements() const { return Rows<Row>(); }

 private:
  std::optional<float> SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const override;

  PlayerSkins playerSkins;
};

}  // namespace vexa
