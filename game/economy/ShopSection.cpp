#include "game/economy/ShopSection.h"

#include "game/net/KeyTable.h"

namespace vexa {

ShopSection::SectionType ShopSection::GetShopSectionType(std::string_view name, SectionType fallback) {
  using enum SectionType;
  static constexpr KeyRow<SectionType> kSections[] = {{"beta", BETA},
                                                      {"first", FIRST},
                                                      {"pre_credits", PRECREDITS},
                                                      {"credits", CREDITS},
                                                      {"pre_loyalty", PRELOYALTY},
                                                      {"loyalty", LOYALTY},
                                                      {"pre_bndles", PREBUNDLES},  // the server spells it so
                                                      {"bundles", BUNDLES},
                                                      {"pre_items", PREITEMS},
                                                      {"items", ITEMS},
                                                      {"pre_matchcards", PREMATCHCARDS},
                                                      {"matchcards", MATCHCARDS},
                                                      {"dna", DNA},
                                                      {"pre_special", PRESPECIAL},
                                                      {"special", SPECIAL},
                                                      {"last", LAST}};
  return MeaningOf(kSections, name, fallback);
}

}  // namespace vexa
