#pragma once

#include "engine/ui/Graphic.h"
#include "game/Engine.h"

namespace vexa {

/// A rectangle that takes touches and draws nothing. On a button it keeps its size while the face shrinks.
class TouchableComponent : public Graphic {
  COMPONENT(TouchableComponent)

  void BuildMesh(GraphicMesh&) override {}
};

}  // namespace vexa
