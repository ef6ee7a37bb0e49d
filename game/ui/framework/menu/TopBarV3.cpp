#include "game/ui/framework/menu/TopBarV3.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/help/OnPageHelp_Modal.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/input/BackLogic.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/ButtonClickBehaviour.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TopBarV3, Component, rect, canvas, middleImg, pageNameTxt, cashAmountTxt, youthTokenAmountTxt,
                   trainingTokenAmountTxt, ladderTokenAmountTxt, buttonBack, buttonMainMenu, homeBtn, storeBtn, helpBtn,
                   shopAlertMarker, backAlertMarker, burgerAlertMarker, helpAlertMarker, homeAlertMarker,
                   confettiHolder, confettiTemplate, backArrowIcon, burgerIcon, whiteColor, goldColor)

namespace {

using Currency = TopBarV3::Currency;

constexpr float kShownY = -64;
constexpr float kHiddenY = 64;
constexpr float kSlideSeconds = 0.4f;
constexpr std::int64_t kLargestOfEightDigits = 99'999'999;

PageState CurrentPage() { return PageManager::Instance()->CurrentPageInfo().pageState; }

bool MenuIsOpen() {
  const Ref<Modal> open = ModalManager::Instance()->CurrentModal();
  return open && open->modalType == ModalType::MAIN_MENU;
}

/// All but the menu lie over the bar.
bool IsUnderDialog() { return ModalManager::Instance()->CurrentModal() && !MenuIsOpen(); }

/// The bar's buttons rest while a dialog is open.
Callback<> UnlessInDialog(void (*action)()) {
  return [action] {
    if (!ModalManager::Instance()->CurrentModal()) action();
  };
}

void GoBack() {
  if (!IsUnderDialog()) BackLogic::GoBack();
}

void GoHome() {
  if (TutorialManager::IsRunning()) return TutorialManager::Instance()->CompleteTutorialStep();
  if (CurrentPage() == PageState::MATCHES_POSTMATCH) return PageManager::Instance()->ReplacePage(PageState::HOME);
  PageManager::Instance()->ShowPage(PageState::HOME);
}

void OpenMenu() { ModalManager::Instance()->SetModalAndShow(ModalType::MAIN_MENU); }

void OpenStore() { PageManager::Instance()->ShowPage(PageState::SHOP); }

bool MarksAreAllowed() { return TutorialManager::Instance()->AllowTopBarHighlighting(); }

std::int64_t Balance(Currency currency) {
  const DataManager& session = DataManager::Instance();
  switch (currency) {
    case Currency::Cash: return session.CASH();
    case Currency::LadderToken: return session.LADDERTOKENS();
    case Currency::YouthToken: return session.YOUTHTOKENS();
    case Currency::TrainingToken: return session.TRAININGTOKENS();
    default: return 0;
  }
}

void ShowAmount(Label& label, double amount) {
  label.SetText(UtilityFunctions::CashToString(amount, true, amount > kLargestOfEightDigits));
}

}  // namespace

void TopBarV3::Wake() {
  counters = {{{Currency::Cash, cashAmountTxt},
               {Currency::LadderToken, ladderTokenAmountTxt},
               {Currency::YouthToken, youthTokenAmountTxt},
               {Currency::TrainingToken, trainingTokenAmountTxt}}};
  ToggleVisibility(true, true);
  ToggleMiddle(true);

  PageManager::OnPageDataUpdated().RemoveAll();
  PageManager::OnPageDataUpdated().Add(this, &TopBarV3::ShowPageName);

  buttonBack->OnButtonClick = GoBack;
  homeBtn->OnButtonClick = UnlessInDialog(GoHome);
  buttonMainMenu->OnButtonClick = UnlessInDialog(OpenMenu);
  storeBtn->OnButtonClick = UnlessInDialog(OpenStore);
  helpBtn->OnButtonClick = {this, [this] { ShowHelp(true); }};

  const Color white = ColorUtility::Instance().GetColor("FullWhite");
  pageNameTxt->SetColor(white);
  for (const Counter& counter : counters) counter.label->SetColor(white);
}

void TopBarV3::Update() {
  if (pendingCurrencyReward && rewardClaimer.WasSet() && !rewardClaimer) SetPendingCurrencyReward(false);
  DimIdleButtons();
}

void TopBarV3::DimIdleButtons() {
  const bool menuIsOpen = MenuIsOpen();
  for (const Ref<ButtonClickBehaviour>& button : {homeBtn, storeBtn, buttonMainMenu})
    button->buttonComponent->SetInteractable(!menuIsOpen);
  buttonBack->buttonComponent->SetInteractable(menuIsOpen || PageManager::Instance()->HistoryExists());
}

bool TopBarV3::IsInSight() const { return isVisible && !IsUnderDialog(); }

void TopBarV3::ShowPageName() { pageNameTxt->SetText(LocalizeHelper::Get("Game/Pagename/" + NameOf(CurrentPage()))); }

void TopBarV3::ToggleVisibility(bool toggle, bool animate) {
  Tween::Cancel(slides);
  const float toY = toggle ? kShownY : kHiddenY;
  if (!animate || rect->AnchoredPosition().y == toY) {
    rect->SetAnchoredPosition({0, toY});
    return SetVisible(toggle);
  }
  if (toggle) canvas->SetEnabled(true);
  Slide(toggle ? kHiddenY : kShownY, toY).Then({this, [this, toggle] { SetVisible(toggle); }});
}

void TopBarV3::ToggleMiddle(bool toggle) {
  middleImg->SetEnabled(toggle);
  if (toggle && !isMiddle) Slide(kHiddenY, kShownY);
  isMiddle = toggle;
}

void TopBarV3::SetVisible(bool visible) {
  canvas->SetEnabled(visible);
  isVisible = visible;
}

Tween TopBarV3::Slide(float fromY, float toY) {
  rect->SetAnchoredPosition({0, fromY});
  const Tween slide =
      Tween::Value(this, fromY, toY, kSlideSeconds, {this, [this](float y) { rect->SetAnchoredPosition({0, y}); }});
  slides.push_back(slide);
  return slide.With(Ease::OutSine);
}

TopBarV3::Counter* TopBarV3::CounterOf(Currency currency) {
  const auto found = std::ranges::find(counters, currency, &Counter::currency);
  return found == counters.end() ? nullptr : &*found;
}

Ref<Object> TopBarV3::CounterObject(Currency currency) {
  const Counter* counter = CounterOf(currency);
  return counter ? &counter->label->GetObject() : nullptr;
}

void TopBarV3::UpdateCredits(Currency currency) {
  if (pendingCurrencyReward) return;
  const PageState page = CurrentPage();
  if (page == PageState::TOURNAMENTS_REDIRECT || page == PageState::SECONDARYTOURNAMENTS_REDIRECT) return;

  for (Counter& counter : counters) {
    if (currency != Currency::All && currency != counter.currency) continue;
    counter.amount = Balance(counter.currency);
    // A count-up under way heads for the new amount.
    if (!Tween::IsRunning(counter.countUp)) ShowAmount(*counter.label, counter.amount);
  }
}

void TopBarV3::GotCurrencyReward(Currency currencyType, int amount) {
  if (!CounterOf(currencyType)) return;
  const std::int64_t balance = Balance(currencyType);
  CountUpCredits(balance - amount, balance, currencyType);
}

void TopBarV3::CountUpCredits(std::int64_t currentValue, std::int64_t valueToCountTo, Currency currency) {
  pendingCurrencyReward = false;
  Counter* counter = CounterOf(currency);
  if (!counter || currentValue == valueToCountTo) return;

  Tween::Cancel(counter->countUp);
  counter->amount = valueToCountTo;
  const auto step = [counter, currentValue](float share) {
    ShowAmount(*counter->label, std::floor(std::lerp(double(currentValue), double(counter->amount), double(share))));
  };
  counter->countUp = Tween::Value(counter->label, 0, 1, CURRENCY_ANIMATION_SPEED, {this, step})
                         .After(CURRENCY_ANIMATION_DELAY)
                         .With(Ease::OutQuad)
                         .Then({this, [this] { CreditsUpdatingInProgress = false; }});
}

void TopBarV3::SetPendingCurrencyReward(bool pending, const Entity* claimer) {
  pendingCurrencyReward = pending;
  rewardClaimer = claimer;
  // Also when a reward has arrived before: it brought only its own counter up to date.
  if (!pending) UpdateCredits(Currency::All);
}

void TopBarV3::AlertsUpdated() {
  bool shop = false, home = false, menu = false;
  for (const PageState page : MarksAreAllowed() ? Alerts::GetMainMenuAlerts() : std::vector<PageState>()) {
    switch (page) {
      case PageState::SHOP: shop = true; break;
      case PageState::HOME: home = true; break;
      case PageState::STAFFTALENTTREE:
      case PageState::YOUTH:
      case PageState::TOURNAMENTS_LADDER:
      case PageState::SKINOFFERS:
      case PageState::TOURNAMENTS_OVERVIEW:
      case PageState::TRANSFER_FREEAGENTS: menu = true; break;
      default: break;
    }
  }
  backAlertMarker->SetActive(false);
  shopAlertMarker->SetActive(shop);
  homeAlertMarker->SetActive(home);
  burgerAlertMarker->SetActive(menu);
  backArrowIcon->SetColor(goldColor);
  burgerIcon->SetColor(menu ? whiteColor : goldColor);
}

void TopBarV3::ShowHelp(bool poppedOnButtonClick) {
  if (IsUnderDialog()) return;
  if (OnPageHelp_Modal::GetPageKeyFromState(CurrentPage()) == OnPageHelp_Modal::kNoHelp) return;

  helpAlertMarker->SetActive(false);
  const Ref<ModalManager> modals = ModalManager::Instance();
  if (const auto help = modals->SetModal<OnPageHelp_Modal>(ModalType::ONPAGEHELP))
    help->Init(CurrentPage(), poppedOnButtonClick);
  modals->Show();
}

void TopBarV3::ToggleHelp(bool show, bool highlight) {
  helpBtn->SetActive(show);
  if (MarksAreAllowed()) helpAlertMarker->SetActive(show && highlight);
}

void TopBarV3::ShowConfetti() { confettiTemplate->Instantiate(confettiHolder); }

}  // namespace vexa
