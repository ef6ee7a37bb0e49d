#include "game/squad/overview/TrainingSubmenu.h"

#include "game/squad/overview/PlayerOverviewPlayerHolderTrainingElement.h"
#include "game/squad/overview/TrainingGains.h"

namespace vexa {

DESCRIBE_COMPONENT(TrainingSubmenu, PlayersOverviewSubmenu)

void TrainingSubmenu::PopulateMenu(Squad pageSquad, const Callback<void(int, bool)>& onSwitched) {
  Populate<PlayerOverviewPlayerHolderTrainingElement>(
      std::move(pageSquad), [&](auto& row, const Player& player, int index) { row.Init(player, index, onSwitched); });
}

std::optional<float> TrainingSubmenu::SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const {
  using enum PlayersOverviewSortingTypes;
  switch (sortOption) {
    case ByRiflerValue: return player.riflerRoleSkillSum();
    case BySniperValue: return player.awperRoleSkillSum();
    case ByLeaderValue: return player.iglRoleSkillSum();
    case BySupportValue: return player.supportRoleSkillSum();
    case ByStreamerValue: return player.streamerRoleSkillSum();
    case ByRolesTrainingIntensity: return TrainingGains::OfAllRoles(player);
    default: return std::nullopt;
  }
}

}  // namespace vexa
