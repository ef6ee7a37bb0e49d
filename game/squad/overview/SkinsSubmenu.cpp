#include "game/squad/overview/SkinsSubmenu.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinsSubmenu, PlayersOverviewSubmenu)

void SkinsSubmenu::PopulateMenu(Squad pageSquad, PlayerSkins skinsOf, const Callback<void(int)>& equipSkinCallback,
                                const std::optional<Skin>& selectedSkin) {
  playerSkins = std::move(skinsOf);
  Populate<Row>(std::move(pageSquad), [&](Row& row, const Player& player, int index) {
    row.Init(player, playerSkins(player.playerID()), index, equipSkinCallback, selectedSkin);
  });
}

std::optional<float> SkinsSubmenu::SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const {
  using enum PlayersOverviewSortingTypes;
  switch (sortOption) {
    case TotalValue: return player.playerEquipment.totalValue();
    case Percentile: return 100 - player.playerEquipment.percentile();
    case TotalEquipped: return static_cast<float>(playerSkins(player.playerID()).size());
    default: return std::nullopt;
  }
}

}  // namespace vexa
