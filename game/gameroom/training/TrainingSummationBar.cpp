/*
 * Shows the totals of a training in a bar that slides in, by one of two paths. Live, `Init` and
 * `EmptyBarShowSequence` empty the counters, and callers then add shares that raise events with
 * the new totals. From data, the other `Init` sums up the results and `DoShowSequence` counts up
 * to those sums, writing the labels itself. Both paths share the preparation, the slide and the
 * way cards pop into their slots. Every tween goes into one list, so disabling the bar stops
 * whatever is still under way.
 */
#include "game/gameroom/training/TrainingSummationBar.h"

#include "engine/core/Log.h"
#include "engine/motion/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "game/gameroom/training/PopIconHandler.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainingSummationBar, Component, barTransform, closeButton, cashIconPosition, closeButtonGroup,
                   totalCashGroup, totalSkillUpsGroup, totalViewsAndSubsGroup, tacticCardTokenPositions,
                   totalSkillUpsLabel, totalViewsTxt, totalSubsTxt, totalSkillUpsTxt, totalCashTxt, iconPopHandler,
                   OnCloseClickEvent, ShowCash, ShowSkillUps, ShowViews, ShowSubs)

namespace {

constexpr float kOutOfViewY = -120, kInViewY = 0;
/// Most of the bar's steps take this long.
constexpr float kBeat = 0.22f;
constexpr float kSkillUpsDelay = 0.88f, kSecondsUntilInView = 1.67f;

std::string Grouped(double amount) { return Localization::Instance().FormatNumber(amount); }

}  // namespace

void TrainingSummationBar::DisplayedParameter::SetValue(float amount, bool raiseChanged) {
  // The label isn't touched here: it changes only if a listener of the event writes it. Without
  // `raiseChanged` the amount is added silently and appears with the next raised change.
  currentValue += amount;
  if (raiseChanged) OnValueChanged.Raise(currentValue);
}

void TrainingSummationBar::DisplayedParameter::ResetValue() {
  currentValue = 0;
  text->SetText("0");
  OnValueReset.Raise();
}

void TrainingSummationBar::Init(Callback<> barClosedCallback, Callback<> deactivateFullScreen) {
  Prepare(std::move(barClosedCallback), std::move(deactivateFullScreen));
  // Slots are handed out from the first again. The counters are left alone here;
  // `EmptyBarShowSequence` resets them.
  currentOccupiedCardIndex = 0;
  closeButton->SetActive(false);
  closeButtonGroup->SetAlpha(0);
}

void TrainingSummationBar::Init(std::vector<TrainingAndStreamingData> results, Callback<> barClosedCallback,
                                Callback<> deactivateFullScreen) {
  Prepare(std::move(barClosedCallback), std::move(deactivateFullScreen));
  trainingAndStreamingDatas = std::move(results);
  // Must follow `Prepare`, which sets the sums to zero and empties the card list that this fills.
  ExtractData();
}

void TrainingSummationBar::Prepare(Callback<> barClosedCallback, Callback<> deactivateFullScreen) {
  this->barClosedCallback = std::move(barClosedCallback);
  this->deactivateFullScreen = std::move(deactivateFullScreen);
  totalSkillUpsLabel->SetText(LocalizeHelper::Get("Game/Total Skill Ups"));
  totalCash = 0;
  totalSkillUps = 0;
  tacticCardData.clear();
  // Icons of an earlier show would otherwise still sit in their slots under the new ones.
  iconPopHandler->ClearAllIcons();
}

void TrainingSummationBar::ExtractData() {
  using enum RewardUtility::RewardType;
  for (const TrainingAndStreamingData& result : trainingAndStreamingDatas) {
    // A gain counts only if it names a skill and is positive. Gains of 0.5 and 0.25 add 0.75,
    // while an amount with index 0 adds nothing.
    if (result.skillUp0Index() != 0 && result.skillUp0Amount() > 0) totalSkillUps += result.skillUp0Amount();
    if (result.skillUp1Index() != 0 && result.skillUp1Amount() > 0) totalSkillUps += result.skillUp1Amount();
    for (const RewardDAO& reward : result.rewards) {
      if (reward.type() == TacticCard && reward.tacticCard) tacticCardData.push_back(*reward.tacticCard);
      if (reward.type() == Cash) totalCash += reward.amount();
    }
  }
}

void TrainingSummationBar::BeginShow(Callback<> onArrival) {
  // Moved out of view before it is switched on, so it doesn't flash up where the last show left
  // it.
  barTransform->SetAnchoredPosition({barTransform->AnchoredPosition().x, kOutOfViewY});
  barTransform->SetActive(true);
  // The slots are shrunk to nothing here, and `PopCard` lets each grow back when its card comes. A
  // slot without a card stays invisible.
  for (const Ref<Object>& slot : tacticCardTokenPositions) slot->SetLocalScale(0);
  tweenIDs.push_back(Tween::MoveAnchored(barTransform, Axis::Y, kInViewY, kBeat).Then(std::move(onArrival)));
  // The icon is made at once, but its animation is triggered only after 0.22 s, when the bar has
  // arrived.
  PopLater(iconPopHandler->PopIcon(PopIconHandler::PopIconType::CASH, cashIconPosition, cashIconPosition->Position()),
           kBeat);
  FadeIn(totalSkillUpsGroup, kSkillUpsDelay, kBeat);
  // From now on the bar can be closed.
  tweenIDs.push_back(Tween::Call(this, kSecondsUntilInView, [this] { inView = true; }));
}

void TrainingSummationBar::EmptyBarShowSequence(Callback<> OnBarInView) {
  // The counters add up for as long as they live, so a second training would continue from the
  // first one's totals without this.
  for (DisplayedParameter* counter : {&totalViewsTxt, &totalSubsTxt, &totalSkillUpsTxt, &totalCashTxt})
    counter->ResetValue();
  BeginShow(std::move(OnBarInView));
  FadeIn(totalCashGroup, kBeat, kBeat);
  FadeIn(totalViewsAndSubsGroup, kBeat, kBeat);
}

void TrainingSummationBar::DoShowSequence() {
  totalCashTxt.text->SetText("0");
  totalSkillUpsTxt.text->SetText("");
  BeginShow({});
  FadeIn(totalCashGroup, kBeat, 0.18f);
  // Counts in whole numbers from 0.18 s to 0.45 s. The last text is taken from the integer itself,
  // because a float can't hold every whole number above 16,777,216.
  tweenIDs.push_back(Tween::Value(this, 0.f, totalCash, 0.27f, [this](float cash) { ShowCash(std::floor(cash)); })
                         .After(0.18f)
                         .Then([this] { totalCashTxt.text->SetText("x" + Grouped(totalCash)); }));
  tweenIDs.push_back(
      Tween::Value(this, 0.f, totalSkillUps, 0.66f, {this, &TrainingSummationBar::ShowSkillUps}).After(kSkillUpsDelay));
  // Stops at whichever ends first, cards or slots. The third card, slot 2, begins at 1.1067 +
  // 0.176 = 1.2827 s and its icon pops 0.22 s later.
  for (int slot = 0; slot < std::min(std::ssize(tacticCardData), std::ssize(tacticCardTokenPositions)); ++slot)
    PopCard(tacticCardData[slot].rarity(), slot, 1.1067f + 0.088f * slot);
}

void TrainingSummationBar::FadeIn(const Ref<CanvasGroup>& group, float delay, float seconds) {
  // Made transparent right away, not when the fade begins, or the group would be seen during the
  // delay.
  group->SetAlpha(0);
  tweenIDs.push_back(Tween::Alpha(group, 1, seconds).After(delay));
}

void TrainingSummationBar::SpawnCardIconAt(int cardRarity, int cardHolderIndex) {
  PopCard(cardRarity, cardHolderIndex, 0);
}

void TrainingSummationBar::PopCard(int rarity, int slot, float delay) {
  // Throws if there is no such slot. The icon becomes the slot's child, so it grows with it.
  const Ref<Object> holder = tacticCardTokenPositions.at(slot);
  PopLater(iconPopHandler->PopIcon(PopIconHandler::GetTacticsIconTypeFromRarity(rarity), holder, holder->Position()),
           delay + kBeat);
  tweenIDs.push_back(Tween::Scale(holder, Vec3(1), kBeat).After(delay));
}

void TrainingSummationBar::PopLater(Ref<Object> icon, float delay) {
  // The icon is captured by value, since the call runs long after this method has returned.
  tweenIDs.push_back(Tween::Call(icon, delay, [icon] { icon->Get<Animator>()->SetTrigger("Pop"); }));
}

// Rounded, since shares needn't add up to the last bit.
void TrainingSummationBar::ShowCash(float total) { totalCashTxt.text->SetText("x" + Grouped(total)); }
void TrainingSummationBar::ShowViews(float total) { totalViewsTxt.text->SetText("+" + Grouped(total)); }
void TrainingSummationBar::ShowSubs(float total) { totalSubsTxt.text->SetText("+" + Grouped(total)); }

// The product is a double, so a total of 3.4499998 becomes 3449.9998, is rounded to 3450 and gives
// 3.45 before it is formatted.
void TrainingSummationBar::ShowSkillUps(float total) {
  // Gains come in hundredths, and a sum of 3.45 must not read 3.4 because its shares fell short.
  const double sum = std::round(total * 1000.0) / 1000;
  totalSkillUpsTxt.text->SetText("+" + Localization::Instance().FormatNumber(sum, 1));
}

Vec3 TrainingSummationBar::totalCashTextPosition() const { return totalCashTxt.text->GetObject().Position(); }
Vec3 TrainingSummationBar::totalSkillUpPosition() const { return totalSkillUpsTxt.text->GetObject().Position(); }
Vec3 TrainingSummationBar::subsAndViewsTextPosition() const { return totalViewsAndSubsGroup->GetObject().Position(); }

// The slot is reserved when a trail is sent, not when it lands, so several cards in flight get
// different targets. The caller keeps the index for `SpawnCardIconAt`. With 3 slots the calls
// yield 0, 1, 2 and then 0 again, with an error in the log.
Vec3 TrainingSummationBar::GetTacticsCardNextPosition(int& currentCardIndex) {
  if (currentOccupiedCardIndex >= std::ssize(tacticCardTokenPositions)) {
    Log::Error("Token positions overflowed! Too many cards retrieved as rewards?");
    currentOccupiedCardIndex = 0;
  }
  currentCardIndex = currentOccupiedCardIndex++;
  return tacticCardTokenPositions.at(currentCardIndex)->Position();
}

void TrainingSummationBar::ShowCloseButton() {
  closeButton->SetActive(true);
  // The callback is copied, not moved, so the member remains usable.
  tweenIDs.push_back(Tween::Alpha(closeButtonGroup, 1, 0.325f).Then(deactivateFullScreen));
}

void TrainingSummationBar::OnCloseClickEvent() {
  // A second click during the slide would otherwise start another one, and `barClosedCallback`
  // would be called twice.
  if (!inView || Tween::IsRunning(slideOut)) return;
  slideOut = Tween::MoveAnchored(barTransform, Axis::Y, kOutOfViewY, 0.33f).Then([this] {
    barTransform->SetActive(false);
    barClosedCallback();
  });
  tweenIDs.push_back(slideOut);
}

}  // namespace vexa
