#include "game/matchday/postmatch/overview/MapRoundPanel.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "game/matchday/postmatch/overview/MapRoundStatusPanel.h"
#include "game/matchday/postmatch/overview/RoundPanel.h"

namespace vexa {

DESCRIBE_COMPONENT(MapRoundPanel, Component, FadedTextColor, RoundsHolder, StatusPanelHolder, statusTemplate,
                   roundTemplate)

void MapRoundPanel::Show(MapRoundStats group, Color textColor, Color iconColor) {
  statusTemplate->Instantiate<MapRoundStatusPanel>(StatusPanelHolder)
      ->Show(group.Status, textColor, FadedTextColor, iconColor);
  std::ranges::stable_sort(group.Rounds, {}, &RoundStatus::RoundNumber);
  for (const RoundStatus& round : group.Rounds)
    roundTemplate->Instantiate<RoundPanel>(RoundsHolder)->Show(round, FadedTextColor);
}

}  // namespace vexa
