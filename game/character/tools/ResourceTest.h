#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/character/lists/ResourceReference.h"

namespace vexa {

/// Holds references by path, for trying how a template spells them.
class ResourceTest : public Component {
  COMPONENT(ResourceTest)

 public:
  std::vector<Texture2DResourceReference> textures;
  int testnumber = 0;
};

}  // namespace vexa
