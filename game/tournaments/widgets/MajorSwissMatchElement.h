#pragma once

#include <span>

#include "game/tournaments/widgets/TournamentMatchTile.h"

namespace vexa {

/// One step of a team's path through a Swiss stage.
class MajorSwissMatchElement : public TournamentMatchTile {
  COMPONENT(MajorSwissMatchElement)

 public:
  /// `Advanced` and `Eliminated` mark the match that decided it; the two others the steps that weren't needed.
  MEMBER_ENUM(StandingProgress, Contender, Eliminated, Advanced, AlreadyAdvanced, AlreadyEliminated);

  /// The matches so far, then the player's team in the steps that it is sure to play, then empty ones.
  static void ShowPath(std::span<const Needed<MajorSwissMatchElement>> tiles, const std::vector<Fixture>& matches,
                       int won, int lost);

  void SetData(const Team* team1, const Team* team2, MatchTileState state, StandingProgress progress,
               const Fixture* match, int rightSideScore, int leftSideScore);

  StandingProgress standingProgress = StandingProgress::Contender;

 private:
  Needed<Object> alreadyAdvancedMarker, alreadyEliminatedMarker, advancedHereHighlight, eliminatedHereHighlight;
};

}  // namespace vexa
