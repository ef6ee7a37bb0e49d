#pragma once

#include "game/squad/overview/PlayersOverviewSubmenu.h"

namespace vexa {

/// The tab of the twelve skills, and of what the last training added to them.
class SkillSubmenu : public PlayersOverviewSubmenu {
  COMPONENT(SkillSubmenu)

 public:
  void PopulateMenu(Squad pageSquad);

 private:
  std::optional<float> SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const override;
};

}  // namespace vexa
