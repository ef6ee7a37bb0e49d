#include "game/tournaments/older/MatchTile.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchTile, Component, isUpcomingParent, isUndecidedParent, isAlreadyPlayedParent, liveCogs, teamIcon,
                   rightSideScoreAmountTxt, leftSideScoreAmountTxt)

void MatchTile::SetData(const Team* team, MatchTileState state, int rightSideScore, int leftSideScore) {
  using enum MatchTileState;
  matchTileState = state;
  const bool isUndecided = state == Undecided || state == Skipped;
  teamIcon->Show(isUndecided ? nullptr : team);
  isUndecidedParent->SetActive(isUndecided);
  isUpcomingParent->SetActive(state == Upcoming || state == Live);
  liveCogs->SetActive(state == Live);
  isAlreadyPlayedParent->SetActive(state == AlreadyPlayed);

  const bool rightWins = leftSideScore < rightSideScore;
  rightSideScoreAmountTxt->SetText(std::to_string(rightSideScore));
  leftSideScoreAmountTxt->SetText(std::to_string(leftSideScore));
  rightSideScoreAmountTxt->SetColor(rightWins ? winColor : loseColor);
  leftSideScoreAmountTxt->SetColor(rightWins ? loseColor : winColor);
}

}  // namespace vexa
