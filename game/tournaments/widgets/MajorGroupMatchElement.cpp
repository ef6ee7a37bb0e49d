#include "game/tournaments/widgets/MajorGroupMatchElement.h"

#include "game/tournaments/TournamentPayload.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorGroupMatchElement, TournamentMatchTile, useNextMatchHighlight, nextMatchHighlightSquare)

void MajorGroupMatchElement::SetData(MatchTileState state, const Fixture* match, const Team* team1, const Team* team2,
                                     int rightSideScore, int leftSideScore) {
  using enum MatchTileState;
  const bool isUndecided = state == Undecided || !match;
  Reset(state, match, isUndecided ? nullptr : team1, isUndecided ? nullptr : team2);
  nextMatchHighlightSquare->SetActive(useNextMatchHighlight && PlayerPlays() && state != AlreadyPlayed);

  if (isUndecided) return ShowUndecided();
  if (state == Live) ShowLive();
  if (state == AlreadyPlayed) ShowPlayed(rightSideScore, leftSideScore);
  if (state != Upcoming) return;
  ShowUpcoming();
  if (match->startsIn <= 0) ShowDue();
}

void MajorGroupMatchElement::ShowDue() {
  TournamentMatchTile::ShowDue();
  if (!matchIsWatched) nextMatchHighlightSquare->SetActive(false);
}

void MajorGroupMatchElement::Show(const Fixture* match, Order order) {
  if (!match) return SetData(MatchTileState::Undecided, nullptr, nullptr, nullptr, 0, 0);
  const MatchTileState state = Fixture::GetTileStateFromStatus(match->status);
  const MatchScore score = MatchScore::Of(*match).value_or(MatchScore());
  if (order == Order::Mirrored)
    return SetData(state, match, match->team2.get(), match->team1.get(), score.second, score.first);
  SetData(state, match, match->team1.get(), match->team2.get(), score.first, score.second);
}

}  // namespace vexa
