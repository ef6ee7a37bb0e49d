#include "game/matchday/postmatch/overview/MapRoundStatusPanel.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(MapRoundStatusPanel, Component, NormalIcon, OvertimeIcon, FinalIcon, MainTeamScoreLabel,
                   OpposingTeamScoreLabel, MapRoundType)

void MapRoundStatusPanel::Show(const MapRoundStatus& status, Color highscoreTextColor, Color lowscoreTextColor,
                               Color iconColor) {
  const auto show = [&](Label& label, int own, int other) {
    label.SetText(std::to_string(own));
    label.SetColor(own < other ? lowscoreTextColor : highscoreTextColor);
  };
  show(*MainTeamScoreLabel, status.MainTeamRoundsWon, status.OpposingTeamRoundsWon);
  show(*OpposingTeamScoreLabel, status.OpposingTeamRoundsWon, status.MainTeamRoundsWon);
  MapRoundType->SetColor(iconColor);
  MapRoundType->SetSprite(GetMapRoundIcon(status.RoundType));
}

Ref<Sprite> MapRoundStatusPanel::GetMapRoundIcon(MapRoundTypes type) const {
  if (type == MapRoundTypes::Final) return FinalIcon;
  return type == MapRoundTypes::Overtime ? OvertimeIcon : NormalIcon;
}

}  // namespace vexa
