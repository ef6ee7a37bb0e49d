#pragma once

#include "engine/assets/Template.h"
#include "game/Engine.h"

namespace vexa {

/// A tile for each of the sample server's teams, with its name and its logo in two sizes.
class LogosSample : public Component {
  COMPONENT(LogosSample)

  void Start() override;
  void OnTeams(const Json& reply);

  Needed<Template> tileTemplate;
  Needed<Object> grid;
};

}  // namespace vexa
