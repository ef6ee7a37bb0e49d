#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

class PlayerStatusEntryHandler;
class Team;
class ViewerStage;

/// One team's side of the viewer's page: its seats on the stage, its name and cash, and a row for each player.
class MatchGroupElementsHolder : public Component {
  COMPONENT(MatchGroupElementsHolder)

 public:
  void SetupTeamPlayerModels(const Team& team);
  /// Gives the rows that have a player; the others are hidden.
  std::vector<Ref<PlayerStatusEntryHandler>> InitializePlayerStatusEntries(const Team& team);
  void IntroSequence();

 private:
  ViewerStage& Stage() const;

  bool isLeftSide = true;
  Needed<CanvasGroup> PSParent, teamCashUI;
  Needed<Label> teamName;
  std::vector<Needed<PlayerStatusEntryHandler>> playerStatusEntries;
};

}  // namespace vexa
