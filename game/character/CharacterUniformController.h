#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Stands on a character's root.
class CharacterUniformController : public Component {
  COMPONENT(CharacterUniformController)

 public:
  /// Whether his shirt has its picture: pages wait for this before they show him.
  bool ready = false;
};

}  // namespace vexa
