/*
 * Declares a grid that owns its skins and a shelf of their pictures.
 */
#pragma once

#include "game/economy/lists/ItemGrid.h"
#include "game/skins/Skin.h"
#include "game/skins/inventory/SkinPictureShelf.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

/// The inventory's list.
class SkinventoryScrollerController : public ItemGrid {
  COMPONENT(SkinventoryScrollerController)

 public:
  void FillData(std::vector<Skin> skins);

 private:
  void FillRow(ListRow& row, int firstIndex) override;

  /// Gets the tiles' taps.
  Needed<GamePage> parent;
  std::vector<Skin> listData;
  // Pictures are found by design and wear, not by position, so they stay usable when FillData
  // replaces the list.
  SkinPictureShelf pictures;
};

}  // namespace vexa
