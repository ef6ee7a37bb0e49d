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
                   OpposingTeamScoreLabel, firstMapLabel, MainTeamLogoSpace, OpposingTeamLogoSpace, MapRound,
                   MainTeamIconClick, OpposingTeamIconClick)

void PostMatchScorePanel::Show(const PostMatchOverviewStats& stats, Color textColor, Color iconColor) {
  MainTeamID = stats.MainTeamID;
  OpposingTeamID = stats.OpposingTeamID;
  const auto show = [this](Label& label, int own, int other) {
    label.SetText(std::to_string(own));
    label.SetColor(own > other ? HighscoreColor : LowscoreColor);
  };
  const PostMatchTeamScore &main = stats.MainTeamScore, &opposing = stats.OpposingTeamScore;
  show(*MainTeamScoreLabel, main.Score, opposing.Score);
  show(*OpposingTeamScoreLabel, opposing.Score, main.Score);
  firstMapLabel->SetActive(stats.IsSeries);
  firstMapLabel->SetText(
      Format(LocalizeHelper::Get("Postmatch/First of several maps"), main.FirstMapRounds, opposing.FirstMapRounds));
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
