/*
 * Fills the slide part by part with a frame between them, then plays it. Both card columns slide
 * in together, and the comparison of strengths and chances fades in after a delay of 0.3.
 */
#include "game/matchday/prematch/cards/PrematchSlide3.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchSlide3, PrematchSlide, leftTeamTacticCards, rightTeamTacticCards, cardStrengthAndWinChance)

Task PrematchSlide3::LoadSlide() {
  // Each column's Init starts a task of its own that fills the cards over several frames.
  leftTeamTacticCards->Init(LeftTeam().cards, maps);
  co_await EndOfFrame();
  rightTeamTacticCards->Init(RightTeam().cards, maps);
  co_await EndOfFrame();
  // The chances are kept per team, so for a user on team 2 they are swapped to put his own first.
  cardStrengthAndWinChance->Init(LeftTeam(), RightTeam(), userIsTeam2 ? winChancesTeam2 : winChancesTeam1,
                                 userIsTeam2 ? winChancesTeam1 : winChancesTeam2, maps);
  doneLoadingVisuals = true;
}

void PrematchSlide3::ShowSlideSequence(Callback<> SequenceDoneCallback) {
  leftTeamTacticCards->MoveCardsIntoPositionSequence();
  rightTeamTacticCards->MoveCardsIntoPositionSequence();
  Later(0.3f, [this] { cardStrengthAndWinChance->FadeInSequence(); });
  ShowFor(8, std::move(SequenceDoneCallback));
}

void PrematchSlide3::PrepareToRedoSequence() {
  PrematchSlide::PrepareToRedoSequence();
  leftTeamTacticCards->PrepareToRedoSequence();
  rightTeamTacticCards->PrepareToRedoSequence();
  cardStrengthAndWinChance->PrepareToRedoSequence();
}

}  // namespace vexa
