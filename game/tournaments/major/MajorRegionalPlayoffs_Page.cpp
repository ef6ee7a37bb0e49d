#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/widgets/TournamentBracket.h"

namespace vexa {

/// The team's section of the regional playoffs, whose winner goes on.
class MajorRegionalPlayoffs_Page : public MajorStagePage {
  COMPONENT(MajorRegionalPlayoffs_Page)

 private:
  void Init(const Json& payload) override;
  void PopulateBottomPanel(const MajorRegionalPlayoffs& data);

  Needed<TournamentBracket> bracket;
};

DESCRIBE_COMPONENT(MajorRegionalPlayoffs_Page, MajorStagePage, bracket)

void MajorRegionalPlayoffs_Page::Init(const Json& payload) {
  ReadOptions();
  const MajorRegionalPlayoffs data(payload);
  if (!ChooseView(data)) return;
  bracket->Show(data.quarterMatches, data.semiMatches, EntryOf(data.finaleMatch));
  if (!previouslyEliminated) bracket->ShowOwnResult(EntryOf(data.finaleMatch));
  PopulateBottomPanel(data);
}

void MajorRegionalPlayoffs_Page::PopulateBottomPanel(const MajorRegionalPlayoffs& data) {
  using enum CurrentRoundStatus;
  if (tournamentStageState == TournamentStageState::Finished) return ShowFinished();
  if (currentRoundStatus == Eliminated) return statusLine->Show(Look::Out, "Game/Eliminated");
  if (currentRoundStatus == Qualified) return statusLine->Show(Look::Through, "Game/Qualified For Next Stage");
  if (currentRoundStatus != Active) return;
  if (data.IsDecided()) return statusLine->ShowNextStage(data.roundStartIn);
  statusLine->ShowNextMatch(data.NextMatch());
}

}  // namespace vexa
