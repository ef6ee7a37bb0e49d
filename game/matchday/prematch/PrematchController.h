#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class Label;
class Texture;
}  // namespace engine

namespace vexa {

class LogoShootRequester;
class MainButton;
class MatchDAO;
class PreMatchDAO;
class Team;

/// Presents the two teams on the viewer's page, the player's own on the left, until he chooses to watch or to skip.
class PrematchController : public Component {
  COMPONENT(PrematchController)

 public:
  // Both hide the load screen. One of the two actions is called, once.
  void Init(const PreMatchDAO& prematch, bool userIsTeam2, Callback<> begin, Callback<> skip);
  void Init(const MatchDAO& match, bool userIsTeam2, Callback<> begin, Callback<> skip);

  // None until the picture has come.
  Ref<Texture> LeftLogo() const;
  Ref<Texture> RightLogo() const;

  Needed<CanvasGroup> buttonsCanvasGroup;

 private:
  void Present(const Team& team1, const Team& team2, bool userIsTeam2, Callback<> begin, Callback<> skip);
  Callback<> Once(Callback<> action);

  Needed<LogoShootRequester> leftLogo, rightLogo;
  Needed<Label> leftName, rightName;
  Needed<MainButton> beginMatchBtn, skipToPostmatchBtn;
};

}  // namespace vexa
