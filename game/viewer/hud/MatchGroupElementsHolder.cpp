#include "game/viewer/hud/MatchGroupElementsHolder.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/squad/Team.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "game/viewer/hud/ViewerStage.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchGroupElementsHolder, Component, isLeftSide, stage, PSParent, teamCashUI, teamName,
                   playerStatusEntries)

void MatchGroupElementsHolder::SetupTeamPlayerModels(const Team& team) { stage->Populate(team, isLeftSide); }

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
  stage->GrowIn(isLeftSide);
}

}  // namespace vexa
