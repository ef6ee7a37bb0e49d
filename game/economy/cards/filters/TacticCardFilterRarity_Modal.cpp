#include "game/economy/cards/filters/TacticCardFilterRarity_Modal.h"

#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardFilterRarity_Modal, FilterRangeDialog)

void TacticCardFilterRarity_Modal::Init(Answer callback, const std::vector<TacticCard>& cards, int oldFromIndex,
                                        int oldToIndex) {
  ShowRange(std::move(callback), oldFromIndex, oldToIndex, LocalizeHelper::GetCardRarityName);
  counts->Show(cards, [](const TacticCard& card, int index) { return card.rarity() == index + 1; });
}

}  // namespace vexa
