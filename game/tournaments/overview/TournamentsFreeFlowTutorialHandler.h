#pragma once

#include "engine/motion/Ease.h"
#include "engine/ui/ScrollView.h"
#include "game/tournaments/overview/TourneyButton.h"
#include "game/tutorial/pointers/FFHand.h"
#include "game/tutorial/pointers/FFHighlightBox.h"

namespace vexa {

/// Leads a new player down the overview to the entrance tournament.
class TournamentsFreeFlowTutorialHandler : public Component {
  COMPONENT(TournamentsFreeFlowTutorialHandler)

 public:
  void StartFreeFlowSequence();

 private:
  void OnScrolled(Vec2 position);
  Task ScrollDown();
  void ScrollTo(float position) { scrollRect->SetVerticalPosition(position); }
  void OpenHighlightBox();

  Needed<ScrollView> scrollRect;
  Needed<FFHand> scrollHand;
  Needed<FFHighlightBox> highlightBox;
  Needed<TourneyButton> majorButton;
  float scrollThreshold = 0.99f, scrollToValue = 0.15f, scrollTime = 1.2f;
  Ease scrollEase = Ease::InOutQuad;
  bool hasScrolled = false;
};

}  // namespace vexa
