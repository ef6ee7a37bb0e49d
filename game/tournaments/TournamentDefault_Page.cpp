#include "engine/ui/Label.h"
#include "game/ladder/fixtures/FixtureDisplay.h"
#include "game/tournaments/TournamentPage.h"
#include "game/tournaments/major/MajorStageData.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

/// For a reply that has no page of its own: the team's status, and when a team that is through plays next.
class TournamentDefault_Page : public TournamentPage {
  COMPONENT(TournamentDefault_Page)

 private:
  void Init(const Json& payload) override;

  Needed<Label> majorNumberAmountTxt, statusTxt, stageNameTxt, startsInTimerTxt;
  Needed<Object> startsInHolder;
};

DESCRIBE_COMPONENT(TournamentDefault_Page, TournamentPage, majorNumberAmountTxt, statusTxt, stageNameTxt,
                   startsInTimerTxt, startsInHolder)

void TournamentDefault_Page::Init(const Json& payload) {
  const MajorStageData data(payload);
  majorNumberAmountTxt->SetText(std::to_string(data.majorID));
  statusTxt->SetText(LocalizeHelper::GetTournamentStatusText(data.status));
  if (data.status != "prequalified" && data.status != "qualified") return;
  startsInHolder->SetActive(true);
  FixtureDisplay::StartCountdown(*startsInTimerTxt, data.roundStartIn);
  stageNameTxt->SetText(LocalizeHelper::GetTournamentStageFullName(data.stage));
}

}  // namespace vexa
