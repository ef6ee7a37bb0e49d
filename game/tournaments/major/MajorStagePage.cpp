#include "game/tournaments/major/MajorStagePage.h"

#include <algorithm>

#include "game/tournaments/major/MajorStageData.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorStagePage, TournamentPage, statusLine, majorNumberAmountTxt, currentTournamentStageNameTxt,
                   inProgressOrFinishedStateHolder, notStartedStateHolder)

void MajorStagePage::ReadOptions() {
  const PageOptions options = PageManager::Instance()->GetPageOptions();
  tournamentStageState = ParseEnum<TournamentStageState>(options.GetString("tournamentStageState"), Case::Ignored)
                             .value_or(TournamentStageState::NotStarted);
  previouslyEliminated = options.GetBool("previouslyEliminated");
  if (options.GetBool("current_stage"))
    currentRoundStatus = ParseEnum<CurrentRoundStatus>(options.GetString("currentRoundStatus"), Case::Ignored)
                             .value_or(CurrentRoundStatus::None);
  if (tournamentStageState != TournamentStageState::NotStarted) return;
  if (options.GetBool("not_qualified"))
    currentRoundStatus = CurrentRoundStatus::NotQualified;
  else if (previouslyEliminated)
    currentRoundStatus = CurrentRoundStatus::Eliminated;
}

void MajorStagePage::PopulateTopPanel(const MajorStageData& data) {
  majorNumberAmountTxt->SetText(std::to_string(data.majorID));
  currentTournamentStageNameTxt->SetText(LocalizeHelper::GetTournamentStageFullName(data.stage));
}

bool MajorStagePage::ChooseView(const MajorStageData& data) {
  const bool hasStarted = tournamentStageState != TournamentStageState::NotStarted;
  PopulateTopPanel(data);
  inProgressOrFinishedStateHolder->SetActive(hasStarted);
  notStartedStateHolder->SetActive(!hasStarted);
  if (!hasStarted) PopulateAsNotStarted(data);
  return hasStarted;
}

void MajorStagePage::PopulateAsNotStarted(const MajorStageData& data) {
  if (currentRoundStatus == CurrentRoundStatus::Eliminated) return statusLine->Show(Look::Out, "Game/Eliminated");
  if (currentRoundStatus == CurrentRoundStatus::NotQualified) return statusLine->Show(Look::Out, "Game/Not Qualified");
  if (data.roundStartIn > 0) return statusLine->Show(Look::Waiting, "Game/Starts In", data.roundStartIn);
  // A server may tell no rounds, and then not that it is over either.
  if (data.stageRounds.empty()) return statusLine->Show(Look::Waiting, "Game/Starting Soon");
  // It began while the team's own matches wait to be watched.
  if (std::ranges::count(data.stageRounds, data.currentRound) > 0)
    return statusLine->Show(Look::Waiting, "Tournaments/Ongoing");
  statusLine->Show(Look::Through, "Tournaments/Completed");
}

void MajorStagePage::ShowFinished() {
  if (previouslyEliminated) return statusLine->Show(Look::Out, "Game/Eliminated");
  statusLine->Show(Look::Through, "Tournaments/Completed");
}

void MajorStagePage::ShowStatus(std::string_view status, const Fixture* nextMatch, std::string_view nextText) {
  if (status == "active") statusLine->ShowNextMatch(nextMatch, nextText);
  if (status == "eliminated") statusLine->Show(Look::Out, "Game/Knocked Out");
  if (status == "qualified") statusLine->Show(Look::Through, "Game/Qualified For Next Stage");
}

}  // namespace vexa
