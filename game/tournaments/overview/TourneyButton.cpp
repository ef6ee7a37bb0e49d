#include "game/tournaments/overview/TourneyButton.h"

#include "engine/motion/Tween.h"
#include "game/ladder/fixtures/FixtureDisplay.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(TourneyButton, Component, TourneyReactionObject)

void TourneyButton::Init(FixtureType tourneyType, int tournamentID, bool isEntrance, PageOptions majorRedirectOptions) {
  TourneyType = tourneyType;
  TournamentID = tournamentID;
  IsEntrance = isEntrance;
  MajorRedirectOptions = majorRedirectOptions;
}

void TourneyButton::OnPointerClick(const PointerEvent&) {
  if (UtilityFunctions::MatchIsAUXMatch(TourneyType))
    return FixtureDisplay::OpenSecondaryTournament(TournamentID, IsEntrance);
  PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_REDIRECT, MajorRedirectOptions);
}

void TourneyButton::ScaleTo(float share) {
  if (!normalizedScale) normalizedScale = TourneyReactionObject->LocalScale();
  Tween::Scale(*TourneyReactionObject, *normalizedScale * share, 0.1f).With(Ease::OutQuad);
}

}  // namespace vexa
