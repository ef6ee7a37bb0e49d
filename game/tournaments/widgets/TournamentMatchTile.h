#pragma once

#include "engine/ui/Label.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/tournaments/widgets/TournamentCrest.h"
#include "game/ui/toolkit/buttons/SimpleButton.h"

namespace vexa {

/// What the tiles of a match between two teams share. Team 1 stands on the right.
class TournamentMatchTile : public Component {
  COMPONENT(TournamentMatchTile)

 public:
  std::optional<Fixture> matchData;
  bool matchIsWatched = false;
  MatchTileState matchTileState = MatchTileState::Undecided;

 protected:
  /// Shows the teams and none of the looks. Without a match the state is undecided.
  void Reset(MatchTileState state, const Fixture* match, const Team* team1, const Team* team2);
  void ShowUndecided() { isUndecidedParent->SetActive(true); }
  void ShowUpcoming();
  /// An upcoming match whose time has come, perhaps while its page stands open.
  virtual void ShowDue();
  void ShowLive();
  void ShowUnseen();
  /// The score; but a result of the player's own is unseen until it is watched or 48 hours old. Tells if it shows.
  bool ShowPlayed(int rightSideScore, int leftSideScore);

  bool PlayerPlays() const { return playerPlays; }
  void OpenViewerOnTap();

 private:
  void OpenViewer();

  Needed<Object> isUpcomingParent, isUndecidedParent, isAlreadyPlayedParent, isUnseenParent, liveCogs, face;
  Needed<TournamentCrest> team1Icon, team2Icon;
  Needed<Label> countDown, rightSideScoreAmountTxt, leftSideScoreAmountTxt;
  Needed<SimpleButton> clickEvent;
  Color winColor, loseColor;
  bool playerPlays = false;
};

}  // namespace vexa
