#include "game/tournaments/widgets/TournamentTableRow.h"

#include "engine/draw/Sprite.h"
#include "game/squad/Team.h"
#include "game/ui/toolkit/language/FlagConfig.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentTableRow, Component, visualsParent, ownOutline, teamLogo, teamFlag, teamName)

void TournamentTableRow::ShowTeam(bool isThisYou, const StandingData& standing) {
  const Team* team = standing.team.get();
  visualsParent->SetActive(true);
  ownOutline->SetActive(isThisYou);
  teamLogo->Show(team);
  teamFlag->SetActive(team != nullptr);
  teamName->SetPlainText(team ? team->teamName() : "");
  if (team) teamFlag->SetSprite(FlagConfig().GetFlagSprite(team->country()));
}

}  // namespace vexa
