#include "game/tournaments/overview/TournamentStatusView.h"

#include "game/ladder/fixtures/CompetitionLook.h"
#include "game/tournaments/overview/TournamentOverviewReply.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentStatusView, Component, majorButton, secondaryButton, majorStatusView, splitter,
                   secondaryActiveGroup, checkBackSoonGroup, brandLogo, brandCity)

void TournamentStatusView::Show(const TournamentOverviewReply& overview) {
  majorStatusView->Show(overview.majorStatus, overview.teamMajorStage, overview.nextMajorStartsIn);
  majorButton->Init(FixtureType::Major, overview.majorTournamentID, overview.isMajorEntrance,
                    overview.MajorRedirectOptions());
  const bool isOutOfMajor = overview.majorStatus == "not_qualified" || overview.majorStatus == "eliminated";
  splitter->SetActive(isOutOfMajor);
  secondaryButton->SetActive(isOutOfMajor);
  if (isOutOfMajor) ShowSecondary(overview);
}

void TournamentStatusView::ShowSecondary(const TournamentOverviewReply& overview) {
  const FixtureType type = Fixture::FixtureTypeFromType(overview.auxType);
  secondaryActiveGroup->SetActive(overview.auxStatus == "active");
  checkBackSoonGroup->SetActive(overview.auxStatus != "active");
  brandLogo->SetActive(UtilityFunctions::MatchIsAUXMatch(type));
  brandLogo->SetSprite(CompetitionLook::LargeLogo(type));
  brandCity->SetPlainText(overview.auxCity);
  secondaryButton->Init(type, overview.auxTournamentID, overview.isAuxEntrance, overview.MajorRedirectOptions());
}

}  // namespace vexa
