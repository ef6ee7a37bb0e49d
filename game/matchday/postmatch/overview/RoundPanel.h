#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/matchday/MapRoundStats.h"

namespace engine {
class Image;
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

/// One round: its number, how it was won, and how many of each team fell.
class RoundPanel : public Component {
  COMPONENT(RoundPanel)

 public:
  void Show(const RoundStatus& round, Color textColor);

 private:
  void ShowTeam(const TeamRoundStatus& team, Image& roundType, const std::vector<Needed<Image>>& members) const;
  Ref<Sprite> GetRoundTypeIcon(RoundTypes type) const;

  Needed<Sprite> ExplodeIcon, DiffuseIcon, KillIcon, TimeoutIcon;
  Needed<Label> RoundLabel;
  Needed<Image> MainTeamRoundType, OpposingTeamRoundType;
  std::vector<Needed<Image>> MainTeamMembers, OpposingTeamMembers;
};

}  // namespace vexa
