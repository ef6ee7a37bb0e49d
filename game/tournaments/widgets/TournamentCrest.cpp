#include "game/tournaments/widgets/TournamentCrest.h"

#include "game/squad/Team.h"
#include "game/tournaments/TournamentPayload.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentCrest, Component, shield, ownGlow, logoHolder, logo)

void TournamentCrest::Show(const Team* team) {
  const bool hasLogo = team && !team->logo().empty();
  shield->SetActive(!hasLogo);
  ownGlow->SetActive(IsOwn(team));
  logoHolder->SetActive(hasLogo);
  logoHolder->SetAlpha(1);
  if (hasLogo) logo->Init(team->logo(), *team, true);
}

void TournamentCrest::Fade() { logoHolder->SetAlpha(0.2f); }

}  // namespace vexa
