#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/tournaments/StandingData.h"
#include "game/tournaments/widgets/TournamentCrest.h"

namespace vexa {

/// What the rows of all tables share: whose it is. A row stays blank until it is given a standing.
class TournamentTableRow : public Component {
  COMPONENT(TournamentTableRow)

 protected:
  void ShowTeam(bool isThisYou, const StandingData& standing);

 private:
  Needed<Object> visualsParent, ownOutline;
  Needed<TournamentCrest> teamLogo;
  Needed<Image> teamFlag;
  Needed<Label> teamName;
};

}  // namespace vexa
