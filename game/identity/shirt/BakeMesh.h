#pragma once

#include "engine/ui/Graphic.h"
#include "game/Engine.h"

namespace vexa {

/// One layer of a bake. Unscaled, the picture is a square of one unit around its object.
class BakeMesh : public Graphic {
  COMPONENT(BakeMesh)

  void BuildMesh(GraphicMesh& mesh) override;

  /// The part of the picture that it paints: left, top, right and bottom, as shares.
  Vec4 _mesh{0, 0, 1, 1};
};

}  // namespace vexa
