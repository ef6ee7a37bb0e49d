// The twelve steps in which the handshake explains itself.

#include "engine/core/Text.h"
#include "game/tutorial/views/TutorialHandController.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/youth/sponsors/negotiation/MiniGameTextBoxSystem.h"
#include "game/youth/sponsors/negotiation/MinigameHandshake.h"

namespace vexa {

namespace {

using enum MinigameHandshake::Hands;

constexpr float kHintDelay = 1.5f;
constexpr Vec2 kLowHint{300, -80}, kHighHint{300, 80};

std::string TutorialText(int number) { return LocalizeHelper::Get(Format("Clubs/Sponsor/tut_txt{0}", number)); }

}  // namespace

void MinigameHandshake::GoToNextTutorialStep() {
  if (canProgressTutorial) AdvanceTutorial();
}

void MinigameHandshake::AdvanceTutorial() {
  canProgressTutorial = false;
  HidePointer();
  bigTextBox->SetActive(false);
  smallTextBox->SetActive(false);
  ++currentTutorialStep;
  RunTutorialStep();
}

void MinigameHandshake::RunTutorialStep() {
  switch (currentTutorialStep) {
    case 1:
      SpawnTextBox(true, TutorialText(1), 0);
      HintAt(kLowHint);
      return AllowProgressAfter(0.5f);
    case 2:
      Say(2);
      ReadyHand(right);
      HintAt(kHighHint);
      return AllowProgressAfter(kReadySeconds);
    case 3:
      Say(3);
      ReadyHand(left);
      Hint();
      return AllowProgressAfter(kReadySeconds);
    case 4: return ShowMoneyArrow();
    case 5: return AskForTheDrag();
    case 6: StartTask(ShowTheLure()); return;
    case 7: return ShowADistraction();
    case 8:
      Say(9);
      distractionPanel->SetActive(false);
      HintAt(kLowHint);
      canProgressTutorial = true;
      return;
    case 9: return ShowTheTimer();
    case 10: StartTask(ShowANearTouch()); return;
    case 11: return PartTheHands();
    default: return GameResetAnimation(currentTutorialStep == 12);
  }
}

void MinigameHandshake::ShowMoneyArrow() {
  Say(4);
  arrowPanel->SetActive(true);
  // The mask grows to the right while the line moves against it, so the line stands still and is uncovered.
  const auto grow = [this](float share) {
    arrowMask->SetAnchoredPosition({Lerp(-200.f, 0.f, share), -157});
    arrowMask->SetSize({400 * share, 100});
    arrowLine->SetAnchoredPosition({Lerp(200.f, 0.f, share), 0});
    arrowHead->GetObject().SetAnchoredPosition({Lerp(-160.f, 188.f, share), -157});
    arrowHead->SetColor(LerpUnclamped(Color::FromBytes(235, 31, 37), Color::FromBytes(142, 195, 63), share));
  };
  grow(0);
  Track(Tween::Value(this, 0.f, 1.f, 1, {this, grow}));
  for (int size = 0; const float delay : {0.1f, 0.35f, 0.75f}) {
    const Ref<Object> bag = moneyBags.at(size++);
    bag->SetLocalScale(0);
    Track(Tween::Scale(bag, Vec3(1), 0.2f).After(delay).With(Ease::InOutCubic));
  }
  Hint();
  AllowProgressAfter(1);
}

void MinigameHandshake::AskForTheDrag() {
  Say(5);
  arrowPanel->SetActive(false);
  handSiloutte->SetActive(true);
  playerPicture->SetTakesInput(true);
  allowedToDragHand = true;
  pointer->SetActive(true);
  pointer->SetupHand(TutorialHandState::LONG_PRESS_TWEEN_TACTICS);
  dragHint = StartTask(RepeatDragHint());
}

Task MinigameHandshake::RepeatDragHint() {
  const Ref<CanvasGroup> group = pointer->Get<CanvasGroup>();
  for (;;) {
    pointer->GetObject().SetAnchoredPosition({300, -191});
    group->SetAlpha(0);
    Tween::Alpha(group, 1, 0.16667f);
    Tween::MoveAnchored(pointer, Axis::X, -44, 3).After(0.5f);
    co_await Seconds(0.5f + 3 + 0.167f);
  }
}

Task MinigameHandshake::ShowTheLure() {
  Say(6);
  playerPicture->SetTakesInput(false);
  timer->SetActive(false);
  ScaleScoreBar(1);
  co_await Seconds(kReadySeconds);
  MoveHand(left, -308, 2.75f);
  MoveHand(right, 127, 2.75f);
  co_await Seconds(2.75f);
  Say(7);
  HintAt(kHighHint);
  canProgressTutorial = true;
}

void MinigameHandshake::ShowADistraction() {
  Say(8, 120);
  distractionPanel->SetActive(true);
  StartADistraction(true);
  HintAt({-100, 0});
  MoveHand(left, -366, 0.5f);
}

void MinigameHandshake::ShowTheTimer() {
  Say(10);
  timer->SetLocalScale({0, 1, 1});
  timer->SetActive(true);
  Track(Tween::Scale(timer, Axis::X, 1, 1).Then({this, &MinigameHandshake::Hint}));
  AllowProgressAfter(1);
}

Task MinigameHandshake::ShowANearTouch() {
  Say(11);
  MoveHand(left, -281, 1.5f);
  MoveHand(right, 127, 1.5f);
  co_await Seconds(1.5f);
  lightning->SetActive(true);
  lightning->SetLocalEuler({0, 0, 0});
  Track(Tween::Rotate(lightning, Axis::Z, 30, 0.075f).ToAndFro());
  Hint();
  canProgressTutorial = true;
}

void MinigameHandshake::PartTheHands() {
  Say(12);
  lightning->SetActive(false);
  scoreBar->SetActive(false);
  MoveHand(left, -412, 1.75f);
  MoveHand(right, 412, 1.75f);
  Hint();
  AllowProgressAfter(1);
}

void MinigameHandshake::AllowProgressAfter(float seconds) {
  Track(Tween::Call(this, seconds, {this, [this] { canProgressTutorial = true; }}));
}

void MinigameHandshake::SpawnTextBox(bool big, const std::string& text1, float posY, const std::string& text2,
                                     bool showSfxEffects) {
  const Ref<MiniGameTextBoxSystem> box = big ? bigTextBox : smallTextBox;
  box->GetObject().SetAnchoredPosition({box->GetObject().AnchoredPosition().x, posY});
  box->SetActive(true);
  box->SetBoxInfo(text1, text2, showSfxEffects, true);
}

void MinigameHandshake::Say(int text, float posY) { SpawnTextBox(false, TutorialText(text), posY); }

void MinigameHandshake::HintAt(Vec2 place) {
  pointer->GetObject().SetAnchoredPosition(place);
  Hint();
}

void MinigameHandshake::Hint() {
  pendingHint = Tween::Call(this, kHintDelay, {this, &MinigameHandshake::ActivatePointerClick});
}

void MinigameHandshake::ActivatePointerClick() {
  pointer->Get<CanvasGroup>()->SetAlpha(1);
  pointer->SetActive(true);
  pointer->SetupHand(TutorialHandState::CLICK);
}

void MinigameHandshake::HidePointer() {
  Tween::Cancel(pendingHint);
  dragHint.Stop();
  Tween::CancelAll(pointer->GetObject());
  pointer->SetActive(false);
}

}  // namespace vexa
