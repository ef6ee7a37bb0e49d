#include "game/economy/cards/filters/TacticCardFilterSorting_Map.h"

#include "game/economy/cards/filters/CardFilterSettings.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardFilterSorting_Map, FilterPickDialog)

void TacticCardFilterSorting_Map::Init(Answer callback, const std::vector<TacticCard>& cards) {
  OnClickCallback = std::move(callback);
  counts->Show(cards,
               [](const TacticCard& card, int index) { return CardFilterSettings::MatchesMap(card, index + 1); });
}

}  // namespace vexa
