#include "game/economy/cards/filters/CardFilterSettings.h"

#include <algorithm>
#include <array>

namespace vexa {

bool CardFilterSettings::MatchesMap(const TacticCard& card, int mapIndex) {
  constexpr std::string_view kMaps[] = {"dust2", "mirage", "nuke", "train", "inferno", "cache", "overpass"};
  return mapIndex == 0 || (mapIndex > 0 && mapIndex <= std::ssize(kMaps) && card.mapID() == kMaps[mapIndex - 1]);
}

bool CardFilterSettings::MatchesSide(const TacticCard& card, int typeIndex) {
  return typeIndex == 0 || (typeIndex == 1) == (card.side() == TacticCard::TacticSide::Terrorist);
}

std::vector<TacticCard> CardFilterSettings::Filter(const std::vector<TacticCard>& cards, MenuOpen ignored) const {
  const auto passes = [&](const TacticCard& card) {
    const bool isInRange = card.rarity() > fromIndex_Rarity && card.rarity() <= toIndex_Rarity + 1;
    return (ignored == MenuOpen::Rarity || isInRange) && (ignored == MenuOpen::Map || MatchesMap(card, map_index)) &&
           (ignored == MenuOpen::Type || MatchesSide(card, index_Type));
  };
  std::vector<TacticCard> passed;
  std::ranges::copy_if(cards, std::back_inserter(passed), passes);
  return passed;
}

void CardFilterSettings::Sort(std::vector<TacticCard>& cards) const {
  if (index_Sorting == kDefaultOrder) {
    std::ranges::stable_sort(cards, std::greater(), [](const TacticCard& card) {
      return std::tuple(card.side(), card.level(), card.amount());
    });
    return;
  }
  // Whichever way it runs, the card with fewer copies comes first.
  std::ranges::stable_sort(cards, {}, [this](const TacticCard& card) {
    const std::int64_t key = index_Sorting == kByRarity ? card.rarity() : card.level();
    return std::pair(sorting_decending ? -key : key, card.amount());
  });
}

}  // namespace vexa
