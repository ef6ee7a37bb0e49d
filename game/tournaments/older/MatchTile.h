#pragma once

#include "engine/ui/Label.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/tournaments/widgets/TournamentCrest.h"

namespace vexa {

/// A match told by its opponent alone.
class MatchTile : public Component {
  COMPONENT(MatchTile)

 public:
  void SetData(const Team* team, MatchTileState state, int rightSideScore, int leftSideScore);

  MatchTileState matchTileState = MatchTileState::Undecided;

 private:
  Needed<Object> isUpcomingParent, isUndecidedParent, isAlreadyPlayedParent, liveCogs;
  Needed<TournamentCrest> teamIcon;
  Needed<Label> rightSideScoreAmountTxt, leftSideScoreAmountTxt;
  Color winColor{0, 1, 0, 1}, loseColor{1, 0, 0, 1};
};

}  // namespace vexa
