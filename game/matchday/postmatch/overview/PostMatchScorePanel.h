#pragma once

#include <cstdint>

#include "engine/core/Component.h"
#include "game/matchday/PostMatchOverviewStats.h"

namespace engine {
class Label;
class Template;
class Texture;
}  // namespace engine

namespace vexa {

class LazyLoadImage;

/// Both logos and the result, over the rounds of the first map.
class PostMatchScorePanel : public Component {
  COMPONENT(PostMatchScorePanel)

 public:
  void Show(const PostMatchOverviewStats& stats, Color textColor, Color iconColor);
  void SetMainTeamLogo(Ref<Texture> texture);
  void SetOpposingTeamLogo(Ref<Texture> texture);
  void MainTeamIconClick();
  void OpposingTeamIconClick();

 private:
  std::int64_t MainTeamID = 0, OpposingTeamID = 0;

  Color HighscoreColor, LowscoreColor;
  Needed<Object> MapRoundHolder;
  Needed<Label> MainTeamScoreLabel, OpposingTeamScoreLabel, firstMapLabel;
  Needed<LazyLoadImage> MainTeamLogoSpace, OpposingTeamLogoSpace;
  Needed<Template> MapRound;
};

}  // namespace vexa
