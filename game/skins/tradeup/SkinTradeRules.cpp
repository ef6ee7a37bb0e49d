/*
 * Tells by counting which trade a list of skins makes. TradeOf judges an exact selection, whose
 * size decides which likeness is checked, while CanTrade looks for enough matching skins anywhere
 * in a longer list.
 */
#include "game/skins/tradeup/SkinTradeRules.h"

#include <algorithm>
#include <map>

namespace vexa {

namespace {

std::pair<int, std::string> DesignAndWear(const Skin& skin) { return {skin.typeID(), skin.wearQualityName()}; }

bool AllAlike(const std::vector<Skin>& skins, auto likeness) {
  return std::ranges::adjacent_find(skins, std::not_equal_to(), likeness) == skins.end();
}

}  // namespace

SkinTradeRules::Trade SkinTradeRules::TradeOf(const std::vector<Skin>& selection) {
  if (selection.size() == kSkinsForRarity && AllAlike(selection, &Skin::rarity)) return Trade::Rarity;
  if (selection.size() == kSkinsForWear && AllAlike(selection, DesignAndWear)) return Trade::Wear;
  return Trade::None;
}

bool SkinTradeRules::CanTrade(const std::vector<Skin>& owned) {
  std::map<int, int> byRarity;
  std::map<std::pair<int, std::string>, int> byDesignAndWear;
  return std::ranges::any_of(owned, [&](const Skin& skin) {
    // New keys count from zero, so the tenth skin of a rarity ends the search.
    return ++byRarity[skin.rarity()] == kSkinsForRarity || ++byDesignAndWear[DesignAndWear(skin)] == kSkinsForWear;
  });
}

}  // namespace vexa
