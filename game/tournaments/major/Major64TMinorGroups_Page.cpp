#include <algorithm>

#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/widgets/Major64TMinorStandingsElement.h"
#include "game/tournaments/widgets/MajorGroupMatchElement.h"

namespace vexa {

/// The team's group of four, of which two go on.
class Major64TMinorGroups_Page : public MajorStagePage {
  COMPONENT(Major64TMinorGroups_Page)

 private:
  void Init(const Json& payload) override;
  void ShowOutcome(const Major64TMinorGroupsData& data);
  void PopulateBottomPanel(const Major64TMinorGroupsData& data);

  Needed<Object> standings;
  std::vector<Needed<MajorGroupMatchElement>> majorGroupMatchElements;
  Needed<Object> winHighlight, loseHighlight;
};

DESCRIBE_COMPONENT(Major64TMinorGroups_Page, MajorStagePage, standings, majorGroupMatchElements, winHighlight,
                   loseHighlight)

void Major64TMinorGroups_Page::Init(const Json& payload) {
  ReadOptions();
  const Major64TMinorGroupsData data(payload, previouslyEliminated);
  if (!ChooseView(data)) return;
  const bool allMatchesPlayed = data.matches.size() >= 3 && !data.NextMatch();
  Major64TMinorStandingsElement::ShowTable(standings->GetAllBelow<Major64TMinorStandingsElement>(), data.table,
                                           allMatchesPlayed);
  MajorGroupMatchElement::ShowAll(majorGroupMatchElements, data.matches);
  if (allMatchesPlayed && !previouslyEliminated) ShowOutcome(data);
  PopulateBottomPanel(data);
}

void Major64TMinorGroups_Page::ShowOutcome(const Major64TMinorGroupsData& data) {
  const auto topTwo = std::span(data.table).first(std::min<std::size_t>(2, data.table.size()));
  const bool isThrough = std::ranges::any_of(topTwo, [](const StandingData& row) { return IsOwn(row.teamID); });
  (isThrough ? winHighlight : loseHighlight)->SetActive(true);
}

void Major64TMinorGroups_Page::PopulateBottomPanel(const Major64TMinorGroupsData& data) {
  using enum CurrentRoundStatus;
  if (tournamentStageState == TournamentStageState::Finished) return ShowFinished();
  if (currentRoundStatus == Eliminated) return statusLine->Show(Look::Out, "Game/Eliminated");
  if (currentRoundStatus == Qualified) return statusLine->Show(Look::Through, "Game/Advanced");
  if (currentRoundStatus != Active) return;
  if (data.status == "active" && !data.NextMatch()) return statusLine->ShowNextStage(data.roundStartIn);
  statusLine->ShowNextMatch(data.NextMatch());
}

}  // namespace vexa
