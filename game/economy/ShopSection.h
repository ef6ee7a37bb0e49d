#pragma once

#include "game/Engine.h"

namespace vexa {

/// A section of the shop.
class ShopSection {
 public:
  MEMBER_ENUM(SectionType, NONE, BETA, FIRST, PRECREDITS, CREDITS, PRELOYALTY, LOYALTY, PREBUNDLES, BUNDLES, PREITEMS,
              ITEMS, PREMATCHCARDS, MATCHCARDS, DNA, PRESPECIAL, SPECIAL, LAST);

  /// By the server's name for it, compared exactly.
  static SectionType GetShopSectionType(std::string_view name, SectionType fallback);
};

}  // namespace vexa
