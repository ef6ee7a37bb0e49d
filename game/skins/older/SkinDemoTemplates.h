#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The templates of the prototypes' test scene.
class SkinDemoTemplates : public Component {
  COMPONENT(SkinDemoTemplates)

 public:
  std::vector<Optional<Template>> pages, subPages, modals, warnings;
  Needed<Template> skinViewerModal, skinFilterModal, sniperRifleModel, rifleModel, pistolModel, playerModel;
};

}  // namespace vexa
