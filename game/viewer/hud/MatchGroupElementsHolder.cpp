#include "game/viewer/hud/MatchGroupElementsHolder.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/squad/Team.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "game/viewer/hud/ViewerStage.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchGroupElementsHolder, Component, isLeftSide, PSParent, teamCashUI, teamName, playerStatusEntries)

ViewerStage& MatchGroupElementsHolder::Stage() const { return *GetObject().GetInParents<ViewerStage>(); }

void MatchGroupElementsHolder::SetupTeamPlayerModels(const Team& team) { Stage().Populate(team, isLeftSide); }

std::vector<Ref<PlayerStatusEntryHandler>> MatchGroupElementsHolder::InitializePlayerStatusEntries(const Team& team) {
  teamName->SetPlainText(team.teamName());
  std::vector<Ref<PlayerStatusEntryHandler>> filled;
  for (const Ref<PlayerStatusEntryHandler>& row : playerStatusEntries) {
    row->SetActive(filled.size() < team.players.size());
    if (!row->IsActive()) continue;
    row->InitPlayerStatusEntry(team.players[filled.size()]);
    filled.push_back(row);
  }
  return filled;
}

void MatchGroupElementsHolder::IntroSequence() {
  Tween::Alpha(PSParent, 1, 1);
  Tween::Alpha(teamCashUI, 1, 1);
  Stage().GrowIn(isLeftSide);
}

}  // namespace vexa
