#include "game/economy/cards/filters/TacticCardFilterType_Modal.h"

#include "game/economy/cards/filters/CardFilterSettings.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardFilterType_Modal, FilterPickDialog)

void TacticCardFilterType_Modal::Init(Answer callback, const std::vector<TacticCard>& cards) {
  OnClickCallback = std::move(callback);
  counts->Show(cards,
               [](const TacticCard& card, int index) { return CardFilterSettings::MatchesSide(card, index + 1); });
}

}  // namespace vexa
