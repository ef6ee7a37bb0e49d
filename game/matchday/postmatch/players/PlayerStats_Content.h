#pragma once

#include <optional>

#include "game/matchday/postmatch/PlayerStatsColumn.h"
#include "game/matchday/postmatch/PostMatchContent.h"

namespace engine {
class Label;
class Template;
class Texture;
}  // namespace engine

namespace vexa {

class PlayerHeaderPanel;

/// The second tab: a table of each team's players.
class PlayerStats_Content : public PostMatchContent {
  COMPONENT(PlayerStats_Content)

 public:
  void LoadContent(const PostMatchTeamStats& mainTeam, const PostMatchTeamStats& opposingTeam);
  /// Sorts the other table as `sender` sorts its own, if they sort together.
  void GiveSorting(const PlayerHeaderPanel& sender, PlayerStatsEnum sorting, std::optional<bool> isDesc);
  void SetMainTeamLogo(Ref<Texture> texture) override;
  void SetOpposingTeamLogo(Ref<Texture> texture) override;

 private:
  Ref<PlayerHeaderPanel> AddTable(const PostMatchTeamStats& team, const PostMatchTeamStats& other);

  Ref<PlayerHeaderPanel> MainTeamHeaderPanel, OpposingTeamHeaderPanel;

  /// The column that both tables begin with, descending.
  PlayerStatsEnum SelectedSorting = PlayerStatsEnum::None;
  bool TeamPanelsSortTogether = false;
  Color HeaderColor, TextColor, HighlightColor, HighscoreColor, LowscoreColor;
  Needed<Object> TeamPanelHolder;
  Optional<Label> ScoreLabel;
  Needed<Template> tableTemplate;
};

}  // namespace vexa
