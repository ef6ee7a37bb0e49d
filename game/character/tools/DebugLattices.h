#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Put on a lattice's root, it marks each control point with a cyan ball while it is shown.
class DebugLattices : public Component {
  COMPONENT(DebugLattices)

 private:
  void Start() override;
};

}  // namespace vexa
