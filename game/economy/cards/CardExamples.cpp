// What the cards' dialogs are filled with when they are shown alone.

#include "game/economy/ExampleData.h"
#include "game/economy/ItemReplies.h"
#include "game/economy/cards/Card_Viewer.h"
#include "game/economy/cards/filters/TacticCardFilterRarity_Modal.h"
#include "game/economy/cards/filters/TacticCardFilterSorting_Map.h"
#include "game/economy/cards/filters/TacticCardFilterSorting_Modal.h"
#include "game/economy/cards/filters/TacticCardFilterType_Modal.h"

namespace vexa {

namespace {

void FillViewer(Object& dialog, const Json& data) {
  const std::vector<TacticCard> cards = ItemReplies::Cards(data);
  const auto rank = [](const TacticCard& card) {
    return std::pair(card.amount() >= card.nextLevelCost(), card.rarity());
  };
  dialog.Get<Card_Viewer>()->Init(std::ranges::max(cards, {}, rank), {});
}

void FillRarity(Object& dialog, const Json& data) {
  dialog.Get<TacticCardFilterRarity_Modal>()->Init(ClosingAnswer(dialog), ItemReplies::Cards(data), 0, 3);
}

template <class Dialog>
void FillPicks(Object& dialog, const Json& data) {
  dialog.Get<Dialog>()->Init(ClosingAnswer(dialog), ItemReplies::Cards(data));
}

void FillSorting(Object& dialog) { dialog.Get<TacticCardFilterSorting_Modal>()->Init(ClosingAnswer(dialog), true, 0); }

const Preview::Example examples[] = {
    {"Modals/Card_Viewer", ExampleFrom<ItemReplies::kGetCards, FillViewer>},
    {"Modals/filters/TacticCardFilterRarity_Modal", ExampleFrom<ItemReplies::kGetCards, FillRarity>},
    {"Modals/filters/TacticCardFilterSorting_Map",
     ExampleFrom<ItemReplies::kGetCards, FillPicks<TacticCardFilterSorting_Map>>},
    {"Modals/filters/TacticCardFilterType_Modal",
     ExampleFrom<ItemReplies::kGetCards, FillPicks<TacticCardFilterType_Modal>>},
    {"Modals/filters/TacticCardFilterSorting_Modal", FillSorting},
};

}  // namespace

}  // namespace vexa
