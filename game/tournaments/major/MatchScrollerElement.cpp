#include "game/tournaments/major/MatchScrollerElement.h"

#include "game/tournaments/TournamentPayload.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchScrollerElement, Component, matchElement, roundHolder, barFillMid, barFillEnd,
                   isUpcomingHighlightSquare)

void MatchScrollerElement::SetData(const Fixture* match) {
  using Order = MajorGroupMatchElement::Order;
  matchElement->Show(match, match && IsOwn(match->team1ID) ? Order::Mirrored : Order::Straight);
  matchTileState = matchElement->matchTileState;

  const bool isPlayed = matchTileState == MatchTileState::AlreadyPlayed;
  const bool isLost = isPlayed && IsOwn(match->losingTeamID);
  const bool marksLoss = isLost && UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(match);
  barFillMid->SetActive(match != nullptr);
  barFillEnd->SetActive(isPlayed && !isLost);
  isUpcomingHighlightSquare->SetActive((match && !isPlayed) || marksLoss);
  if (marksLoss)
    isUpcomingHighlightSquare->SetColor(ColorUtility::Instance().GetColor("MatchScrollerElementHighlight"));
}

}  // namespace vexa
