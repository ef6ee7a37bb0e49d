#pragma once

#include "engine/core/Component.h"
#include "game/matchday/MapRoundStats.h"

namespace engine {
class Image;
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

/// The score after a group of rounds, and the icon of its kind.
class MapRoundStatusPanel : public Component {
  COMPONENT(MapRoundStatusPanel)

 public:
  void Show(const MapRoundStatus& status, Color highscoreTextColor, Color lowscoreTextColor, Color iconColor);

 private:
  Ref<Sprite> GetMapRoundIcon(MapRoundTypes type) const;

  Needed<Sprite> NormalIcon, OvertimeIcon, FinalIcon;
  Needed<Label> MainTeamScoreLabel, OpposingTeamScoreLabel;
  Needed<Image> MapRoundType;
};

}  // namespace vexa
