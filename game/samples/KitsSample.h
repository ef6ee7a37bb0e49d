#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

class KitsSampleTile;

/// A tile for each of the sample server's teams, with its logo or its shirt.
class KitsSample : public Component {
  COMPONENT(KitsSample)

  void Start() override;
  void OnTeams(const Json& reply);
  void Choose(const Ref<KitsSampleTile>& tile);

  Needed<Template> tileTemplate;
  Needed<Object> grid;
  /// Who wears the shirt that was tapped, and the label that tells whose it is.
  Optional<Renderer> wearer;
  Optional<Label> wearersTeam;

  Ref<KitsSampleTile> chosen;
};

}  // namespace vexa
