#pragma once

#include "engine/draw/Texture.h"
#include "game/economy/lists/ItemGrid.h"
#include "game/skins/Skin.h"
#include "game/skins/inventory/SkinPictureShelf.h"

namespace vexa {

class WeaponTile;

/// The selector's list. A tile can be chosen once its picture has come.
class SkinSelectScrollerController : public ItemGrid {
  COMPONENT(SkinSelectScrollerController)

 public:
  void FillData(std::vector<Skin> skins);

  Callback<void(const Skin&, const Ref<Texture>& picture)> OnChosen;

 private:
  void FillRow(ListRow& row, int firstIndex) override;
  void OnTap(const WeaponTile& tile);

  std::vector<Skin> listData;
  SkinPictureShelf pictures;
};

}  // namespace vexa
