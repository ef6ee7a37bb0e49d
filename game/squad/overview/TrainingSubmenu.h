#pragma once

#include "game/squad/overview/PlayersOverviewSubmenu.h"

namespace vexa {

/// The tab of the five roles, with the switch between training and streaming.
class TrainingSubmenu : public PlayersOverviewSubmenu {
  COMPONENT(TrainingSubmenu)

 public:
  void PopulateMenu(Squad pageSquad, const Callback<void(int playerID, bool streaming)>& onSwitched);

 private:
  std::optional<float> SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const override;
};

}  // namespace vexa
