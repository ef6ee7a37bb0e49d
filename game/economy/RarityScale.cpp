/*
 * Picks a rarity's palette colour by its style name; the lookup clamps, so 0 gives RarityCommon
 * and 9 gives RarityLegendary.
 */
#include "game/economy/RarityScale.h"

#include "engine/assets/Styles.h"

namespace vexa {

Color RarityScale::ColorOf(int rarity) {
  constexpr const char* kNames[] = {"RarityCommon", "RarityUncommon", "RarityRare", "RarityExceptional",
                                    "RarityLegendary"};
  return Styles::Color(EntryOf(kNames, rarity));
}

}  // namespace vexa
