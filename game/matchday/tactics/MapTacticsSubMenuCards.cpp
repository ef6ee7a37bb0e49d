// The editor's tactic cards.

#include <algorithm>

#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/economy/ItemReplies.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/matchday/tactics/MapTactics2_Page.h"
#include "game/matchday/tactics/MapTacticsSubMenu.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {
namespace {

/// In the order of the defenders' views.
constexpr std::array<std::string_view, 3> kZones = {"A", "M", "B"};

MainButtonColorPreset ColorOf(bool active) {
  return active ? MainButtonColorPreset::RED_LOSE : MainButtonColorPreset::GREY_UNDECIDED;
}

/// Cards that can't be read stop the rebuild, and leave the rest of the editor working.
void Rebuild(FunctionRef<void()> steps) {
  try {
    steps();
  } catch (const std::exception& error) {
    if (Config::DEBUG()) Log::Error(std::string("Error loading tactics card data list ") + error.what());
  }
}

}  // namespace

void MapTacticsSubMenu::PopulateCardData(const Json& jList) {
  Rebuild([&] {
    tacticCardClassList = WrapAll<TacticCard>(Read<Records<TacticCardDTO>>(jList));
    PopulateCardListsFiltered();
    PopulateCardGraphics();
  });
}

void MapTacticsSubMenu::PopulateCardListsFiltered() {
  const auto cardsOf = [&](TacticCard::TacticSide side) {
    std::vector<TacticCard> cards;
    std::ranges::copy_if(tacticCardClassList, std::back_inserter(cards),
                         [&](const TacticCard& card) { return card.side() == side && card.map() == mapName; });
    std::ranges::stable_sort(cards, std::greater(),
                             [](const TacticCard& card) { return std::pair(card.rarity(), card.level()); });
    return cards;
  };
  terroristTacticCardClassList = cardsOf(TacticCard::TacticSide::Terrorist);
  counterTacticCardClassList = cardsOf(TacticCard::TacticSide::CounterTerrorist);
  canBeActivated = true;
}

void MapTacticsSubMenu::PopulateCardGraphics() {
  ClearCardSelection();
  for (int index = 0; index < std::ssize(terroristTacticCards); ++index) {
    TacticsCardsInventoryCollumnView& view = *terroristTacticCards[index];
    MainButton& button = *activateCardButtons.at(index);
    const bool hasCard = index < std::ssize(terroristTacticCardClassList);
    view.GetObject().SetActive(hasCard);
    button.GetObject().SetActive(hasCard);
    if (!hasCard) continue;
    const TacticCard& card = terroristTacticCardClassList[index];
    view.SetData({card, index}, parent);
    button.SetupAsActiveOrInactive(card.active() ? "Game/Active" : "Game/Inactive", ColorOf(card.active()),
                                   card.active(), {this, [this, index] { ActivateTacticCardButton(index); }});
  }
  ShowCounterCards();
}

void MapTacticsSubMenu::ShowCounterCards() {
  for (const auto& view : counterTacticCards) view->GetObject().SetActive(false);
  for (size_t index = 0; index < std::min(kZones.size(), counterTacticCardClassList.size()); ++index) {
    const TacticCard& card = counterTacticCardClassList[index];
    const int column = static_cast<int>(std::ranges::find(kZones, card.zone()) - kZones.begin());
    if (column == std::ssize(kZones)) continue;
    counterTacticCards.at(column)->GetObject().SetActive(true);
    counterTacticCards.at(column)->SetData({card, column}, parent);
  }
}

void MapTacticsSubMenu::GetTacticCardData() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostAfter(ItemReplies::kCardUpgrades, {}, ItemReplies::kGetCards,
                                        {this, &MapTacticsSubMenu::OnCardDataSuccess});
}

void MapTacticsSubMenu::OnCardDataSuccess(const Json& data) {
  Rebuild([&] { WithMember(Member(data, "data"), "cards", [&](const Json& cards) { PopulateCardData(cards); }); });
}

void MapTacticsSubMenu::ActivateTacticCardButton(int index) {
  for (const Side& side : {SideOf(true), SideOf(false)}) ClearPlayerSelection(side);
  const bool isActive = activateCardButtons.at(index)->active;
  const int selected = selectedCardIndex;
  if (selected == kNone) {
    selectedCardIndex = index;
    for (const auto& button : activateCardButtons) button->Shake(button->active != isActive);
    return;
  }
  ClearCardSelection();
  if (activateCardButtons.at(selected)->active == isActive) return;

  PageManager::ShowLoadingOverlay();
  const CardSwap swap = {.activated = terroristTacticCardClassList.at(isActive ? selected : index).id(),
                         .deactivated = terroristTacticCardClassList.at(isActive ? index : selected).id()};
  ShowSwap(swap, true);
  APICallManager::Instance()->PostInTurn(
      MapTactics2_Page::kTactics + std::string("cards"),
      {{"card_id", std::to_string(swap.activated)}, {"deactivate_id", std::to_string(swap.deactivated)}},
      "tactics/set-card-active", {this, [this, swap](const Json& result) { OnSuccessSetCardActiveData(swap, result); }},
      {this, [this, swap](const std::string& error) { OnFailSetCardActiveCard(swap, error); }});
}

void MapTacticsSubMenu::ClearCardSelection() {
  if (std::exchange(selectedCardIndex, kNone) == kNone) return;
  for (const auto& button : activateCardButtons) button->Shake(false);
}

void MapTacticsSubMenu::ShowSwap(CardSwap swap, bool isDone) {
  for (size_t index = 0; index < std::min(activateCardButtons.size(), terroristTacticCardClassList.size()); ++index) {
    const int id = terroristTacticCardClassList[index].id();
    if (id != swap.activated && id != swap.deactivated) continue;
    MainButton& button = *activateCardButtons[index];
    button.active = (id == swap.activated) == isDone;
    // The card's viewer tells whether it is played.
    terroristTacticCardClassList[index].GetDataTransferObject().active = button.active;
    button.UpdateButtonColor(ColorOf(button.active));
    button.UpdateLabel(button.active ? "Active" : "Inactive");
  }
}

void MapTacticsSubMenu::OnSuccessSetCardActiveData(CardSwap swap, const Json& result) {
  if (const Json& error = Member(result, "error"); !IsNull(error)) return OnFailSetCardActiveCard(swap, TextOf(error));
  Log::Info("Succesfully switched card to active");
  // Once more, for a retry after a failure.
  ShowSwap(swap, true);
  PageManager::HideLoadingOverlay();
}

void MapTacticsSubMenu::OnFailSetCardActiveCard(CardSwap swap, const std::string& result) {
  Log::Info("Failed switching card to active:    Error code = " + result);
  ShowSwap(swap, false);
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
