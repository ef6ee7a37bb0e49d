#include "game/tournaments/widgets/TournamentBracket.h"

#include "game/tournaments/TournamentPayload.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentBracket, Component, matchElements_quarterRight, matchElements_quarterLeft,
                   matchElement_semiRight, matchElement_semiLeft, matchElement_finale, matchElement_bronze,
                   winHighlight, loseHighlight)

void TournamentBracket::Show(const std::vector<Fixture>& quarters, const std::vector<Fixture>& semis,
                             const Fixture* finale, const Fixture* bronze, bool flipped) {
  MajorGroupMatchElement::ShowAll(matchElements_quarterRight, quarters);
  MajorGroupMatchElement::ShowAll(matchElements_quarterLeft, quarters, matchElements_quarterRight.size());
  matchElement_semiRight->Show(EntryAt(semis, flipped ? 1 : 0), MajorGroupMatchElement::Order::Mirrored);
  matchElement_semiLeft->Show(EntryAt(semis, flipped ? 0 : 1), MajorGroupMatchElement::Order::Mirrored);
  matchElement_finale->Show(finale);
  if (matchElement_bronze) matchElement_bronze->Show(bronze);
}

void TournamentBracket::ShowOwnResult(const Fixture* finale) {
  if (!finale || !IsScored(*finale) || !UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(finale)) return;
  winHighlight->SetActive(IsOwn(finale->winningTeamID));
  loseHighlight->SetActive(IsOwn(finale->losingTeamID));
}

}  // namespace vexa
