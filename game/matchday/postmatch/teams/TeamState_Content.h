#pragma once

#include <cstdint>
#include <vector>

#include "game/matchday/PlayerStats.h"
#include "game/matchday/postmatch/PostMatchContent.h"
#include "game/matchday/postmatch/TeamStatComparer.h"

namespace engine {
class Template;
class Texture;
}  // namespace engine

namespace vexa {

class LazyLoadImage;

/// The third tab: the two teams, statistic by statistic.
class TeamState_Content : public PostMatchContent {
  COMPONENT(TeamState_Content)

 public:
  void LoadContent(std::int64_t mainTeamID, std::int64_t opposingTeamID,
                   const std::vector<TeamStatComparer>& teamStatComparers, TeamBrand mainTeamBrand,
                   TeamBrand opposingTeamBrand);
  void SetMainTeamLogo(Ref<Texture> texture) override;
  void SetOpposingTeamLogo(Ref<Texture> texture) override;
  void MainTeamIconClick() { OpenGameRoom(MainTeamID); }
  void OpposingTeamIconClick() { OpenGameRoom(OpposingTeamID); }

 private:
  std::int64_t MainTeamID = 0, OpposingTeamID = 0;

  Needed<Object> Stats;
  Needed<LazyLoadImage> LeftTeamLogo, RightTeamLogo;
  Needed<Template> rowTemplate;
};

}  // namespace vexa
