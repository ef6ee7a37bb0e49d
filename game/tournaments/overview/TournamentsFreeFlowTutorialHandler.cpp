#include "game/tournaments/overview/TournamentsFreeFlowTutorialHandler.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Layout.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentsFreeFlowTutorialHandler, Component, scrollRect, scrollHand, highlightBox, majorButton,
                   scrollThreshold, scrollToValue, scrollTime, scrollEase)

void TournamentsFreeFlowTutorialHandler::StartFreeFlowSequence() {
  majorButton->SetEnabled(false);
  Layout::UpdateNow(*scrollRect->Content());
  if (scrollRect->Content()->Height() <= scrollRect->Viewport()->Height()) return OpenHighlightBox();
  scrollRect->onValueChanged.Add(this, &TournamentsFreeFlowTutorialHandler::OnScrolled);
  scrollRect->SetMovement(ScrollView::Movement::Clamped);
  scrollHand->ActivateAndShow();
}

void TournamentsFreeFlowTutorialHandler::OnScrolled(Vec2 position) {
  if (hasScrolled || position.y >= scrollThreshold) return;
  hasScrolled = true;
  scrollHand->HideHand();
  scrollRect->SetEnabled(false);
  StartTask(ScrollDown());
}

Task TournamentsFreeFlowTutorialHandler::ScrollDown() {
  co_await NextFrame();
  Tween::Value(this, scrollThreshold, scrollToValue, scrollTime, {this, &TournamentsFreeFlowTutorialHandler::ScrollTo})
      .With(scrollEase)
      .Then({this, &TournamentsFreeFlowTutorialHandler::OpenHighlightBox});
}

void TournamentsFreeFlowTutorialHandler::OpenHighlightBox() {
  highlightBox->Initialize(FreeFlowArrowDirection::Right, TalkingCharacter::Coach,
                           LocalizeHelper::Get("FreeFlow/CheckOutThisTournament"), true);
  highlightBox->ActivateAndOpen();
}

}  // namespace vexa
