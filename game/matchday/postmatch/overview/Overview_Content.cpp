#include "game/matchday/postmatch/overview/Overview_Content.h"

#include "engine/assets/Template.h"
#include "engine/draw/Texture.h"
#include "game/matchday/postmatch/overview/PostMatchMVPPanel.h"
#include "game/matchday/postmatch/overview/PostMatchScorePanel.h"

namespace vexa {

DESCRIBE_COMPONENT(Overview_Content, PostMatchContent, TextColor, IconColor, PostMatchMVPPanelLeft,
                   PostMatchMVPPanelRight, scorePanelTemplate)

void Overview_Content::LoadContent(const PostMatchOverviewStats& overviewStats) {
  const Ref<Object> holder = &GetObject();
  PostMatchMVPPanelLeft->Instantiate<PostMatchMVPPanel>(holder)->Show(overviewStats.MainTeamMVP, TextColor);
  ScorePanel = scorePanelTemplate->Instantiate<PostMatchScorePanel>(holder);
  ScorePanel->Show(overviewStats, TextColor, IconColor);
  PostMatchMVPPanelRight->Instantiate<PostMatchMVPPanel>(holder)->Show(overviewStats.OpposingTeamMVP, TextColor);
  isContentReady = true;
}

void Overview_Content::SetMainTeamLogo(Ref<Texture> texture) { ScorePanel->SetMainTeamLogo(std::move(texture)); }

void Overview_Content::SetOpposingTeamLogo(Ref<Texture> texture) {
  ScorePanel->SetOpposingTeamLogo(std::move(texture));
}

}  // namespace vexa
