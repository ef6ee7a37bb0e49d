#include "game/squad/overview/SkillSubmenu.h"

#include "game/squad/overview/PlayerOverviewPlayerHolderSkillElement.h"
#include "game/squad/overview/TrainingGains.h"

namespace vexa {

DESCRIBE_COMPONENT(SkillSubmenu, PlayersOverviewSubmenu)

void SkillSubmenu::PopulateMenu(Squad pageSquad) {
  Populate<PlayerOverviewPlayerHolderSkillElement>(
      std::move(pageSquad), [](auto& row, const Player& player, int index) { row.Init(player, index); });
}

std::optional<float> SkillSubmenu::SortKey(const Player& player, PlayersOverviewSortingTypes sortOption) const {
  using enum PlayersOverviewSortingTypes;
  if (sortOption <= ByEnthusiasm) return player.skills.GetSkillFromIndex(static_cast<int>(sortOption) + 1);
  if (sortOption == BySkillsTrainingIntensity) return TrainingGains::OfAllSkills(player);
  return std::nullopt;
}

}  // namespace vexa
