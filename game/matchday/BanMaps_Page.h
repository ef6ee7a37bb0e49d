#pragma once

#include <vector>

#include "game/ui/framework/GamePage.h"

namespace vexa {

/// The page on which maps are put in order, as far as its draggable items must know it.
class BanMaps_Page : public GamePage {
  COMPONENT(BanMaps_Page)

 public:
  /// Their world positions are the places of the list.
  std::vector<Optional<Object>> SwapList;
};

}  // namespace vexa
