#pragma once

#include "engine/ui/Image.h"
#include "game/tournaments/widgets/MajorGroupMatchElement.h"

namespace vexa {

/// One round of a qualifier: its match, over a piece of the bar.
class MatchScrollerElement : public Component {
  COMPONENT(MatchScrollerElement)

 public:
  /// Null for a round that isn't drawn. The player's team stands on the left.
  void SetData(const Fixture* match);
  /// Leaves only what else its template holds.
  void HideRound() { roundHolder->SetActive(false); }

  MatchTileState matchTileState = MatchTileState::Undecided;

 private:
  Needed<MajorGroupMatchElement> matchElement;
  Needed<Object> roundHolder, barFillMid, barFillEnd;
  Needed<Image> isUpcomingHighlightSquare;
};

}  // namespace vexa
