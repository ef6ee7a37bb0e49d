#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/squad/TeamBase.h"

namespace engine {
class Label;
}

namespace vexa {

class CharacterLocation;
class LogoShootRequester;
class Player;

/// Shows the sample server's teams one by one: each player's head photo, and the five who play in 3D.
class PeopleSample : public Component {
  COMPONENT(PeopleSample)

 public:
  /// So many teams on, or back.
  void Turn(int steps);

 private:
  void Start() override;
  void OnTeams(const Json& reply);
  void OnSquad(int place, const Json& reply);
  void AddCard(const Player& player);
  Task Reveal(Ref<Object> character);

  Needed<Label> teamName, teamNumber;
  Needed<LogoShootRequester> teamLogo;
  Needed<Template> cardTemplate;
  Needed<Object> cards, lineUp;
  std::vector<Needed<CharacterLocation>> places;

  std::vector<TeamBase> teams;
  int shown = 0;
};

}  // namespace vexa
