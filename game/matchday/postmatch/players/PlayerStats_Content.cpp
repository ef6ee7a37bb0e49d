#include "game/matchday/postmatch/players/PlayerStats_Content.h"

#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Label.h"
#include "game/matchday/postmatch/players/PlayerHeaderPanel.h"
#include "game/matchday/postmatch/players/TeamPanel.h"
#include "game/ui/toolkit/LazyLoadImage.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerStats_Content, PostMatchContent, SelectedSorting, TeamPanelsSortTogether, HeaderColor,
                   TextColor, HighlightColor, HighscoreColor, LowscoreColor, TeamPanelHolder, ScoreLabel, tableTemplate)

void PlayerStats_Content::LoadContent(const PostMatchTeamStats& mainTeam, const PostMatchTeamStats& opposingTeam) {
  if (ScoreLabel) {
    ScoreLabel->SetColor(TextColor);
    ScoreLabel->SetText(Format("{0} - {1}", mainTeam.Score, opposingTeam.Score));
  }
  MainTeamHeaderPanel = AddTable(mainTeam, opposingTeam);
  OpposingTeamHeaderPanel = AddTable(opposingTeam, mainTeam);
  isContentReady = true;
}

Ref<PlayerHeaderPanel> PlayerStats_Content::AddTable(const PostMatchTeamStats& team, const PostMatchTeamStats& other) {
  const Ref<PlayerHeaderPanel> header = tableTemplate->Instantiate<TeamPanel>(TeamPanelHolder)
                                            ->Show(team.TeamStats, TextColor, HeaderColor, HighlightColor);
  if (SelectedSorting != PlayerStatsEnum::None) header->SelectSorting(SelectedSorting, {}, false);
  header->Content = this;
  header->ScoreLabel->SetColor(team.Score > other.Score ? HighscoreColor : LowscoreColor);
  header->ScoreLabel->SetText(std::to_string(team.Score));
  return header;
}

void PlayerStats_Content::GiveSorting(const PlayerHeaderPanel& sender, PlayerStatsEnum sorting,
                                      std::optional<bool> isDesc) {
  if (!TeamPanelsSortTogether) return;
  if (&sender == MainTeamHeaderPanel.Get()) OpposingTeamHeaderPanel->SelectSorting(sorting, isDesc, false);
  if (&sender == OpposingTeamHeaderPanel.Get()) MainTeamHeaderPanel->SelectSorting(sorting, isDesc, false);
}

void PlayerStats_Content::SetMainTeamLogo(Ref<Texture> texture) {
  MainTeamHeaderPanel->TeamLogo->StopLoading(std::move(texture));
}

void PlayerStats_Content::SetOpposingTeamLogo(Ref<Texture> texture) {
  OpposingTeamHeaderPanel->TeamLogo->StopLoading(std::move(texture));
}

}  // namespace vexa
