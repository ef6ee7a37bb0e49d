#include "game/matchday/postmatch/players/PlayerHeaderPanel.h"

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/matchday/postmatch/PostMatchContent.h"
#include "game/matchday/postmatch/players/PlayerStats_Content.h"
#include "game/matchday/postmatch/players/TeamPanel.h"
#include "game/ui/toolkit/LazyLoadImage.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerHeaderPanel, Component, TeamLogo, ScoreLabel, headings, sortingIcons, KillsIcon, DeathsIcon,
                   RatingIcon, SortBy, TeamIconClick)

void PlayerHeaderPanel::Show(Ref<TeamPanel> table, std::int64_t teamID, Color textColor, Color highlightColor) {
  teamPanel = std::move(table);
  TeamID = teamID;
  TextColor = textColor;
  HighlightColor = highlightColor;
  ShowHeadlines();
}

void PlayerHeaderPanel::SelectSorting(PlayerStatsEnum sorting, std::optional<bool> isDesc, bool passSorting) {
  if (passSorting && Content) Content->GiveSorting(*this, sorting, isDesc);
  IsDescSorting = sorting != SelectedSorting || !isDesc.value_or(IsDescSorting);
  SelectedSorting = sorting;
  ShowHeadlines();
  teamPanel->SetPlayerPanelSorting(SelectedSorting, IsDescSorting);
}

void PlayerHeaderPanel::ShowHeadlines() {
  for (size_t index = 0; const PlayerStatsColumn& column : PlayerStatsColumn::All()) {
    const bool isSelected = column.id == SelectedSorting;
    const Color color = isSelected ? HighlightColor : TextColor;
    headings.at(index)->SetText(LocalizeHelper::Get("Game/" + column.key));
    headings.at(index)->SetColor(color);
    if (const Ref<Image> icon = GetIcon(column.id)) icon->SetColor(color);
    Image& arrow = *sortingIcons.at(index++);
    arrow.SetActive(isSelected);
    arrow.SetColor(color);
    arrow.GetObject().SetLocalEuler({0, 0, IsDescSorting ? 90 : -90});
  }
}

Ref<Image> PlayerHeaderPanel::GetIcon(PlayerStatsEnum column) const {
  switch (column) {
    case PlayerStatsEnum::Kills: return KillsIcon;
    case PlayerStatsEnum::Deaths: return DeathsIcon;
    case PlayerStatsEnum::Rating: return RatingIcon;
    default: return {};
  }
}

void PlayerHeaderPanel::TeamIconClick() {
  // A table without players doesn't know its team.
  if (TeamID != 0) PostMatchContent::OpenGameRoom(TeamID);
}

}  // namespace vexa
