#include "game/matchday/postmatch/players/PlayerPanel.h"

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/matchday/postmatch/PlayerStatsColumn.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerPanel, Component, PanelColorDefault, PanelBackground, PlayerNameLabel, values, GoToProfile)

void PlayerPanel::Show(const PlayerStats& playerStats, Color textColor) {
  stats = playerStats;
  PlayerNameLabel->SetPlainText(stats.PlayerName);
  PlayerNameLabel->SetColor(textColor);
  for (size_t index = 0; const PlayerStatsColumn& column : PlayerStatsColumn::All()) {
    Label& label = *values.at(index++);
    label.SetText(column.TextOf(stats));
    label.SetColor(textColor);
  }
}

void PlayerPanel::RecolorPanel(std::optional<Color> panelColor) {
  PanelBackground->SetColor(panelColor.value_or(PanelColorDefault));
}

void PlayerPanel::GoToProfile() {
  if (TutorialManager::IsRunning()) return;
  PageManager::Instance()->ShowPage(PageState::PLAYER, PageOptions().Add("player_id", stats.ID));
}

}  // namespace vexa
