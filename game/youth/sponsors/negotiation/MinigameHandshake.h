#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/Pointer.h"
#include "game/ui/framework/Slide.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/youth/sponsors/negotiation/NegotiationLure.h"

namespace vexa {

class ConfettiController;
class MiniGameTextBoxSystem;
class NegotationDistractionScript;
class TutorialHandController;

/// The negotiation: for 20 seconds the player's hand lures the negotiator's across the table, and the further it has
/// come when they shake, the better the deal. Its tutorial is in MinigameHandshakeTutorial.cpp.
class MinigameHandshake : public Slide {
  COMPONENT(MinigameHandshake)

 public:
  /// The negotiator's and the player's.
  enum class Hands { left = 1, right = 2 };

  std::string GetSlideName() const override;

  void StartNegotiationButtonPointerDown();
  void HowToPlayButtonPointerDown();
  void SkipNegotiationPointerDown() { DealStruck(true); }
  /// Does nothing until the step that runs has shown what it has to show.
  void GoToNextTutorialStep();
  void ActivatePointerClick();

 private:
  static constexpr float kSeconds = 20;
  /// How long the hands take to get ready, and the score bar to unfold.
  static constexpr float kReadySeconds = 0.83f;

  void Enable() override;
  void Disable() override;
  void FixedUpdate() override;

  void ResetGameState();
  void GameResetAnimation(bool startAgain);
  void GameIntro();
  Task PlayIntro();
  void StartNegotiation();
  /// Grey, with its price in red, while there are too few credits for it.
  void OfferSkip();

  const Ref<Object>& Hand(Hands hand) const { return hand == Hands::left ? negotiatorHand : playerHand; }
  float HandX(Hands hand) const { return Hand(hand)->AnchoredPosition().x; }
  void SetHandX(Hands hand, float x);
  Tween MoveHand(Hands hand, float x, float seconds);
  /// Reaches out a little, and goes to its rest.
  void ReadyHand(Hands hand);
  void ScaleScoreBar(float width);
  void MoveBoardroom(Vec3 backgroundPlace, Vec3 cameraPlace);
  /// Has it cancelled by the next reset.
  Tween Track(Tween tween);

  void OnBeginDragHand(const PointerEvent& event);
  void OnDragHand(const PointerEvent& event);
  void ShowScore();

  void StartADistraction(bool isTutorial);
  void DisableDistraction();
  void StopDistractions();
  void SetDistracted(bool distracted);
  void DrawNextDistractionDelay();

  void DealStruck(bool skipNegotiation);
  void StartWarning();
  void HideGuidance();
  void ShowResult();
  void Endgame();
  void ChangeToSponsor();

  void SpawnTextBox(bool big, const std::string& text1, float posY, const std::string& text2 = "",
                    bool showSfxEffects = false);
  /// Shows the tutorial's text of this number in the small box.
  void Say(int text, float posY = 0);
  void HintAt(Vec2 place);
  void Hint();
  void HidePointer();
  void AdvanceTutorial();
  void RunTutorialStep();
  void AllowProgressAfter(float seconds);
  void ShowMoneyArrow();
  void AskForTheDrag();
  Task RepeatDragHint();
  Task ShowTheLure();
  void ShowADistraction();
  void ShowTheTimer();
  Task ShowANearTouch();
  void PartTheHands();

  NegotiationLure lure;
  float distractionMinTimer = 4, distractionMaxTimer = 8;
  Color distractedHandColor = Color::FromBytes(255, 148, 148);
  Color distractedHandOutlineColor = Color::FromBytes(255, 0, 0);
  Color normalHandOutlineColor = Color::FromBytes(255, 121, 0);

  Needed<Object> background, gameCamera, startMenu, retryHolder, hands, negotiatorHand, playerHand, handshake;
  Needed<Image> negotiatorPicture, negotiatorOutline, playerPicture;
  Needed<Object> scoreBar, timer, timerBar, goStartGameObj, goArrow, warningArrow, distractionPanel;
  Needed<Label> scoreLabel, skipPriceTxt;
  Needed<CanvasGroup> fullScreenImpact;
  std::vector<Needed<NegotationDistractionScript>> distractions;
  Needed<MainButton> howToPlayButton, startButton, retryButton, proceedButton, skipButton;
  Needed<MiniGameTextBoxSystem> resultBox, bigTextBox, smallTextBox;
  Needed<ConfettiController> confetti;

  Needed<Object> tutorialOverlay, arrowPanel, arrowMask, arrowLine, handSiloutte, lightning;
  Needed<Image> arrowHead;
  std::vector<Needed<Object>> moneyBags;
  Needed<TutorialHandController> pointer;

  bool playing = false;
  /// Above 100, and the whole.
  int dealScore = 0, finalDealScore = 0;
  float timePassedOfMiniGame = 0;
  float timeUntilNextDistraction = 0;
  bool isDistracted = false;
  bool allowedToDragHand = false;
  /// From the finger to the hand's middle.
  float mouseDragOffset = 0;
  /// A handshake that comes too early is held off once in a game.
  bool warningModeOn = false, warningModeCompleted = false;
  /// On the device's first visit a poor result may be played again.
  bool retryOnce = false;

  bool turnTutorialModeOn = false, tutorialModeOn = false, canProgressTutorial = false;
  int currentTutorialStep = 0;
  TweenId pendingHint = 0;
  TaskHandle dragHint;
  std::vector<TweenId> tweens;
};

}  // namespace vexa
