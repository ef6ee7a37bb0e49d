#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/widgets/MajorSwissMatchElement.h"
#include "game/tournaments/widgets/MajorSwissStandingsElement.h"

namespace vexa {

/// The Swiss stage: the table of sixteen, and the team's path to three wins or three losses.
class Major16TeamSwiss_Page : public MajorStagePage {
  COMPONENT(Major16TeamSwiss_Page)

 private:
  void Init(const Json& payload) override;
  void PopulateBottomPanel(const Major16TeamSwiss& data);

  std::vector<Needed<MajorSwissStandingsElement>> majorSwissStandingElements;
  std::vector<Needed<MajorSwissMatchElement>> matchElements;
};

DESCRIBE_COMPONENT(Major16TeamSwiss_Page, MajorStagePage, majorSwissStandingElements, matchElements)

void Major16TeamSwiss_Page::Init(const Json& payload) {
  ReadOptions();
  const Major16TeamSwiss data(payload, previouslyEliminated);
  if (!ChooseView(data)) return;
  MajorSwissStandingsElement::ShowTable(majorSwissStandingElements, data.table);
  MajorSwissMatchElement::ShowPath(matchElements, data.matches, data.teamMatchesWon, data.teamMatchesLost);
  PopulateBottomPanel(data);
}

void Major16TeamSwiss_Page::PopulateBottomPanel(const Major16TeamSwiss& data) {
  using enum CurrentRoundStatus;
  if (tournamentStageState == TournamentStageState::Finished) return ShowFinished();
  const bool isActive = currentRoundStatus == Active;
  if (currentRoundStatus == Qualified || (isActive && data.teamMatchesWon >= 3))
    return statusLine->Show(Look::Through, "Game/Qualified");
  if (currentRoundStatus == Eliminated || (isActive && data.teamMatchesLost >= 3))
    return statusLine->Show(Look::Out, "Game/Eliminated");
  if (!isActive) return;
  if (data.status == "active" && !data.NextMatch()) return statusLine->ShowNextStage(data.roundStartIn);
  statusLine->ShowNextMatch(data.NextMatch());
}

}  // namespace vexa
