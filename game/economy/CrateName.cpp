#include "game/economy/CrateName.h"

#include "engine/core/Text.h"
#include "game/net/KeyTable.h"

namespace vexa {

namespace {

/// Crates with one model for each rarity they come in.
struct Series {
  std::string_view name;
  int rarities = 0;
};

constexpr KeyRow<Series> kSeriesByType[] = {
    {"general", {"standard", 5}}, {"skin", {"skin", 5}}, {"tactics", {"tactics", 5}}, {"ladder", {"ladder", 3}}};

constexpr std::string_view kRarityNames[] = {"common", "uncommon", "rare", "exceptional", "legendary"};

constexpr KeyRow<std::string_view> kSingleModels[] = {{"skin_cataclysm", "crate_collection_cataclysm"},
                                                      {"skin_vanguard", "crate_collection_vanguard"},
                                                      {"skin_renegade", "crate_collection_renegade"},
                                                      {"skin_false_flag", "crate_collection_false_flag"},
                                                      {"trade_offer", "crate_trade_offer"},
                                                      {"fake", "crate_standard_common"},
                                                      {"test", "crate_standard_common"}};

}  // namespace

std::string CrateName::GetCrateName(bool isCrate, int rarity, std::string_view type) {
  if (!isCrate) return "NA";
  const Series series = MeaningOf(kSeriesByType, type, {});
  if (rarity >= 1 && rarity <= series.rarities) return Format("crate_{0}_{1}", series.name, kRarityNames[rarity - 1]);
  return std::string(MeaningOf(kSingleModels, type, "unknown"));
}

}  // namespace vexa
