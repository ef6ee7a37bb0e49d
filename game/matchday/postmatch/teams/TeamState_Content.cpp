#include "game/matchday/postmatch/teams/TeamState_Content.h"

#include "engine/assets/Template.h"
#include "engine/draw/Texture.h"
#include "game/matchday/postmatch/teams/StatPanel.h"
#include "game/ui/toolkit/LazyLoadImage.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(TeamState_Content, PostMatchContent, Stats, LeftTeamLogo, RightTeamLogo, rowTemplate,
                   MainTeamIconClick, OpposingTeamIconClick)

void TeamState_Content::LoadContent(std::int64_t mainTeamID, std::int64_t opposingTeamID,
                                    const std::vector<TeamStatComparer>& teamStatComparers, TeamBrand mainTeamBrand,
                                    TeamBrand opposingTeamBrand) {
  MainTeamID = mainTeamID;
  OpposingTeamID = opposingTeamID;
  for (const TeamStatComparer& stat : teamStatComparers) {
    const auto row = rowTemplate->Instantiate<StatPanel>(Stats);
    if (&stat == &teamStatComparers.front()) {
      row->HighestAmountColor = ColorUtility::Instance().GetColor("TeamStatComparerHighestAmount");
      row->LowestAmountColor = ColorUtility::Instance().GetColor("TeamStatComparerLowestAmount");
    }
    row->Show(stat, opposingTeamBrand.TeamColor, mainTeamBrand.TeamColor);
  }
  isContentReady = true;
}

void TeamState_Content::SetMainTeamLogo(Ref<Texture> texture) { LeftTeamLogo->StopLoading(std::move(texture)); }

void TeamState_Content::SetOpposingTeamLogo(Ref<Texture> texture) { RightTeamLogo->StopLoading(std::move(texture)); }

}  // namespace vexa
