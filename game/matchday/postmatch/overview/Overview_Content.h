#pragma once

#include "game/matchday/PostMatchOverviewStats.h"
#include "game/matchday/postmatch/PostMatchContent.h"

namespace engine {
class Template;
class Texture;
}  // namespace engine

namespace vexa {

class PostMatchScorePanel;

/// The first tab: the score and the rounds, between the two teams' best players.
class Overview_Content : public PostMatchContent {
  COMPONENT(Overview_Content)

 public:
  void LoadContent(const PostMatchOverviewStats& overviewStats);
  void SetMainTeamLogo(Ref<Texture> texture) override;
  void SetOpposingTeamLogo(Ref<Texture> texture) override;

 private:
  Ref<PostMatchScorePanel> ScorePanel;

  Color TextColor, IconColor;
  Needed<Template> PostMatchMVPPanelLeft, PostMatchMVPPanelRight, scorePanelTemplate;
};

}  // namespace vexa
