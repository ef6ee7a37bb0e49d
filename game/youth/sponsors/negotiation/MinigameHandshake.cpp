/*
 * Runs a negotiation from the start menu to the sponsor page. Enable and a retry both begin with
 * ResetGameState; GameIntro and PlayIntro then lead either to the tutorial or to StartNegotiation,
 * which sets playing. From there drag events move the player's hand, while FixedUpdate moves the
 * negotiator's, scores its position and counts down the time and the distractions. A collision,
 * the end of the time and a skip all go to DealStruck, which stores and shows the score before
 * Endgame offers a retry or schedules ChangeToSponsor.
 */
#include "game/youth/sponsors/negotiation/MinigameHandshake.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Preferences.h"
#include "game/app/DataManager.h"
#include "game/tutorial/views/TutorialHandController.h"
#include "game/ui/effects/dragging/OnDragEventComponent.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/youth/sponsors/NegotiationKeys.h"
#include "game/youth/sponsors/negotiation/ConfettiController.h"
#include "game/youth/sponsors/negotiation/MiniGameTextBoxSystem.h"
#include "game/youth/sponsors/negotiation/NegotationDistractionScript.h"
#include "game/youth/sponsors/negotiation/NegotiationHandCollider.h"

namespace vexa {

DESCRIBE_COMPONENT(MinigameHandshake, Slide, lure, distractionMinTimer, distractionMaxTimer, distractedHandColor,
                   distractedHandOutlineColor, normalHandOutlineColor, background, gameCamera, startMenu, retryHolder,
                   hands, negotiatorHand, playerHand, handshake, negotiatorPicture, negotiatorOutline, playerPicture,
                   scoreBar, timer, timerBar, goStartGameObj, goArrow, warningArrow, distractionPanel, scoreLabel,
                   fullScreenImpact, distractions, howToPlayButton, startButton, retryButton, proceedButton, skipButton,
                   skipPriceTxt, resultBox, bigTextBox, smallTextBox, confetti, tutorialOverlay, arrowPanel, arrowMask,
                   arrowLine, handSiloutte, lightning, arrowHead, moneyBags, pointer, StartNegotiationButtonPointerDown,
                   HowToPlayButtonPointerDown, SkipNegotiationPointerDown, GoToNextTutorialStep, ActivatePointerClick)

namespace {

using Keys = NegotiationKeys;
using enum MinigameHandshake::Hands;

constexpr float kBoardroomSeconds = 0.75f;
constexpr float kReachSeconds = 0.25f;
constexpr int kUsualSkipCost = 890;
constexpr int kTopScore = 120;
/// The least that the first visit accepts without offering another try.
constexpr int kGoodScore = 110;

// Each limit belongs to the band below it: 115 is still Great and 116 is Awesome. The two lowest
// bands end at 109, just under kGoodScore, so they are the results for which a first visit offers
// a retry.
const char* RatingTerm(int score) {
  if (score <= 100) return "Players/Training/MiniGame/More Practice Needed";
  if (score <= 109) return "Players/Training/MiniGame/Well Done";
  if (score <= 115) return "Players/Training/MiniGame/Great";
  if (score <= 119) return "Players/Training/MiniGame/Awesome";
  return "Players/Training/MiniGame/Fantastic";
}

}  // namespace

std::string MinigameHandshake::GetSlideName() const { return LocalizeHelper::Get("Clubs/Finances/Sponsor"); }

void MinigameHandshake::Enable() {
  Slide::Enable();
  const Ref<OnDragEventComponent> drags = playerHand->Get<OnDragEventComponent>();
  drags->OnOnBeginDrag = {this, &MinigameHandshake::OnBeginDragHand};
  drags->OnOnDrag = {this, &MinigameHandshake::OnDragHand};
  playerHand->Get<NegotiationHandCollider>()->handCollisionAction = {this, [this] { DealStruck(false); }};
  for (const auto& distraction : distractions)
    distraction->DistractionDisabled = {this, &MinigameHandshake::DisableDistraction};

  howToPlayButton->Setup("Misc/How to play", {this, &MinigameHandshake::HowToPlayButtonPointerDown});
  startButton->Setup("Clubs/Sponsor/start negotiations", {this, &MinigameHandshake::StartNegotiationButtonPointerDown});
  skipButton->Setup("Misc/Skip (max score)", false, {this, &MinigameHandshake::SkipNegotiationPointerDown});
  retryButton->Setup("Game/Retry", {this, [this] { GameResetAnimation(true); }});
  proceedButton->Setup("Misc/Buttons/Proceed", {this, &MinigameHandshake::ChangeToSponsor});
  ResetGameState();
}

void MinigameHandshake::Disable() { negotiatorOutline->SetColor(normalHandOutlineColor); }

void MinigameHandshake::StartNegotiationButtonPointerDown() {
  // The first start on a device forces the tutorial and grants the retry. The preference is
  // written at once, so leaving halfway does not bring the forced tutorial back.
  if (Preferences::Int(Keys::kTutorialCompleted) == 0) {
    Preferences::SetInt(Keys::kTutorialCompleted, 1);
    retryOnce = true;
    turnTutorialModeOn = true;
  }
  GameIntro();
}

void MinigameHandshake::HowToPlayButtonPointerDown() {
  turnTutorialModeOn = true;
  StartNegotiationButtonPointerDown();
}

void MinigameHandshake::ResetGameState() {
  // Comes first so that a delayed call of the previous round, such as the one that starts the game
  // or changes the page, cannot fire into the fresh state.
  Tween::Cancel(tweens);
  HideGuidance();
  HidePointer();
  StopDistractions();
  for (const Ref<Object>& part : {handshake, hands, goArrow, distractionPanel, retryHolder, goStartGameObj})
    part->SetActive(false);
  fullScreenImpact->SetActive(false);
  resultBox->SetActive(false);
  skipButton->SetActive(false);
  goStartGameObj->SetLocalScale(0);
  timerBar->SetLocalScale(1);
  timer->SetLocalScale(1);
  timer->SetActive(true);
  scoreLabel->SetActive(true);
  scoreLabel->SetText(LocalizeHelper::Percent(100));
  playerPicture->SetTakesInput(true);

  playing = warningModeOn = warningModeCompleted = tutorialModeOn = canProgressTutorial = false;
  dealScore = finalDealScore = currentTutorialStep = 0;
  timePassedOfMiniGame = 0;
  DrawNextDistractionDelay();
}

void MinigameHandshake::GameResetAnimation(bool startAgain) {
  // The reset has to precede the moves below: they are tracked as well, and it would cancel them.
  ResetGameState();
  MoveBoardroom({0, -0.4f, 48.1f}, {0, -0.3f, 2.5f});
  MoveHand(left, -700, kReachSeconds).With(Ease::OutCubic);
  MoveHand(right, 700, kReachSeconds).With(Ease::OutCubic);
  ScaleScoreBar(0);
  const auto goOn = [=, this] { startAgain ? GameIntro() : startMenu->SetActive(true); };
  Track(Tween::Call(this, kReadySeconds, {this, goOn}));
}

void MinigameHandshake::GameIntro() {
  startMenu->SetActive(false);
  scoreBar->SetActive(true);
  hands->SetActive(true);
  // turnTutorialModeOn is the request and tutorialModeOn the state of this round. The reset clears
  // only the state, so a request survives until PlayIntro has used it up.
  tutorialModeOn = turnTutorialModeOn;
  playerPicture->SetTakesInput(!tutorialModeOn);
  MoveBoardroom({0, -0.38f, 60}, {0, -0.3f, -2.58f});
  StartTask(PlayIntro());
}

Task MinigameHandshake::PlayIntro() {
  co_await Seconds(kBoardroomSeconds);
  if (tutorialModeOn) {
    tutorialOverlay->SetActive(true);
    turnTutorialModeOn = false;
    // The tutorial takes over here, so StartNegotiation is not reached on this path and playing
    // stays false.
    co_return AdvanceTutorial();
  }
  ReadyHand(left);
  ReadyHand(right);
  ScaleScoreBar(1);
  co_await Seconds(kReachSeconds);
  goStartGameObj->SetActive(true);
  Track(Tween::Scale(goStartGameObj, Vec3(1.8f), 0.5f).With(Ease::InOutElastic));
  co_await Seconds(0.5f);
  // The game starts 0.25 + 0.5 + 0.5 + 0.15 = 1.4 seconds after the hands set off. They need 0.83
  // seconds, so they are at rest before the lure begins to move one of them.
  Track(Tween::Scale(goStartGameObj, Vec3(0), 0.15f).After(0.5f).Then({this, &MinigameHandshake::StartNegotiation}));
}

void MinigameHandshake::StartNegotiation() {
  OfferSkip();
  goStartGameObj->SetActive(false);
  goArrow->SetActive(true);
  distractionPanel->SetActive(true);
  playing = allowedToDragHand = true;
}

void MinigameHandshake::OfferSkip() {
  const int price = Preferences::Int(Keys::kSkipCost, kUsualSkipCost);
  // A balance equal to the price is enough: at 890, a player with 890 credits may skip and one
  // with 889 may not.
  const bool isTooDear = DataManager::Instance().CREDITS() < price;
  skipButton->SetInteractable(!isTooDear);
  skipPriceTxt->SetText(std::to_string(price));
  skipPriceTxt->SetColor(ColorUtility::Instance().GetColor(isTooDear ? "PresetRed" : "FullWhite"));
  skipButton->SetActive(true);
}

void MinigameHandshake::SetHandX(Hands hand, float x) {
  Hand(hand)->SetAnchoredPosition({x, Hand(hand)->AnchoredPosition().y});
}

Tween MinigameHandshake::MoveHand(Hands hand, float x, float seconds) {
  return Track(Tween::MoveAnchored(Hand(hand), Axis::X, x, seconds));
}

void MinigameHandshake::ReadyHand(Hands hand) {
  const float side = hand == left ? -1 : 1;
  MoveHand(hand, side * 331, kReachSeconds).With(Ease::OutCubic);
  // The second move waits for the first, as both drive the same axis. It gets the remaining 0.83 -
  // 0.25 = 0.58 seconds, so the whole gesture fits kReadySeconds.
  MoveHand(hand, side * NegotiationLure::kRest, kReadySeconds - kReachSeconds)
      .After(kReachSeconds)
      .With(Ease::OutCubic);
}

void MinigameHandshake::ScaleScoreBar(float width) {
  Track(Tween::Scale(scoreBar, Axis::X, width, kReadySeconds).With(Ease::OutCubic));
}

void MinigameHandshake::MoveBoardroom(Vec3 backgroundPlace, Vec3 cameraPlace) {
  Track(Tween::MoveLocal(background, backgroundPlace, kBoardroomSeconds).With(Ease::OutCubic));
  Track(Tween::MoveLocal(gameCamera, cameraPlace, kBoardroomSeconds).With(Ease::OutCubic));
}

// Tweens left out of this list would run on through a reset, so each one that moves the board or
// calls back into the game belongs here.
Tween MinigameHandshake::Track(Tween tween) {
  tweens.push_back(tween);
  return tween;
}

void MinigameHandshake::OnBeginDragHand(const PointerEvent& event) {
  // Also before it may be dragged: the finger may still be on it when the game begins.
  mouseDragOffset = HandX(right) - event.PressPositionIn(*hands).x;
}

void MinigameHandshake::OnDragHand(const PointerEvent& event) {
  if (!allowedToDragHand || !(playing || tutorialModeOn)) return;
  goArrow->SetActive(false);
  // The player's hand cannot be pushed past the point where it touches the negotiator's. The
  // offset keeps the grip: a hand at 100 pressed at 130 gives -30, so a finger at 90 puts the hand
  // at 60.
  const float nearest = HandX(left) + NegotiationLure::kTouchingGap;
  const float x = std::clamp(std::max(event.PositionIn(*hands).x + mouseDragOffset, nearest), -8.f, 412.f);
  SetHandX(right, x);

  // Only pulling back ends the warning. With the negotiator's hand at -100, the player's has to go
  // beyond 360.
  if (warningModeOn && x - HandX(left) > 460) {
    HideGuidance();
    warningModeOn = false;
    warningModeCompleted = true;
  }
  // The hand is pinned at 23 and locked before the tutorial advances, so that further drag events
  // cannot trigger this step again.
  if (currentTutorialStep == 5 && x < 23) {
    SetHandX(right, 23);
    allowedToDragHand = false;
    handSiloutte->SetActive(false);
    AdvanceTutorial();
  }
}

void MinigameHandshake::FixedUpdate() {
  // In these tutorial steps the score follows the negotiator's hand even though no game is
  // running.
  if (currentTutorialStep >= 6 && currentTutorialStep <= 10) ShowScore();
  if (!playing) return;
  // The hand moves before it is scored, so a deal closed by the clock in this same step counts its
  // latest position.
  SetHandX(left, lure.Step(HandX(left), HandX(right), isDistracted, warningModeOn));
  ShowScore();
  // After 5 seconds the bar is at (20 - 5) / 20 = 0.75 of its width. The lower bound keeps it from
  // turning negative when the last step overshoots the 20 seconds.
  timerBar->SetLocalScale({1, std::max(0.f, kSeconds - timePassedOfMiniGame) / kSeconds, 1});
  if (timeUntilNextDistraction <= 0) StartADistraction(false);
  if (timePassedOfMiniGame >= kSeconds) DealStruck(false);
  timeUntilNextDistraction -= static_cast<float>(Clock::kFixedStep);
  timePassedOfMiniGame += static_cast<float>(Clock::kFixedStep);
}

void MinigameHandshake::ShowScore() {
  dealScore = NegotiationLure::ScoreAt(HandX(left));
  scoreLabel->SetText(LocalizeHelper::Percent(dealScore + 100));
}

void MinigameHandshake::StartADistraction(bool isTutorial) {
  // At a score of 7 or less the turn is skipped and only a new delay is drawn. The tutorial
  // ignores this limit and takes the entry at index 2, so the list needs at least three; at()
  // throws otherwise.
  if (dealScore > 7 || isTutorial) {
    SetDistracted(true);
    const int index = isTutorial ? 2 : Random::Shared().Range(0, static_cast<int>(distractions.size()));
    distractions.at(index)->ActivateDistraction();
  }
  DrawNextDistractionDelay();
}

void MinigameHandshake::DisableDistraction() {
  if (currentTutorialStep == 7) AdvanceTutorial();
  // Distractions can overlap, so the end of one frees the negotiator only if no other is still
  // going on.
  SetDistracted(std::ranges::any_of(distractions, [](const auto& each) { return each->isDistracting; }));
}

void MinigameHandshake::StopDistractions() {
  for (const auto& distraction : distractions) distraction->StopDistraction();
  SetDistracted(false);
}

void MinigameHandshake::SetDistracted(bool distracted) {
  isDistracted = distracted;
  negotiatorPicture->SetColor(distracted ? distractedHandColor : Color::White());
  negotiatorOutline->SetColor(distracted ? distractedHandOutlineColor : normalHandOutlineColor);
}

void MinigameHandshake::DrawNextDistractionDelay() {
  timeUntilNextDistraction = Random::Shared().Range(distractionMinTimer, distractionMaxTimer);
}

void MinigameHandshake::DealStruck(bool skipNegotiation) {
  // Endgame clears playing, so a deal is closed once even if a collision and the end of the time
  // fall together.
  if (!playing) return;
  goArrow->SetActive(false);
  // A collision before time is up, at a score of 5 or less, starts the warning instead of closing
  // the deal. While it is on, further collisions are ignored; once the player has pulled back, the
  // next one counts at whatever score. A skip or the end of the time passes by this block.
  if (!skipNegotiation && timePassedOfMiniGame < kSeconds) {
    if (!warningModeCompleted && !warningModeOn && dealScore <= 5) StartWarning();
    if (warningModeOn) return;
  }
  // dealScore is the gain over 100: a gain of 12 is stored as 112 and shown as Great with a gain
  // of 12 per cent.
  finalDealScore = skipNegotiation ? kTopScore : dealScore + 100;
  Preferences::SetInt(Keys::kSkipped, skipNegotiation ? 1 : 0);
  Preferences::SetInt(Keys::kScore, finalDealScore);
  // Has to happen before Endgame, which reads isEmitting to choose how long the result stays.
  if (finalDealScore > 118) confetti->StartEmission();
  ShowResult();
  Endgame();
}

void MinigameHandshake::StartWarning() {
  warningModeOn = true;
  tutorialOverlay->SetActive(true);
  DeviceInfo::Vibrate();
  fullScreenImpact->SetAlpha(0);
  fullScreenImpact->SetActive(true);
  Track(Tween::Alpha(fullScreenImpact, 0.8f, 0.2f));
  Track(
      Tween::Alpha(fullScreenImpact, 0, 0.3f).After(0.5f).Then({this, [this] { fullScreenImpact->SetActive(false); }}));
  Say(13);
  warningArrow->SetActive(true);
}

void MinigameHandshake::HideGuidance() {
  warningArrow->SetActive(false);
  bigTextBox->SetActive(false);
  smallTextBox->SetActive(false);
  tutorialOverlay->SetActive(false);
}

void MinigameHandshake::ShowResult() {
  hands->SetActive(false);
  handshake->SetActive(true);
  resultBox->SetActive(true);
  resultBox->SetBoxInfo(LocalizeHelper::Get(RatingTerm(finalDealScore)),
                        LocalizeHelper::PercentGain(finalDealScore - 100), true, true);
}

void MinigameHandshake::Endgame() {
  HideGuidance();
  StopDistractions();
  distractionPanel->SetActive(false);
  scoreLabel->SetActive(false);
  skipButton->SetActive(false);
  timer->SetActive(false);
  playing = allowedToDragHand = warningModeOn = false;

  // No page change is scheduled here: the player goes on with the retry or the proceed button.
  // ChangeToSponsor clears retryOnce, so until then each poor result offers another try.
  if (retryOnce && finalDealScore < kGoodScore) return retryHolder->SetActive(true);
  Track(Tween::Call(this, confetti->isEmitting ? 4 : 2, {this, &MinigameHandshake::ChangeToSponsor}));
}

void MinigameHandshake::ChangeToSponsor() {
  // A player who has just asked for another page has left.
  if (PageManager::Instance()->DestinationPageState() != PageState::SPONSOR_MINIGAME) return;
  // DealStruck has stored the score already, but it is marked as played only here, when the player
  // moves on. A result given up for a retry is therefore overwritten by the next one without
  // having been marked.
  Preferences::SetInt(Keys::kAnimated, 0);
  Preferences::SetInt(Keys::kPlayed, 1);
  retryOnce = false;
  // Done before the page is replaced, because the box finds its page through its parents and must
  // be out of it when the page goes. The option hands the same box to the sponsor page.
  resultBox->CarryToNextPage();
  const Ref<Object> box = &resultBox->GetObject();
  PageManager::Instance()->ReplacePage(PageState::SPONSOR, PageOptions().Add(Keys::kResultBoxOption, box));
}

}  // namespace vexa
