#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Moves its object below another when it starts.
class ReparentOnAwake : public Component {
  COMPONENT(ReparentOnAwake)

  void Start() override { GetObject().SetParent(_newParent, _keepWorldPosition ? Keep::World : Keep::Local); }

  /// None: the root of the scene.
  Optional<Object> _newParent;
  bool _keepWorldPosition = true;
};

}  // namespace vexa
