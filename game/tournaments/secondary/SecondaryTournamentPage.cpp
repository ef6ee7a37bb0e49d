#include "game/tournaments/secondary/SecondaryTournamentPage.h"

#include <algorithm>

#include "game/tournaments/TournamentPayload.h"
#include "game/tournaments/secondary/SecondaryTournamentData.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(SecondaryTournamentPage, TournamentPage, cityNameTxt, bracket, statusLine, stage2NotStartedHolder,
                   stage2InProgressHolder)

void SecondaryTournamentPage::PopulateStages(const SecondaryTournamentData& data, const std::vector<Fixture>& quarters,
                                             Progress progress) {
  const bool inChampions = data.currentStage == AUXStage::Champions;
  cityNameTxt->SetPlainText(data.cityName);
  stage2NotStartedHolder->SetActive(!inChampions);
  stage2InProgressHolder->SetActive(inChampions);
  if (!inChampions) return PopulatePreliminaryBottomPanel(data, progress);
  bracket->Show(quarters, data.championsSemiMatches, EntryOf(data.championsFinaleMatch),
                EntryOf(data.championsBronzeMatch));
  bracket->ShowOwnResult(EntryOf(data.championsFinaleMatch));
  PopulateChampionsBottomPanel(data, quarters);
}

bool SecondaryTournamentPage::GroupsAreFinal(const SecondaryTournamentData& data) {
  const auto scored = std::ranges::count_if(data.preliminaryMatches, IsScored);
  return scored > 2 && (data.playerIsInTournament || scored == std::ssize(data.preliminaryMatches));
}

bool SecondaryTournamentPage::HasUnwatched(const Fixture* finale, const Fixture* bronze,
                                           const std::vector<Fixture>& lastRound) {
  const auto waits = [](const Fixture& match) {
    return IsOwn(match) && !UtilityFunctions::IsMatchWatchedOrOlderThan48Hours(&match);
  };
  for (const Fixture* decider : {finale, bronze})
    if (decider && IsOwn(*decider)) return waits(*decider);
  return std::ranges::any_of(lastRound, waits);
}

void SecondaryTournamentPage::ShowOutcome(const std::string& status, const Fixture* finale, const Fixture* bronze) {
  if (status == "winner") return statusLine->Show(Look::Winner, "Tournaments/Grand Final Winner");
  const bool isOnPodium = (finale && IsOwn(*finale)) || (bronze && IsOwn(bronze->winningTeamID));
  if (!isOnPodium) ShowOut(status);
}

void SecondaryTournamentPage::ShowOut(const std::string& status) {
  statusLine->Show(Look::Out, status == "eliminated" ? "Game/Eliminated" : "[" + status + "]");
}

void SecondaryTournamentPage::PopulatePreliminaryBottomPanel(const SecondaryTournamentData& data, Progress progress) {
  if (data.status != "active" && !HasUnwatched(nullptr, nullptr, data.preliminaryMatches)) return ShowOut(data.status);
  if (progress == Progress::Eliminated) return statusLine->Show(Look::Out, "Game/Eliminated");
  if (progress == Progress::Contender)
    return statusLine->ShowNextMatch(EntryAt(data.preliminaryMatches, data.yourNextPreliminaryMatchIndex));
  statusLine->Show(Look::Through, "Game/Qualified");
  statusLine->AddNote("Game/Next Stage Starting Soon");
}

void SecondaryTournamentPage::PopulateChampionsBottomPanel(const SecondaryTournamentData& data,
                                                           const std::vector<Fixture>& quarters) {
  if (!data.playerIsInTournament) return;
  const std::vector<Fixture>& lastRound = data.championsSemiMatches.empty() ? quarters : data.championsSemiMatches;
  const Fixture* finale = EntryOf(data.championsFinaleMatch);
  const Fixture* bronze = EntryOf(data.championsBronzeMatch);
  if (data.status == "active" || HasUnwatched(finale, bronze, lastRound))
    return statusLine->Show(Look::Waiting, "Tournaments/Active");
  ShowOutcome(data.status, finale, bronze);
}

}  // namespace vexa
