#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "game/matchday/postmatch/PlayerStatsColumn.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class LazyLoadImage;

class PlayerStats_Content;
class TeamPanel;

/// A table's head: logo, score and ten headings. A tap on a heading sorts descending, each further one turns the order.
class PlayerHeaderPanel : public Component {
  COMPONENT(PlayerHeaderPanel)

 public:
  void Show(Ref<TeamPanel> table, std::int64_t teamID, Color textColor, Color highlightColor);
  void SelectSorting(PlayerStatsEnum sorting, std::optional<bool> isDesc, bool passSorting);
  /// For the headings' buttons; columns count from 1.
  void SortBy(int column) { SelectSorting(static_cast<PlayerStatsEnum>(column), {}, true); }
  void TeamIconClick();

  /// Is told of each sorting, for the other table.
  Ref<PlayerStats_Content> Content;
  Needed<LazyLoadImage> TeamLogo;
  Needed<Label> ScoreLabel;

 private:
  void ShowHeadlines();
  Ref<Image> GetIcon(PlayerStatsEnum column) const;

  Ref<TeamPanel> teamPanel;
  std::int64_t TeamID = 0;
  PlayerStatsEnum SelectedSorting = PlayerStatsEnum::None;
  bool IsDescSorting = true;
  Color TextColor, HighlightColor;

  // By column.
  std::vector<Needed<Label>> headings;
  std::vector<Needed<Image>> sortingIcons;
  Needed<Image> KillsIcon, DeathsIcon, RatingIcon;
};

}  // namespace vexa
