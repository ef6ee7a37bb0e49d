#include "game/skins/selector/SkinSelectScrollerController.h"

#include "engine/ui/RawImage.h"
#include "game/skins/inventory/SkinventoryCellView.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinSelectScrollerController, ItemGrid)

void SkinSelectScrollerController::FillData(std::vector<Skin> skins) {
  listData = std::move(skins);
  ShowItems(std::ssize(listData));
}

void SkinSelectScrollerController::FillRow(ListRow& row, int firstIndex) {
  FillColumns(row.Get<SkinventoryCellView>()->collumnViews, firstIndex, [this](WeaponTile& tile, int index) {
    tile.SetData({listData.at(index), index}, {}, pictures.Swap(tile, listData[index]));
    tile.collumnButton->SetupWithoutTextChanges({this, [this, &tile] { OnTap(tile); }});
  });
}

void SkinSelectScrollerController::OnTap(const WeaponTile& tile) {
  if (tile.skinIcon->IsActive()) OnChosen(Skin(*tile.skinData), Ref<Texture>(tile.skinIcon->GetTexture()));
}

}  // namespace vexa
