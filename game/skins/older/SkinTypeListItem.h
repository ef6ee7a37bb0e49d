#pragma once

#include "game/skins/older/SkinFilterListItem.h"

namespace vexa {

/// An entry in a list of weapon types to filter by.
class SkinTypeListItem : public SkinFilterListItem {
  COMPONENT(SkinTypeListItem)

 public:
  std::string typeName;
};

}  // namespace vexa
