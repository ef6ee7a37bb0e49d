#include "game/matchday/postmatch/overview/PostMatchScorePanel.h"

#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Label.h"
#include "game/matchday/MapRoundStats.h"
#include "game/matchday/postmatch/PostMatchContent.h"
#include "game/matchday/postmatch/overview/MapRoundPanel.h"
#include "game/ui/toolkit/LazyLoadImage.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PostMatchScorePanel, Component, HighscoreColor, LowscoreColor, MapRoundHolder, MainTeamScoreLabel,
                   OpposingTeamScoreLabel, mapsLabel, MainTeamLogoSpace, OpposingTeamLogoSpace, MapRound,
                   MainTeamIconClick, OpposingTeamIconClick)

void PostMatchScorePanel::Show(const PostMatchOverviewStats& stats, Color textColor, Color iconColor) {
  MainTeamID = stats.MainTeamID;
  OpposingTeamID = stats.OpposingTeamID;
  const auto show = [this](Label& label, int own, int other) {
    label.SetText(std::to_string(own));
    label.SetColor(own > other ? HighscoreColor : LowscoreColor);
  };
  show(*MainTeamScoreLabel, stats.MainTeamScore.RoundsWon, stats.OpposingTeamScore.RoundsWon);
  show(*OpposingTeamScoreLabel, stats.OpposingTeamScore.RoundsWon, stats.MainTeamScore.RoundsWon);
  // Who lost the first map may have won the match.
  const int maps = stats.MainTeamScore.MapsWon, opposingMaps = stats.OpposingTeamScore.MapsWon;
  mapsLabel->SetActive(maps + opposingMaps > 1);
  mapsLabel->SetColor(maps > opposingMaps ? HighscoreColor : LowscoreColor);
  mapsLabel->SetText(Format(LocalizeHelper::Get("Postmatch/First of several maps"), maps, opposingMaps));
  for (const MapRoundStats& group : stats.MapRoundStats)
    MapRound->Instantiate<MapRoundPanel>(MapRoundHolder)->Show(group, textColor, iconColor);
}

void PostMatchScorePanel::SetMainTeamLogo(Ref<Texture> texture) { MainTeamLogoSpace->StopLoading(std::move(texture)); }

void PostMatchScorePanel::SetOpposingTeamLogo(Ref<Texture> texture) {
  OpposingTeamLogoSpace->StopLoading(std::move(texture));
}

void PostMatchScorePanel::MainTeamIconClick() { PostMatchContent::OpenGameRoom(MainTeamID); }

void PostMatchScorePanel::OpposingTeamIconClick() { PostMatchContent::OpenGameRoom(OpposingTeamID); }

}  // namespace vexa
