#include "game/tournaments/overview/MajorStatusView.h"

#include "game/tournaments/TournamentOverviewData.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorStatusView, Component, logoGroup, activeGroup, eliminatedGroup, notQualifiedGroup, activeLabel,
                   eliminatedLabel, currentStageLabel, nextMajorCountdown)

void MajorStatusView::Show(std::string_view status, std::string_view teamStage, std::int64_t nextMajorStartsIn) {
  SetupStatus(status);
  currentStageLabel->SetText(LocalizeHelper::GetTournamentStageFullName(teamStage));
  nextMajorCountdown->SetHideSeconds(true);
  nextMajorCountdown->ResetSeconds(static_cast<float>(nextMajorStartsIn))
      .SetPreText(LocalizeHelper::Get("Tournaments/Next Major Starts In") + " ")
      .Play();
  if (nextMajorStartsIn > 0) nextMajorCountdown->OnCountdownEnd = {this, [](float) { Renewal::ReloadPageWhenFree(); }};
}

void MajorStatusView::SetupStatus(std::string_view identifier) {
  using enum CurrentRoundStatus;
  const CurrentRoundStatus status = TournamentOverviewData::GetStatus(identifier);
  const bool isOut = status == Eliminated || status == NotQualified;
  activeGroup->SetActive(!isOut && status != None);
  eliminatedGroup->SetActive(status == Eliminated || status == None);
  notQualifiedGroup->SetActive(status == NotQualified);
  logoGroup->SetActive(isOut || status == None);
  currentStageLabel->SetActive(status != NotDrawn && status != NotQualified && status != None);
  nextMajorCountdown->SetActive(isOut || status == NotDrawn);

  activeLabel->SetText(LocalizeHelper::Get(status == Qualified      ? "Game/Qualified For Round"
                                           : status == Prequalified ? "Game/Prequalified"
                                           : status == NotDrawn     ? "Tournaments/Upcoming"
                                                                    : "Tournaments/Active"));
  eliminatedLabel->SetText(LocalizeHelper::Get(status == Eliminated ? "Tournaments/Eliminated"
                                                                    : "Game/Error/An Error occured when loading"));
}

}  // namespace vexa
