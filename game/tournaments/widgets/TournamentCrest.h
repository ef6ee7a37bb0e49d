#pragma once

#include "engine/ui/CanvasGroup.h"
#include "game/identity/LogoShootRequester.h"

namespace vexa {

class Team;

/// A team's logo in a tile or a row, or a shield while there is none. The player's own glows.
class TournamentCrest : public Component {
  COMPONENT(TournamentCrest)

 public:
  /// `team` may be null.
  void Show(const Team* team);
  /// For the loser of a match.
  void Fade();

 private:
  Needed<Object> shield, ownGlow;
  Needed<CanvasGroup> logoHolder;
  Needed<LogoShootRequester> logo;
};

}  // namespace vexa
