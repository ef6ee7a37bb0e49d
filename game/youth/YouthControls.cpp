#include "game/youth/YouthControls.h"

#include "engine/core/Text.h"
#include "game/app/DataManager.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/youth/YouthPageV2Data.h"

namespace vexa {

DESCRIBE_COMPONENT(YouthControls, Component, spinAndAcceptSpinBtnsParent, hireAndDiscardBtnsParent, nextSpinInParent,
                   nextYouthInParent, spinBtn, acceptSpinBtn, junkBtn, discardBtn, hireBtn, resetTimerBtn,
                   spinPriceAmountTxt, resetPriceAmountTxt, resetTokenAmountTxt, youthSellAmountTxt,
                   nextSpinAvailableInLabel, junkWaitTxt, nextSpinInAmountTxt, nextYouthInAmountTxt, liftOverChips)

namespace {

using enum MainButtonColorPreset;

constexpr float kFadeDelay = 0.5f, kFadeSeconds = 0.5f;
/// For a wait that comes as already over, which would otherwise reload without a pause.
constexpr int kSecondsBetweenReloads = 5;

bool WaitsForSpin(const YouthPageV2Data& academy) {
  return !academy.IsComplete() && !academy.spinReady && !academy.respinReady;
}

bool WaitsToAccept(const YouthPageV2Data& academy) { return !academy.currentSpin.empty() && academy.acceptSpinIn != 0; }

void Offer(MainButton& button, std::string_view term, MainButtonColorPreset color, const Callback<>& action, bool acts,
           MainButtonColorPreset otherwise = GREY_DISABLED) {
  // Who taps on sees what his last tap brought before the next can replace it.
  if (!std::exchange(button.active, acts) && acts) Pointer::NoteNewFace(button.GetObject());
  button.Setup(term, acts ? color : otherwise, acts ? action : Callback<>());
}

/// For what can't be taken back: it takes a second tap.
void OfferWithConfirmation(MainButton& button, std::string_view term, const Callback<>& action, bool acts,
                           MainButtonColorPreset otherwise) {
  if (acts)
    button.Setup(term, false, BLUE_ALTERNATIVE, button.spritePreset, action);
  else
    button.Setup(term, otherwise, {});
}

}  // namespace

std::array<Ref<CanvasGroup>, 5> YouthControls::FadingGroups() const {
  return {spinAndAcceptSpinBtnsParent, hireAndDiscardBtnsParent, discardBtn->Get<CanvasGroup>(), nextSpinInParent,
          resetTimerBtn->Get<CanvasGroup>()};
}

void YouthControls::EndFades() {
  Tween::Cancel(tweenIDs);
  for (const Ref<CanvasGroup>& group : FadingGroups()) {
    group->SetAlpha(1);
    group->SetBlocksInput(true);
  }
}

void YouthControls::Wake() { nextYouthInAmountTxt->SetPreText(LocalizeHelper::Get("Game/Next Youth Ready In") + ": "); }

void YouthControls::Hide() {
  EndFades();
  StopWait();
  for (const Ref<CanvasGroup>& group : FadingGroups()) group->SetActive(false);
  nextYouthInParent->SetActive(false);
  junkBtn->SetActive(false);
}

void YouthControls::Show(const YouthPageV2Data& academy, Situation situation) {
  if (academy.WaitsForYouth()) return ShowYouthWait(academy, situation);
  EndFades();
  nextYouthInParent->SetActive(false);
  junkBtn->SetActive(!academy.IsComplete());
  OfferWithConfirmation(*junkBtn, "Game/Junk And Start Over", actions.junk, !situation.isBusy, BLUE_ALTERNATIVE);
  junkWaitTxt->SetActive(academy.nextYouthWait > 0);
  junkWaitTxt->SetText(nextYouthInAmountTxt->SecondsToTimeString(static_cast<double>(academy.nextYouthWait)));
  ShowHireAndSell(academy, situation);
  ShowSpinAndAccept(academy, situation);
  ShowSpinWait(academy, situation);
}

void YouthControls::FadeTo(const YouthPageV2Data& academy, Situation situation) {
  const auto groups = FadingGroups();
  std::vector<bool> wasShown;
  for (const Ref<CanvasGroup>& group : groups) wasShown.push_back(group->GetObject().IsActive());
  Show(academy, situation);

  for (size_t index = 0; index < groups.size(); ++index) {
    const Ref<CanvasGroup>& group = groups[index];
    const bool isShown = group->GetObject().IsActive();
    if (isShown == wasShown[index]) continue;
    group->SetActive(true);
    group->SetAlpha(isShown ? 0 : 1);
    group->SetBlocksInput(false);
    const Callback<> finish(this, [group, isShown] {
      group->SetActive(isShown);
      group->SetBlocksInput(true);
    });
    tweenIDs.push_back(Tween::Alpha(group, isShown ? 1 : 0, kFadeSeconds).After(kFadeDelay).Then(finish));
  }
}

void YouthControls::ShowYouthWait(const YouthPageV2Data& academy, Situation situation) {
  EndFades();
  for (const Ref<CanvasGroup>& group : FadingGroups()) group->SetActive(false);
  junkBtn->SetActive(false);
  nextYouthInParent->SetActive(true);
  resetTimerBtn->SetActive(academy.canBuyNewYouthTimerReset);
  ShowReset("Game/Get new youth now", academy.newYouthTimerResetCost, 0, actions.skipYouthWait, situation);
}

void YouthControls::ShowHireAndSell(const YouthPageV2Data& academy, Situation situation) {
  hireAndDiscardBtnsParent->SetActive(academy.IsComplete());
  Offer(*hireBtn, "Game/Hire", ORANGE_IMPORTANT, actions.hire, !situation.isBusy);
  OfferWithConfirmation(*discardBtn, "Game/Sell", actions.sell, !situation.isBusy, GREY_DISABLED);
  discardBtn->SetActive(academy.IsComplete() && situation.maySell);
  youthSellAmountTxt->SetText(UtilityFunctions::CashToString(academy.youth ? academy.youth->sellValue() : 0));
}

void YouthControls::ShowSpinAndAccept(const YouthPageV2Data& academy, Situation situation) {
  const bool maySpin = academy.spinReady || academy.respinReady;
  const bool mayAccept = !academy.currentSpin.empty() && !WaitsToAccept(academy);
  const bool isShown = !academy.IsComplete() && (maySpin || mayAccept);
  spinAndAcceptSpinBtnsParent->SetActive(isShown);
  // Left as they are, the two fade out together.
  if (!isShown) return;

  const std::int64_t price = academy.respinReady ? academy.respinCost : academy.spinCost;
  const bool spins = !situation.isBusy && academy.tokens >= price;
  spinBtn->SetActive(maySpin);
  spinPriceAmountTxt->SetText(std::to_string(price));
  Offer(*spinBtn, "Game/Spin", ORANGE_IMPORTANT, academy.respinReady ? actions.reSpin : actions.spin, spins);
  // It then gives up what the reels have brought.
  if (academy.respinReady) spinBtn->clickBehaviour->isForGood = true;
  spinBtn->SetInteractable(!situation.areAllHeld);
  spinBtn->SetClearHighlight(spins && !situation.areAllHeld);

  acceptSpinBtn->SetActive(mayAccept);
  Offer(*acceptSpinBtn, "Game/Accept Spin", BLUE_ALTERNATIVE, actions.accept, !situation.isBusy, GREY_UNDECIDED);
}

void YouthControls::ShowSpinWait(const YouthPageV2Data& academy, Situation situation) {
  const bool waitsForSpin = WaitsForSpin(academy);
  resetTimerBtn->SetActive(waitsForSpin && academy.canBuySpinTimerReset);
  // It also spins, which costs its tokens as ever.
  if (waitsForSpin)
    ShowReset("Game/Get new spin now", academy.spinTimerResetCost, academy.spinCost, actions.skipSpinWait, situation);

  const bool isShown = waitsForSpin || (WaitsToAccept(academy) && !situation.isBusy);
  nextSpinInParent->SetActive(isShown);
  if (!isShown) return;
  nextSpinInParent->GetObject().SetAnchoredPosition({0, academy.currentSpin.empty() ? 0 : liftOverChips});
  const std::string count = Format("{0}/{1}", academy.acceptedSpins + std::int64_t{1}, academy.maxSpins);
  const char* term = waitsForSpin ? "Game/Next Spin Available In" : "Game/Spin Can Be Accepted In";
  nextSpinAvailableInLabel->SetText(ReplaceAll(LocalizeHelper::Get(term), "[amount]", count));
}

void YouthControls::ShowReset(std::string_view term, int price, std::int64_t tokens, const Callback<>& action,
                              Situation situation) {
  const bool isTooDear = DataManager::Instance().CASH() < price;
  // Without the cash it spends nothing, and only leads to the shop.
  if (isTooDear)
    Offer(*resetTimerBtn, term, BLUE_ALTERNATIVE, action, !situation.isBusy);
  else
    OfferWithConfirmation(*resetTimerBtn, term, action, !situation.isBusy, GREY_DISABLED);
  resetPriceAmountTxt->SetText(UtilityFunctions::CashToString(price));
  resetPriceAmountTxt->SetColor(ColorUtility::Instance().GetColor(isTooDear ? "PresetRed" : "FullWhite"));
  resetTokenAmountTxt->SetText(std::to_string(tokens));
  resetTokenAmountTxt->GetObject().Parent()->SetActive(tokens > 0);
}

void YouthControls::StartWait(const YouthPageV2Data& academy) {
  const auto start = [this](Countdown& countdown, std::int64_t seconds) {
    countdown.OnCountdownEnd = {this, [this](float) { actions.waitEnded(); }};
    countdown.ResetSeconds(seconds > 0 ? seconds : kSecondsBetweenReloads).Play();
  };
  StopWait();
  if (academy.WaitsForYouth())
    start(*nextYouthInAmountTxt, academy.nextYouthReadyIn);
  else if (WaitsForSpin(academy))
    start(*nextSpinInAmountTxt, academy.nextSpinIn);
  else if (WaitsToAccept(academy))
    start(*nextSpinInAmountTxt, academy.acceptSpinIn);
}

void YouthControls::StopWait() {
  nextSpinInAmountTxt->ResetSeconds(0);
  nextYouthInAmountTxt->ResetSeconds(0);
}

}  // namespace vexa
