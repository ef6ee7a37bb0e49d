#include "game/matchday/postmatch/overview/RoundPanel.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(RoundPanel, Component, ExplodeIcon, DiffuseIcon, KillIcon, TimeoutIcon, RoundLabel,
                   MainTeamRoundType, OpposingTeamRoundType, MainTeamMembers, OpposingTeamMembers)

void RoundPanel::Show(const RoundStatus& round, Color textColor) {
  RoundLabel->SetColor(textColor);
  RoundLabel->SetText(std::to_string(round.RoundNumber));
  ShowTeam(round.MainTeam, *MainTeamRoundType, MainTeamMembers);
  ShowTeam(round.OpposingTeam, *OpposingTeamRoundType, OpposingTeamMembers);
}

void RoundPanel::ShowTeam(const TeamRoundStatus& team, Image& roundType,
                          const std::vector<Needed<Image>>& members) const {
  const Ref<Sprite> icon = GetRoundTypeIcon(team.RoundType);
  roundType.SetColor(team.TeamColor);
  roundType.SetSprite(icon);
  roundType.SetActive(bool(icon));
  for (int index = 0; index < team.MembersKilled && index < std::ssize(members); ++index)
    members[index]->SetColor(team.TeamColor);
}

Ref<Sprite> RoundPanel::GetRoundTypeIcon(RoundTypes type) const {
  switch (type) {
    case RoundTypes::Explode: return ExplodeIcon;
    case RoundTypes::Diffuse: return DiffuseIcon;
    case RoundTypes::Kill: return KillIcon;
    case RoundTypes::Timeout: return TimeoutIcon;
    default: return {};
  }
}

}  // namespace vexa
