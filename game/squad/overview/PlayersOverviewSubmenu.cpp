#include "game/squad/overview/PlayersOverviewSubmenu.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayersOverviewSubmenu, Component, rowTemplate, rowContainer)

void PlayersOverviewSubmenu::Enable() {
  PlayersOverviewSortingData::Instance().OnSortingDataUpdated.Add(this, &PlayersOverviewSubmenu::SortBy);
  OrderRows(squad.playersGetter());
}

void PlayersOverviewSubmenu::Disable() { PlayersOverviewSortingData::Instance().OnSortingDataUpdated.Remove(this); }

void PlayersOverviewSubmenu::FadeInTabs() {
  for (int position = 0; const auto& row : Rows()) row->SwitchTabFadeIn(position++);
}

void PlayersOverviewSubmenu::SortBy(bool isDescending, int index) {
  if (index < 0 || index > static_cast<int>(PlayersOverviewSortingTypes::TotalEquipped))
    return Log::Error("Wrong index passed");
  const std::vector<Player> sorted = GetSortedPlayerList(static_cast<PlayersOverviewSortingTypes>(index), isDescending);
  squad.playersSetter(sorted);
  OrderRows(sorted);
}

std::vector<Player> PlayersOverviewSubmenu::GetSortedPlayerList(PlayersOverviewSortingTypes sortOption,
                                                                bool isDescending) const {
  std::vector<Player> players = squad.playersGetter();
  std::ranges::stable_sort(players, [&](const Player& left, const Player& right) {
    const std::optional<float> leftKey = SortKey(left, sortOption), rightKey = SortKey(right, sortOption);
    return isDescending ? leftKey > rightKey : leftKey < rightKey;
  });
  return players;
}

void PlayersOverviewSubmenu::OrderRows(const std::vector<Player>& players) {
  const auto rows = Rows();
  for (int position = 0; const Player& player : players) {
    const auto row = std::ranges::find(rows, player.playerID(), [](const auto& each) { return each->PlayerID(); });
    if (row == rows.end()) continue;
    (*row)->GetObject().SetSiblingIndex(position);
    (*row)->ChangeIndex(position++);
  }
}

}  // namespace vexa
