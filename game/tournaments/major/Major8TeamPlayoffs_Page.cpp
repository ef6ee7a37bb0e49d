#include "game/tournaments/major/MajorStageData.h"
#include "game/tournaments/major/MajorStagePage.h"
#include "game/tournaments/widgets/TournamentBracket.h"

namespace vexa {

/// The champions' bracket.
class Major8TeamPlayoffs_Page : public MajorStagePage {
  COMPONENT(Major8TeamPlayoffs_Page)

 private:
  void Init(const Json& payload) override;

  Needed<TournamentBracket> bracket;
};

DESCRIBE_COMPONENT(Major8TeamPlayoffs_Page, MajorStagePage, bracket)

void Major8TeamPlayoffs_Page::Init(const Json& payload) {
  using enum CurrentRoundStatus;
  ReadOptions();
  const Major8TeamPlayoffs data(payload);
  if (!ChooseView(data)) return;
  bracket->Show(data.quarterMatches, data.semiMatches, EntryOf(data.finaleMatch));
  bracket->ShowOwnResult(EntryOf(data.finaleMatch));

  if (currentRoundStatus == Eliminated) statusLine->Show(Look::Out, "Game/Knocked Out");
  if (currentRoundStatus == Qualified) statusLine->Show(Look::Through, "Game/Qualified For Next Stage");
  if (currentRoundStatus == Active && !data.IsDecided()) statusLine->ShowNextMatch(data.NextMatch());
}

}  // namespace vexa
