#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class LogoShootRequester;
class MainButton;
class Team;

/// One team that was found. A tap opens its gamer room.
class TeamSearchElement : public Component {
  COMPONENT(TeamSearchElement)

 public:
  void Init(const Team& teamData);

 private:
  Needed<Label> teamNameTxt, teamIDTxt;
  Needed<Image> teamFlag;
  Needed<LogoShootRequester> logoShootRequester;
  Needed<MainButton> clickEventButton;
};

}  // namespace vexa
