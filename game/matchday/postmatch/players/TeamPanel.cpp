#include "game/matchday/postmatch/players/TeamPanel.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "game/matchday/postmatch/players/PlayerHeaderPanel.h"
#include "game/matchday/postmatch/players/PlayerPanel.h"

namespace vexa {

DESCRIBE_COMPONENT(TeamPanel, Component, PanelColorDefault, PlayerPanelHolder, PlayerHeaderPanelHolder, headerTemplate,
                   rowTemplate)

Ref<PlayerHeaderPanel> TeamPanel::Show(const std::vector<PlayerStats>& team, Color textColor, Color headerColor,
                                       Color highlightColor) {
  const auto header = headerTemplate->Instantiate<PlayerHeaderPanel>(PlayerHeaderPanelHolder);
  header->Show(this, team.empty() ? 0 : team.front().TeamID, headerColor, highlightColor);
  for (const PlayerStats& player : team) {
    PlayerPanels.push_back(rowTemplate->Instantiate<PlayerPanel>(PlayerPanelHolder));
    PlayerPanels.back()->Show(player, textColor);
  }
  SetPlayerPanelSorting(PlayerStatsEnum::None, true);
  return header;
}

void TeamPanel::SetPlayerPanelSorting(PlayerStatsEnum sorting, bool isDesc) {
  std::vector<Ref<PlayerPanel>> rows = PlayerPanels;
  if (const PlayerStatsColumn* column = PlayerStatsColumn::Of(sorting))
    std::ranges::stable_sort(
        rows, {}, [&](const Ref<PlayerPanel>& row) { return (isDesc ? -1 : 1) * column->valueOf(row->stats); });
  for (int index = 0; index < std::ssize(rows); ++index) {
    rows[index]->RecolorPanel(index % 2 == 1 ? std::optional(PanelColorDefault) : std::nullopt);
    rows[index]->GetObject().SetSiblingIndex(index);
  }
}

}  // namespace vexa
