#include "game/tournaments/overview/TournamentStatusView.h"

#include <algorithm>

#include "game/ladder/fixtures/CompetitionLook.h"
#include "game/tournaments/overview/TournamentOverviewReply.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentStatusView, Component, majorButton, secondaryButton, majorStatusView, splitter,
                   secondaryActiveGroup, checkBackSoonGroup, brandLogo, brandCity)

namespace {

bool HidesItsResult(const Fixture& match) {
  return match.fixtureType == FixtureType::Major && match.status != Fixture::Status::None &&
         !UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(&match);
}

/// Whether "eliminated" or "qualified" would give away a match that can still be watched.
bool GivesResultAway(const TournamentOverviewReply& overview) {
  using enum CurrentRoundStatus;
  const CurrentRoundStatus status = overview.currentMajorRoundStatus;
  return (status == Eliminated || status == Qualified) && std::ranges::any_of(overview.matches, HidesItsResult);
}

/// A team that is through is already told to be in the next stage.
int StageLastPlayed(const TournamentOverviewReply& overview) {
  const bool isThrough = overview.currentMajorRoundStatus == CurrentRoundStatus::Qualified;
  return std::max(0, overview.teamMajorStageAsInt - isThrough);
}

}  // namespace

void TournamentStatusView::Show(const TournamentOverviewReply& overview) {
  majorButton->Init(FixtureType::Major, overview.majorTournamentID, overview.isMajorEntrance,
                    overview.MajorRedirectOptions());
  const bool staysSecret = GivesResultAway(overview);
  if (staysSecret)
    majorStatusView->ShowMatchToWatch(TournamentOverviewReply::kStageKeys[StageLastPlayed(overview)]);
  else
    majorStatusView->Show(overview.majorStatus, overview.teamMajorStage, overview.nextMajorStartsIn);

  const bool isOutOfMajor =
      !staysSecret && (overview.majorStatus == "not_qualified" || overview.majorStatus == "eliminated");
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
