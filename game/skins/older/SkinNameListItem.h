#pragma once

#include "game/skins/older/SkinFilterListItem.h"

namespace vexa {

/// An entry in a list of names to filter by.
class SkinNameListItem : public SkinFilterListItem {
  COMPONENT(SkinNameListItem)

 public:
  std::string skinName;
};

}  // namespace vexa
