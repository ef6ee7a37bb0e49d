#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/matchday/PlayerStats.h"
#include "game/matchday/postmatch/PlayerStatsColumn.h"

namespace engine {
class Template;
}  // namespace engine

namespace vexa {

class PlayerHeaderPanel;
class PlayerPanel;

/// One team's table of statistics. Every second row is tinted, whoever stands there.
class TeamPanel : public Component {
  COMPONENT(TeamPanel)

 public:
  /// Gives the head, which holds the sorting.
  Ref<PlayerHeaderPanel> Show(const std::vector<PlayerStats>& team, Color textColor, Color headerColor,
                              Color highlightColor);
  /// Equal values keep the record's order, in both directions.
  void SetPlayerPanelSorting(PlayerStatsEnum sorting, bool isDesc);

 private:
  /// In the record's order.
  std::vector<Ref<PlayerPanel>> PlayerPanels;

  Color PanelColorDefault;
  Needed<Object> PlayerPanelHolder, PlayerHeaderPanelHolder;
  Needed<Template> headerTemplate, rowTemplate;
};

}  // namespace vexa
