#include "game/matchday/prematch/cards/PrematchTeamTacticCards.h"

#include <algorithm>
#include <functional>

#include "game/ui/toolkit/ScaleToFit.h"

namespace vexa {

namespace {

/// Any further card is shown crossed out.
constexpr size_t kCardsInPlay = 7;
constexpr size_t kCardsInTwoRows = 6;
constexpr float kRowHeight = 166, kRowGap = 4;

}  // namespace

DESCRIBE_COMPONENT(PrematchTeamTacticCards, PrematchPart, tacticCardElements, grid, room)

Task PrematchTeamTacticCards::Load(std::vector<TacticCard> cards, std::string map) {
  std::erase_if(cards, [&](const TacticCard& card) { return card.mapID() != map; });
  co_await EndOfFrame();
  std::ranges::stable_sort(cards, std::greater(),
                           [](const TacticCard& card) { return std::tuple(card.side(), card.level(), card.rarity()); });
  // On a long screen two rows grow until they fill the height. A third one takes that room.
  grid->SetSize({grid->Size().x, (cards.size() > kCardsInTwoRows ? 3 : 2) * kRowHeight - kRowGap});
  room->Fit();
  for (size_t place = 0; place < tacticCardElements.size(); ++place) {
    co_await EndOfFrame();
    const TacticCard* card = place < cards.size() ? &cards[place] : nullptr;
    tacticCardElements[place]->Init(card, card && place >= kCardsInPlay);
  }
}

void PrematchTeamTacticCards::MoveCardsIntoPositionSequence() {
  // They come in threes, with a pause between.
  for (int place = 0; place < std::ssize(tacticCardElements); ++place)
    tacticCardElements[place]->MoveIntoPositionSequence(0.1f * place + 0.3f * std::min(place / 3, 2));
}

void PrematchTeamTacticCards::PrepareToRedoSequence() {
  for (const auto& element : tacticCardElements) element->PrepareToRedoSequence();
}

}  // namespace vexa
